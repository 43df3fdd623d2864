/*
 * Checks the readers of the providers' tickets through PROVIDER_TICKETS, and then
 * providerTicketOf. The helper read flattens the blocks into lines of text, so that a test can
 * compare a whole ticket with one list. The last test changes the shared AppConfig halfway, so the
 * order of its checks matters.
 */
import { AppConfig, emptyConfiguration } from '../../../../core/config/app-config';
import { PROVIDER_TICKETS, providerTicketOf } from './provider-tickets';

/** Each line as "label: value", after the title of its block. */
function read(provider: string, reply: unknown, application = 'game'): string[] {
  const transaction = { transactionDate: 0, transactionType: 'WT', provider, application };
  // Texts come out as the last part of their key: 'nsoft7.ticket.status.LOST' reads "LOST". The
  // expected labels are thus endings of keys, not words that a player sees.
  const reading = { transaction, ccy: 'EUR', text: (key: string) => key.split('.').at(-1) ?? key };
  const blocks = PROVIDER_TICKETS[provider]?.read(reply, reading) ?? [];
  // Empty parts are dropped before the join, so a line without a value is its bare label, such as
  // "paymentDate". Colours follow the value, joined in the same way.
  return blocks.flatMap(({ title, lines }) => [
    ...(title ? [title] : []),
    ...lines.map(({ label, value, dots = [] }) => [label, value, ...dots].filter(Boolean).join(': ')),
  ]);
}

it('reads what NS7 tells of each ticket, also a win of 0', () => {
  const ticket = { product: 'Six', status: 'LOST', barcode: 'b', payment: 2, payoutAmount: 0 };
  const bets = [{ type: 'Numbers', value: '1, 2' }];
  expect(
    read('NS7', [
      { ...ticket, paymentDate: '2024-03-05 18:22:10', bets },
      { ...ticket, payoutAmount: null },
    ]),
  ).toEqual([
    ...['Six', 'status: LOST', 'barcode: b', 'paymentDate: 05.03. 18:22:10', 'amount: 2 EUR', 'win: 0 EUR'],
    'Numbers: 1, 2',
    ...['Six', 'status: LOST', 'barcode: b', 'paymentDate', 'amount: 2 EUR'],
  ]);
});

// In turn: a list with a code past the last colour, a height, a parity code without a key, no
// GameID, a GameID without keys, and a bet without a Value.
it.each([
  [{ GameID: 1, Value: '0,3,9' }, ['bet: black, blue, 9']],
  [{ GameID: 5, Value: '2' }, ['bet: high']],
  [{ GameID: 4, Value: '7' }, ['bet: 7']],
  [{ Value: '17', ValueDescription: 'Number 17' }, ['bet: Number 17']],
  [{ GameID: 6, Value: '1' }, []],
  [{ GameID: 1 }, ['bet']],
])('reads a bet %o of ALEA', (item, bet) => {
  expect(read('ALEA', [{ Event: 'e', Type: 'bet', ...item }])).toEqual(['my_lucky_six', 'event: e', ...bet]);
});

it('reads the games of a DEZAV ticket, with the colours of a described bet', () => {
  const ticket = { TicketID: 5, TicketAmount: 1234.5, ItemGameID: 8, tempID_Today: 1, ItemAmount: 1234.5 };
  // The first stake equals the total and gets no line of its own, while the second differs and
  // does. "81" gives red before black, as the colours keep their own order.
  const items = [
    { ...ticket, OddType: 1, Numbers: '3|14||27|' },
    { ...ticket, OddType: 2, Odd: 4.9, Numbers: '81', ItemAmount: 0.1 },
  ];
  expect(read('DEZAV', items, 'LuckyGreek')).toEqual([
    ...['LuckyGreek', 'barcode: 5', 'paymentDate', 'total_stake: 1,234.50 EUR'],
    ...['ROUND_NUMBER: 8/1', 'ticket_details_game: 3, 14, 27', 'ROUND_NUMBER: 8/1'],
    'ticket_details_game: dezav_ticket_details_description_luckyGreek_2_4: red: black',
    'ticket_details_stake_per_game: 0.100 EUR',
  ]);
  expect(read('DEZAV', [])).toEqual([]);
});

// Five, four, one, three and two parts, then no text at all, which leaves only the title.
it.each([
  ['12:30:H:1:X@2.50', ['date: 12:30', 'home-away: H', 'ticket_details_game: 1\u00a0X', 'odd: 2.50']],
  ['12:30:1:X@2', ['date: 12:30', 'ticket_details_game: 1\u00a0X', 'odd: 2']],
  ['1@1.85', ['ticket_details_game: 1', 'odd: 1.85']],
  ['a:b:c@3', ['odd: 3']],
  ['a:b', ['ticket_details_game: a\u00a0b']],
  [undefined, []],
])('reads the bet %s of LEAP', (gameDescription, lines) => {
  expect(read('LEAP', { bets: [{ gameDescription }] })).toEqual(['game', ...lines]);
});

it('names the products of BET_RADAR', () => {
  expect(['VDR', 'VFWC', 'XYZ', undefined].map((productType) => read('BET_RADAR', { productType }))).toEqual([
    ...[['vdk'], ['vfwc'], [], []],
  ]);
});

it('reads a ticket of EXEFEED, and in another way one of keno', () => {
  // The payout is the number 0 and so gives no win line, and a ticket_code without a ticket_id
  // gives no barcode.
  const ticketInfo = { application: 'race', ticket_code: 'c', amount: 2, payout: 0, ccy: 'RSD' };
  const selections = [
    { market_code: 'Winner', selection_code: '2', odd: 3.4, amount: 2 },
    { market_code: 'Place', band: 'top', selection_code: '1' },
  ];
  const bets = [{ round: 7, selections, selectedNumbers: '1, 2' }];
  expect(read('EXEFEED', { ticketInfo, bets })).toEqual([
    ...['RACE', 'total_stake: 2 RSD', 'ROUND_NUMBER: 7'],
    'bet 1: Winner 2;\nodd 3.4;\namount: 2 RSD;',
    'bet 2: Place - top;\n1;\n',
  ]);
  // The same bet read as keno: its selections are ignored, the missing values leave bare labels,
  // and without ticketInfo there is no head.
  expect(read('EXEFEED', { bets }, 'e-keno')).toEqual([
    ...['ROUND_NUMBER: 7', 'bet 1', 'name: 1, 2', 'fix', 'system', 'combinations'],
    'ticket_details_stake_per_combination',
  ]);
});

it('finds a ticket only where the provider keeps one', () => {
  // AppConfig is one shared object, so the test first puts the empty configuration in place, under
  // which NS7 offers no ticket.
  Object.assign(AppConfig, emptyConfiguration());
  const isThere = (provider: string, change = {}) =>
    providerTicketOf({
      transactionDate: 0,
      transactionType: 'WT',
      provider,
      externalTicketId: '1',
      ...change,
    }) !== null;
  expect([isThere('ALEA'), isThere('ALEA', { externalTicketId: null }), isThere('KALAMBA')]).toEqual([
    true,
    false,
    false,
  ]);
  expect([isThere('DEZAV'), isThere('DEZAV', { application: 'Rocketman' }), isThere('NS7')]).toEqual([
    true,
    false,
    false,
  ]);
  // With this one parameter set, the same NS7 movement has a ticket.
  AppConfig.icParams = { luckySixTicketDetailsUrl: 'https://tickets.example/' };
  expect(isThere('NS7')).toBe(true);
});
