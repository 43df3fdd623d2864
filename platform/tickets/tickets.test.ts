/*
 * Plays tickets through a whole World, from the posted slip to the last booking, and checks
 * replies, balances, ticket states and notifications. The world, its one player and the list of
 * coming matches are replaced before each test, so the sums start from a balance of 200. The
 * helpers post slips, look tickets up, end matches and move the clock. Those that change time or
 * results also refresh the tickets, because wins, timeouts and delayed news take effect in a
 * refresh.
 */
import { randomUUID } from 'node:crypto';
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { Player } from '../people/accounts';
import type { Fixture } from '../offer/fixtures';
import { footballAhead } from '../offer/football-ahead';
import { World } from '../world';
import type { PayInReply } from './pay-in-reply';
import { recordOf } from './played-ticket';
import type { Ticket } from './ticket';

const HOME_WINS = 101;

let world: World;
let player: Player;
let matches: Fixture[];

beforeEach(() => {
  world = new World();
  player = world.accounts.register({ balance: 200 });
  matches = footballAhead(world);
});

afterEach(() => {
  world.stop();
});

interface Details {
  stake?: number;
  /**
   * How many matches to play, counted from the first coming one.
   */
  of?: number;
  uuid?: string;
  /**
   * Replaces the offered odd on each match of the slip, as if the client still showed another one.
   */
  odd?: number;
  giftUuid?: string;
  /**
   * How many matches have to win. With three matches, [2] makes a system of 3 combinations; the
   * default asks for all of them and makes 1.
   */
  hits?: number[];
}

/** A slip on home wins, as the client posts it. */
function slip({ stake = 10, of = 2, uuid = randomUUID(), odd, giftUuid, hits = [of] }: Details = {}): string {
  const played = matches.slice(0, of).map(({ matchCode }) => ({
    code: matchCode,
    tipTypes: [{ code: HOME_WINS, odd: odd ?? oddOf(matchCode), specialValue: null, live: false }],
  }));
  // JSON leaves an undefined giftUuid out, so a plain slip has no such field.
  return JSON.stringify({ payin: stake, systems: [{ hits, matches: played }], uuid, giftUuid });
}

const oddOf = (matchCode: number): number => world.offer.odd(matchCode, HOME_WINS) ?? 0;

const payIn = (
  details: Details = {},
  more: { takesChanges?: boolean; freeBet?: boolean } = {},
): PayInReply => {
  const reply = world.tickets.payIns.take({ player, posted: slip(details), ...more });
  // Lets appointments that fall due within a second run, such as news told a little later. Each
  // pay-in therefore moves the clock.
  pass(1);
  return reply;
};

const ticket = (uuid = ''): Ticket => {
  const found = world.tickets.find(uuid);
  if (!found) throw new Error('No such ticket');
  return found;
};

/**
 * Oldest first. The map has already made a new array, so reversing it leaves the world's own list
 * alone.
 */
const told = (): string[] =>
  world.notifications
    .of(player)
    .map(({ notificationType }) => notificationType)
    .reverse();

const end = (place: number, home: number, away: number): void => {
  world.offer.end(matches[place]?.matchCode ?? 0, [home, away]);
  // A ticket notices an ended match only when a refresh counts its ended matches again.
  world.tickets.refresh();
};

const pass = (seconds: number): void => {
  world.clock.jump(seconds * 1000);
  // Runs the appointments that are due by now. One that such an action makes itself waits for the
  // next refresh.
  world.tickets.refresh();
};

it('takes a ticket from its pay-in to its payout, and pays once', () => {
  const odds = matches.slice(0, 2).map(({ matchCode }) => oddOf(matchCode));
  const reply = payIn();
  const placed = ticket(reply.ticket?.uuid);
  expect(reply.payInResponse).toBe('ACCEPTED');
  expect(player.balance).toBe(190);

  end(0, 2, 0);
  expect(recordOf(world, placed)).toMatchObject({
    pTicketStatusSort: 0,
    ticketStatusSystem: [{ ticketStatusMatch: [{ status: 2, results: '2:0 (2:0)' }, { status: 0 }] }],
  });
  end(1, 1, 0);
  // One more refresh must find nothing to pay, since paying takes the ticket off the open ones.
  pass(1);
  // Stake 10 times both odds, rounded to cents: odds of 1.5 and 2.25 give Math.round(3375) / 100,
  // which is 33.75.
  const win = Math.round(1000 * (odds[0] ?? 0) * (odds[1] ?? 0)) / 100;
  expect(player.balance).toBeCloseTo(190 + win, 2);
  expect(recordOf(world, placed)).toMatchObject({ pTicketStatusSort: 2, win, prepaymentAllowed: false });
  expect(told()).toEqual(['BET', 'PAYOUT']);
});

