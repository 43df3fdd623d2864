/*
 * Checks the shapes that a slip takes outside the program: the text on the device, the JSON for
 * pay-in, and the way back from a played ticket to matches that can be bet on again. The first two
 * groups share one slip, built anew before each test from a prematch and a live tip. Whole texts
 * are compared where the order of members or the absence of one matters, and partial objects
 * elsewhere.
 */
import { parameters, ticketMatch, ticketTip } from '../../../testing/ticket';
import { AppConfig } from '../../core/config/app-config';
import { addTip, emptyTicket, selectedVariant, toogleBankSystem } from './edits';
import { getBetBuilderJson, getJson } from './pay-in-json';
import { ITicket, TicketStatusMatch } from '../../played-tickets/played-ticket';
import { checkTicketForCopy, matchesToCopy } from './copy-ticket';
import { readTicket, writeTicket } from './stored-ticket';
import { Ticket } from './ticket';

let slip: Ticket;

beforeEach(() => {
  AppConfig.parameterValueMap = parameters({ BET_MAX_BROJ_UTAKMICA: 9 });
  // The tip code 4 and the live pick code 40 differ, so that the expectations show which of them
  // serves as the key.
  const liveTip = ticketTip(4, 3, { isLive: true, liveBetPickCode: 40, specialValue: 'total=2.5' });
  const prematch = ticketTip(1, 2, { specialValue: null, betPickCode: 1, betCode: 7, tipTypeCode: 1 });
  const both = [
    [ticketMatch(1, [], { home: 'A', round: 5 }), prematch],
    [ticketMatch(2, []), liveTip],
  ] as const;
  const fix = both.reduce((left, [match, tip]) => addTip(left, match, tip), emptyTicket(10));
  // Index 1 stands for two winning matches, which gives the hits [2] expected below.
  slip = { ...selectedVariant(toogleBankSystem(fix), 1), uuid: 'u' };
});

describe('on the device', () => {
  it('keeps everything but what belongs to the moment', () => {
    const message = { message: 'No', messageCode: 1 };
    const betBuilder = { betBuilderData: {}, matchCode: 1 };
    const systems = slip.systems.map((system) => ({
      ...system,
      matches: system.matches.map((match) => ({ ...match, messages: [message] })),
    }));
    // The device keeps no difference between null and absent.
    const withoutNulls = JSON.stringify(slip, (_, value: unknown) => value ?? undefined);
    // The messages and the builder's bet go in but must not come out, so the expected value is
    // made from the slip without them.
    expect(readTicket(writeTicket({ ...slip, systems, betBuilder }))).toEqual(JSON.parse(withoutNulls));
  });

  it('has its own shape', () => {
    // An exact text, since it also pins the order of the members and shows that absent totals
    // aren't written.
    expect(writeTicket(emptyTicket(5))).toBe('{"payin":5,"systems":[],"taxValue":0}');
    expect(JSON.parse(writeTicket(slip))).toMatchObject({
      systems: [
        {
          key: 'bankSystem',
          value: {
            id: 'bankSystem',
            hits: [2],
            matches: [
              { key: 1, value: { code: 1, tipTypes: [{ key: 1, value: { odd: 2 } }] } },
              { key: 2, value: { code: 2, tipTypes: [{ key: 40, value: { odd: 3 } }] } },
            ],
          },
        },
      ],
    });
  });

  it('loses only what cannot be read', () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // The cast gets a number past the compiler. Writing leaves out only `home`, so the match comes
    // back equal to one that never had it.
    const bad = { ...ticketMatch(3, [2]), home: 7 as unknown as string };
    const written = writeTicket({ ...slip, systems: [{ id: 'fix', hits: [1], matches: [bad] }] });
    expect(readTicket(written)?.systems[0]?.matches).toEqual([ticketMatch(3, [2])]);

    // The same fault in the stored text costs the whole match, because reading fails per record.
    // One match is left, and the hits [2] go because they exceed it.
    const damaged = writeTicket(slip).replace('"home":"A"', '"home":7');
    expect(readTicket(damaged)?.systems).toMatchObject([{ matches: [{ code: 2 }], hits: [] }]);
    // Three ways to fail: a stake of the wrong kind, text that isn't JSON, and JSON that isn't a
    // record.
    expect([readTicket('{"payin":"5"}'), readTicket('{'), readTicket('null')]).toEqual([null, null, null]);
    // One report from writing, one from the damaged match and three from the unreadable texts.
    expect(report).toHaveBeenCalledTimes(5);
  });
});

