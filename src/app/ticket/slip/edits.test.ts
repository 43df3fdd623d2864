/*
 * Runs the edits of a slip as steps from one slip to the next and compares the outcome, mostly as
 * a short text of systems, matches and hits. Where an edit must change nothing, `toBe` asks for
 * the very same object, not just an equal one. The limits come from a global configuration that is
 * set anew before each test.
 */
import { parameters, ticketMatch, ticketTip } from '../../../testing/ticket';
import { AppConfig } from '../../core/config/app-config';
import * as edits from './edits';
import { getMatchesAsArray, getMatchFromTicket, getVariants, Ticket } from './ticket';

// Needed before each test because one of them empties the map, and `addTip` reads the limit at
// every call.
beforeEach(() => {
  AppConfig.parameterValueMap = parameters({ BET_MAX_BROJ_UTAKMICA: 5, BET_MINIMALNA_UPLATA: 1 });
});

const tip = ticketTip(1, 2);
const live = (code: number, odd: number, specialValue: string | null = null) =>
  ticketTip(code, odd, { isLive: true, liveBetPickCode: code, specialValue });
/**
 * The matches come without tips because `addTip` puts the given tip in. All of them land in "fix".
 */
const slipOf = (...codes: number[]): Ticket =>
  codes.reduce((slip, code) => edits.addTip(slip, ticketMatch(code, []), tip), edits.emptyTicket(10));

/** As "fix 1,2 | bankSystem 3,4,5 (2)". */
const shape = ({ systems }: Ticket): string =>
  systems
    .map(({ id, matches, hits }) => `${id} ${matches.map(({ code }) => code).join()} (${hits.join()})`)
    .join(' | ');

/**
 * Variants are positions, one less than the hits: 2 and then 0 give hits 1,3, kept in order.
 * Naming a position again drops it.
 */
const system = (slip: Ticket, ...variants: number[]): Ticket =>
  variants.reduce(edits.selectedVariant, edits.toogleBankSystem(slip));

// The slips are functions because this table is built before `beforeEach` has set the limits. Hits
// survive as long as the system itself is not rebuilt: a new banker joins "fix" alone, but moving
// a match or removing its last tip clears the variants. In "ends a system of one match", removing
// 1 leaves only 2 beside banker 3, so both join in "fix".
it.each([
  ['plays a system', () => system(slipOf(1, 2, 3)), 'bankSystem 1,2,3 ()'],
  ['chooses variants', () => system(slipOf(1, 2, 3), 2, 0), 'bankSystem 1,2,3 (1,3)'],
  ['drops a variant', () => system(slipOf(1, 2, 3), 2, 0, 2), 'bankSystem 1,2,3 (1)'],
  ['knows no further variant', () => system(slipOf(1, 2, 3), 3), 'bankSystem 1,2,3 ()'],
  ['needs two matches for a system', () => system(slipOf(1)), 'fix 1 (1)'],
  ['ends the system', () => edits.toogleBankSystem(system(slipOf(1, 2), 0)), 'fix 1,2 (2)'],
  ['makes a banker', () => edits.toggleBank(system(slipOf(1, 2, 3), 1), 1), 'bankSystem 2,3 () | fix 1 (1)'],
  ['keeps two in the system', () => edits.toggleBank(system(slipOf(1, 2), 1), 1), 'bankSystem 1,2 (2)'],
  [
    'takes a banker back',
    () => edits.toggleBank(edits.toggleBank(system(slipOf(1, 2, 3)), 1), 1),
    'bankSystem 2,3,1 ()',
  ],
  [
    'adds a banker, and the variants stay',
    () => edits.addTip(system(slipOf(1, 2), 1), ticketMatch(3, []), tip),
    'bankSystem 1,2 (2) | fix 3 (1)',
  ],
  [
    'adds a tip, and the variants stay',
    () => edits.addTip(system(slipOf(1, 2, 3), 1), ticketMatch(2, []), ticketTip(7, 3)),
    'bankSystem 1,2,3 (2)',
  ],
  [
    'removes the last banker, and the variants start anew',
    () => edits.removeTip(edits.selectedVariant(edits.toggleBank(system(slipOf(1, 2, 3)), 1), 1), 1, 1),
    'bankSystem 2,3 ()',
  ],
  [
    'ends a system of one match',
    () => edits.removeTip(edits.toggleBank(system(slipOf(1, 2, 3)), 3), 1, 1),
    'fix 3,2 (2)',
  ],
  ['has no system when it is empty', () => edits.removeTip(slipOf(1), 1, 1), ''],
])('%s', (_, slip, expected) => {
  expect(shape(slip())).toBe(expected);
});