it('promises and pays a win whole, until a test sets a tax', () => {
  const placed = ticket(payIn().ticket?.uuid);
  const { possibleWin, maxTotalWinTax } = recordOf(world, placed);
  expect(maxTotalWinTax).toBe(0);
  // The tax is worked out at the payout from the parameters of that moment, so it counts for a
  // ticket already placed. A possible win of 30 would pay 25.50.
  world.configuration.setParameter('BET_TAX_TYPE', 'BA');
  world.configuration.setParameter('BET_MAX_NEOPOREZIVI_DOBITAK', 0);
  end(0, 1, 0);
  end(1, 1, 0);
  expect(player.balance).toBeCloseTo(190 + 0.85 * (possibleWin ?? 0), 1);
});

it('loses a ticket as soon as it can’t win, and a system only then', () => {
  const single = ticket(payIn({ of: 3 }).ticket?.uuid);
  const system = ticket(payIn({ of: 3, hits: [2] }).ticket?.uuid);
  // One lost match leaves the single nothing to win, while the system can still get its 2 hits
  // from the other two matches.
  end(0, 0, 1);
  expect([single.state, system.state]).toEqual(['settled', 'open']);
  end(1, 0, 1);
  expect([system.state, system.payout?.win]).toEqual(['settled', 0]);
  expect(player.balance).toBe(180);
});

it('settles what it has taken, whatever the limits are by now and however late it looks', () => {
  // Two hits out of three matches make 3 combinations, one more than the limit set next, which
  // holds for new pay-ins only.
  const placed = ticket(payIn({ of: 3, hits: [2] }).ticket?.uuid);
  world.configuration.setParameter('BET_MAX_BROJ_KOMBINACIJA', 2);
  expect(payIn({ of: 3, hits: [2] }).message).toBe('A ticket holds 2 combinations at most.');
  pass(30 * 24 * 3600);
  // The refused second slip cost nothing, and the payout equals the stake: 200 - 10 + 10.
  expect([placed.state, placed.payout?.win, player.balance]).toEqual(['settled', 10, 200]);
});

it('answers the same ticket once more without taking it twice', () => {
  const uuid = randomUUID();
  expect(payIn({ uuid })).toEqual(payIn({ uuid }));
  expect(player.balance).toBe(190);
  const other = world.accounts.register({ balance: 50 });
  // A uuid repeats its reply only for the player who first used it.
  expect(world.tickets.payIns.take({ player: other, posted: slip({ uuid }) }).payInResponse).toBe('REFUSED');
  expect(other.balance).toBe(50);
});

// The attempts are functions because this table is built before beforeEach has set the world and
// the player.
it.each<[string, () => PayInReply, Partial<PayInReply>]>([
  ['more than the player has', () => payIn({ stake: 300 }), { messageCode: 10355 }],
  ['less than the least stake', () => payIn({ stake: 0.5 }), { message: 'The least stake is 1.00 EUR.' }],
  ['a negative stake', () => payIn({ stake: -10 }), {}],
  ['more hits than matches', () => payIn({ hits: [3] }), {}],
  ['nonsense', () => world.tickets.payIns.take({ player, posted: '[' }), {}],
  ['a gift that nobody gave', () => payIn({ giftUuid: 'mine' }), {}],
  ['free bets that don’t cover it', () => payIn({}, { freeBet: true }), {}],
  ['a visitor', () => world.tickets.payIns.take({ player: null, posted: slip() }), {}],
])('refuses %s, and takes nothing', (_, attempt, expected) => {
  expect(attempt()).toMatchObject({ payInResponse: 'REFUSED', ...expected });
  expect(player.balance).toBe(200);
});