it('is sent without the names of its systems', () => {
  // The second match has no round and its tip no bet codes, so these are missing from the text,
  // whereas the null special value and the null gift stay.
  expect(JSON.stringify(getJson({ ...slip, giftUuid: null }))).toBe(
    '{"payin":10,"systems":[{"hits":[2],"matches":[' +
      '{"code":1,"round":5,"tipTypes":[' +
      '{"code":1,"odd":2,"specialValue":null,"live":false,"betPickCode":1,"betCode":7,"tipTypeCode":1}]},' +
      '{"code":2,"tipTypes":[' +
      '{"code":4,"odd":3,"specialValue":"total=2.5","live":true,"liveBetPickCode":40}]}' +
      ']}],"apiVersion":"v3","uuid":"u","giftUuid":null}',
  );
  const betBuilder = { betBuilderData: { any: ['thing'] }, matchCode: 3 };
  expect(JSON.stringify(getBetBuilderJson({ ...slip, betBuilder }))).toBe(
    '{"betBuilderData":{"any":["thing"]},"payin":10,"matchCode":3,"apiVersion":"v2","uuid":"u"}',
  );
});

describe('a played ticket', () => {
  const tip = { code: 4, live: true, caption: 'Goals', groupName: 'Over', odd: 2 };
  const played = (code: number, kickOffTime: number | null | undefined) =>
    ({ code, kickOffTime, ticketStatusTipType: [tip] }) as TicketStatusMatch;
  const ticketOf = (matches: TicketStatusMatch[], change: Partial<ITicket> = {}) =>
    ({ round: 5, ticketStatusSystem: [{ ticketStatusMatch: matches }], ...change }) as ITicket;

  it('is copied as far as it can still be played', () => {
    // With 0 as the second argument, a kick-off at -1 is too early and one at 1 is kept. Null and
    // undefined differ: match 2 is left out, match 4 stays. The round 5 comes from the ticket, as
    // the played matches have none.
    const copied = matchesToCopy(
      ticketOf([played(1, -1), played(2, null), played(3, 1), played(4, undefined)]),
      0,
    );
    expect(copied.map(({ code, round }) => [code, round])).toEqual([
      [3, 5],
      [4, 5],
    ]);
    // For a live tip the caption "Goals" becomes the group's name and the group name "Over" the
    // tip's; the prematch tip in the next test keeps its caption as its name.
    expect(copied[0]?.tipTypes).toMatchObject([
      {
        name: 'Over',
        tipTypeGroupName: 'Goals',
        handicapParam: 'NULL',
        specialValue: null,
        liveBetPickCode: 4,
      },
    ]);
  });

  // The flag must come out as false, not undefined: the slip compares it strictly, and undefined
  // would count as neither live nor prematch.
  it('has no live tip where the platform leaves that out', () => {
    const prematch = { code: 1, caption: '1', groupName: 'Result', odd: 2 };
    const match = { ...played(1, 1), ticketStatusTipType: [prematch] } as TicketStatusMatch;
    expect(matchesToCopy(ticketOf([match]), 0)[0]?.tipTypes).toMatchObject([{ name: '1', isLive: false }]);
  });

  // One match that can still be played is enough, and a ticket without matches is offered as well.
  // The last three rows have a kick-off ahead, so it is the ticket's type, the builder flag or the
  // match's status that refuses them.
  it.each([
    [true, ticketOf([played(1, -1), played(2, 1)])],
    [true, ticketOf([])],
    [false, ticketOf([played(1, -1)])],
    [false, ticketOf([played(2, 1)], { ticketType: 'VBET' })],
    [false, ticketOf([played(2, 1)], { betBuilder: true })],
    [false, ticketOf([{ ...played(2, 1), status: 2 }])],
  ])('offers a copy: %s', (offered, ticket) => {
    expect(checkTicketForCopy(ticket, 0)).toBe(offered);
  });
});