it('shows the variants of the hits', () => {
  // Three matches give three variants, for one, two and three hits; position 1 was chosen.
  expect(getVariants(system(slipOf(1, 2, 3), 1)).map(({ selected }) => selected)).toEqual([
    false,
    true,
    false,
  ]);
  expect(getVariants(slipOf(1, 2))).toEqual([]);
});

it('leaves the slip as it is when a tip cannot join', () => {
  const full = slipOf(1, 2, 3, 4, 5);
  expect(edits.addTip(full, ticketMatch(6, []), tip)).toBe(full);
  // A full slip refuses even another tip of a match that it holds, since the limit is checked
  // first.
  expect(edits.addTip(full, ticketMatch(5, []), ticketTip(2, 2))).toBe(full);

  const slip = slipOf(1);
  // An odd must be above 1, so exactly 1 is refused.
  expect(edits.addTip(slip, ticketMatch(2, []), ticketTip(2, 1))).toBe(slip);
  // Seven tips on top of the first reach the limit of eight for one match; the ninth below is
  // refused.
  const eight = [2, 3, 4, 5, 6, 7, 8].reduce(
    (left, code) => edits.addTip(left, ticketMatch(1, []), ticketTip(code, 2)),
    slip,
  );
  expect(edits.addTip(eight, ticketMatch(1, []), ticketTip(9, 2))).toBe(eight);

  // Without the parameter the limit counts as 0, so every slip is full.
  AppConfig.parameterValueMap = {};
  expect(edits.addTip(slip, ticketMatch(2, []), tip)).toBe(slip);
});

it('puts another live odd of a match in the place of the first, even in a system', () => {
  const slip = system(edits.addTip(slipOf(1, 2), ticketMatch(3, []), live(10, 2)), 1);
  // The match keeps its place in the system and only its tips are replaced, which is why variant 2
  // stays chosen.
  const changed = edits.addTip(slip, ticketMatch(3, []), live(11, 4));
  expect(getMatchFromTicket(changed, 3)?.tipTypes).toEqual([live(11, 4)]);
  expect(shape(changed)).toBe('bankSystem 1,2,3 (2)');

  // `replaceTip` finds the tip by its key, here 11, so the line may differ.
  const otherLine = edits.replaceTip(changed, 3, live(11, 5, 'total=2.5'));
  expect(getMatchFromTicket(otherLine, 3)?.tipTypes).toEqual([live(11, 5, 'total=2.5')]);
  expect(shape(otherLine)).toBe('bankSystem 1,2,3 (2)');
});

it('takes the odd that the platform offers, of a live pick too', () => {
  const slip = edits.addTip(slipOf(1), ticketMatch(3, []), live(10, 2));
  const changed = edits.oddCorrectionOnTicket(slip, 3, 10, 2.5);
  // The total follows the corrected odd: 2 · 2.5 = 5.
  expect([getMatchFromTicket(changed, 3)?.tipTypes[0]?.odd, changed.maxOdd]).toEqual([2.5, 5]);
  expect(edits.oddCorrectionOnTicket(slip, 3, 11, 2.5)).toBe(slip);
});

it('drops what has started, live matches after two hours', () => {
  const hour = 3_600_000;
  const add = (slip: Ticket, [code, kickOffTime, added]: [number, number | undefined, typeof tip]) =>
    edits.addTip(slip, ticketMatch(code, [], { kickOffTime }), added);
  // Times are relative to a `now` of 0. Match 1 began just before it and goes, 3 has no time and
  // stays; live match 4 is within the two hours and 5 is past them. The fifth match still fits, as
  // the slip holds four when it is added.
  const slip = (
    [
      [1, -1, tip],
      [2, 1, tip],
      [3, undefined, tip],
      [4, -1.9 * hour, live(1, 2)],
      [5, -2.1 * hour, live(1, 2)],
    ] as [number, number | undefined, typeof tip][]
  ).reduce(add, edits.emptyTicket(1));
  expect(getMatchesAsArray(edits.withoutStarted(slip, 0)).map(({ code }) => code)).toEqual([2, 3, 4]);
});