it('pays free bets from their free part only, and frees the rest by bets with the player’s own money', () => {
  player.freeBets = 25;
  // Of the 25, 15 are bound to the bonus, which leaves 10 to play with: a stake of 12 is too much,
  // one of 10 fits.
  player.bonuses = [{ bonusAmount: 15, requiredTurnover: 100, diff: 30, minNumOfMatches: 2 }];
  expect(payIn({ stake: 12 }, { freeBet: true }).payInResponse).toBe('REFUSED');
  expect(payIn({ stake: 10 }, { freeBet: true }).payInResponse).toBe('ACCEPTED');
  // One match is below the bonus's minimum of 2, so the turnover still to be played stays at 30.
  // The free bet before it didn't count either.
  payIn({ stake: 10, of: 1 });
  expect(player).toMatchObject({ freeBets: 15, bonuses: [{ diff: 30 }] });
  payIn({ stake: 20 });
  expect(player.bonuses).toMatchObject([{ diff: 10 }]);
  // The stakes of 20 and 10 have now played the 30, so the bonus goes and the remaining 15 are
  // free.
  payIn({ stake: 10 });
  expect(player.bonuses).toEqual([]);
  expect(payIn({ stake: 15 }, { freeBet: true }).payInResponse).toBe('ACCEPTED');
});

it('says which odds have changed, and takes them when the player agrees', () => {
  const [first] = matches;
  const code = String(first?.matchCode);
  const now = String(oddOf(Number(code)));
  const reply = payIn({ odd: 1.01, of: 1 });
  expect(reply.transactionErrorMessages?.[code]).toMatchObject([
    { messageCode: 1003, messageParams: [expect.any(String), code, '1.01', now, String(HOME_WINS)] },
  ]);
  const taken = payIn({ odd: 1.01, of: 1 }, { takesChanges: true });
  expect(recordOf(world, ticket(taken.ticket?.uuid)).maxTotalOdd).toBe(Number(now));

  // Written before the match ends, because a slip reads its odds from the offer when it is made.
  const late = slip({ of: 1 });
  end(0, 0, 0);
  expect(world.tickets.payIns.take({ player, posted: late }).transactionErrorMessages?.[code]).toMatchObject([
    { messageCode: 1001 },
  ]);
});

it('lets a gift pay one ticket', () => {
  const { uuid } = world.gifts.give(player, { amount: 5 });
  expect(payIn({ stake: 5, giftUuid: uuid, of: 3 }).payInResponse).toBe('ACCEPTED');
  expect(payIn({ stake: 5, giftUuid: uuid, of: 3 }).payInResponse).toBe('REFUSED');
  expect(player.balance).toBe(200);
});

it('gives the stake back when the trader refuses or doesn’t answer', () => {
  for (const decide of [
    () => world.tickets.trader.decide({ verdict: 'refuse' }),
    () => {
      // Without a set timeout a ticket is given up after 30 seconds and 5 of grace, which this
      // outlasts.
      pass(40);
    },
  ]) {
    world.tickets.payIns.plans.push({ answer: 'trader' });
    expect(payIn().payInResponse).toBe('AUTHORIZATION_REQUIRED');
    expect(player.balance).toBe(190);
    decide();
    // Reaches the timeout of the refused ticket too. It acts only on a waiting ticket, so the
    // stake isn't given back twice.
    pass(100);
    expect(player.balance).toBe(200);
  }
  expect(told()).toEqual(['PAYIN_DENIED', 'TICKET_CONFIRM_TIMEOUT']);
});

it('plays a changed ticket only when the player accepts it', () => {
  const uuids = [randomUUID(), randomUUID(), randomUUID()];
  for (const uuid of uuids) {
    world.tickets.payIns.plans.push({ answer: 'trader' });
    payIn({ uuid, stake: 20, of: 3 });
    const without = matches[2]?.matchCode ?? 0;
    // Decided inside the loop, so the ticket that has waited longest is the one just paid in.
    world.tickets.trader.decide({ verdict: 'change', stake: 15, odd: 1.5, without });
  }
  const [accepted, declined, forgotten] = uuids.map(ticket) as [Ticket, Ticket, Ticket];
  const { trader } = world.tickets;
  expect(trader.answerChange(accepted, true).zorbResponseStatus).toBe('OK');
  expect(trader.answerChange(accepted, true).zorbResponseStatus).toBe('ERROR');
  trader.answerChange(declined, false);
  pass(121);
  expect([accepted, declined, forgotten].map(({ state }) => state)).toEqual(['open', 'refused', 'refused']);
  // Three stakes of 20 leave 140. Accepting gives back 5, declining 20 and running out of time 20,
  // which makes 185.
  expect(player.balance).toBe(185);
  const second = oddOf(matches[1]?.matchCode ?? 0);
  expect(recordOf(world, accepted)).toMatchObject({ payIn: 15, numOfCombinations: 1 });
  // The new odd goes to the first match only. With the third taken out, the 3 hits become 2 of 2,
  // a single combination.
  expect(recordOf(world, accepted).maxTotalOdd).toBeCloseTo(1.5 * second);
});

it('cashes a ticket out once, for what it is worth by then', () => {
  const odd = oddOf(matches[0]?.matchCode ?? 0);
  const placed = ticket(payIn().ticket?.uuid);
  expect(recordOf(world, placed).proposedCashout).toBe(9.5);
  end(0, 1, 0);
  const value = recordOf(world, placed).proposedCashout ?? 0;
  // The offer was 9.5 for a stake of 10; a won match multiplies it by its odd, so an odd of 2
  // would make it 19.
  expect(value).toBeCloseTo(9.5 * odd, 1);

  const ask = (token: string, requestUuid: string = randomUUID()): unknown =>
    world.tickets.cashOuts.request(player, { ticketUuid: placed.uuid, requestUuid, value, token });
  // Each token starts with a "+", so this replacement always spoils it.
  expect(ask(placed.token.replace('+', ' '))).toMatchObject({ zorbResponseStatus: 'ERROR' });
  expect(ask(placed.token, 'once')).toMatchObject({ zorbResponseStatus: 'OK', data: 'payout' });
  // The same request gets the same answer without a second payment; a new request for the
  // cashed-out ticket fails.
  expect(ask(placed.token, 'once')).toMatchObject({ zorbResponseStatus: 'OK', data: 'payout' });
  expect(ask(placed.token)).toMatchObject({ zorbResponseStatus: 'ERROR' });
  end(1, 1, 0);
  expect(player.balance).toBeCloseTo(190 + value, 2);
  expect(told()).toEqual(['BET', 'PAYOUT']);
});

it('pays an offered cash-out only in its time', () => {
  const placed = [payIn(), payIn()].map((reply) => ticket(reply.ticket?.uuid));
  const { cashOuts } = world.tickets;
  for (const { uuid, token } of placed) {
    cashOuts.plans.push({ answer: 'PREPAYMENT_CONFIRM_REQUIRED', amount: 7, lasts: 10_000 });
    cashOuts.request(player, { ticketUuid: uuid, requestUuid: `for ${uuid}`, value: 9.5, token });
  }
  pass(3);
  const [taken, missed] = placed.map(({ uuid }) => `for ${uuid}`) as [string, string];
  expect(cashOuts.answerOffer(player, taken, true).zorbResponseStatus).toBe('OK');
  expect(cashOuts.answerOffer(player, taken, true).zorbResponseStatus).toBe('ERROR');
  // By now 14 seconds have passed since the requests, longer than the 10 that an offer lasts. The
  // missed ticket simply plays on.
  pass(11);
  expect(cashOuts.answerOffer(player, missed, true).zorbResponseStatus).toBe('ERROR');
  // Two stakes of 10 and one payout of the offered 7, not of the 9.5 asked for: 200 - 20 + 7.
  expect(player.balance).toBe(187);
  expect(placed.map(({ state }) => state)).toEqual(['cashed out', 'open']);
  expect(told().slice(2)).toEqual([
    'PREPAYMENT_CONFIRM_REQUIRED',
    'PREPAYMENT_CONFIRM_REQUIRED',
    'PAYOUT',
    'PREPAYMENT_CONFIRM_EXPIRED',
  ]);
});
