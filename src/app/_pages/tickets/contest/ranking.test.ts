/*
 * Pins down how ranked tickets are ordered, cut and written, using rows that differ only in what
 * each case is about.
 */
import { Contest, RankListItem } from './contest';
import { playerOf, rankValueOf, winnersOf } from './ranking';

const contest: Contest = { code: 'A' };
const row = (contestRound: number, rank: number, more: Partial<RankListItem> = {}): RankListItem => ({
  contestRound,
  rank,
  rankValue1: 1,
  payinTime: 0,
  ticketCode: '',
  ...more,
});

it.each([
  [undefined, ['3/1', '3/2', '2/1']],
  [2, ['3/2', '2/1']],
  [0, []],
])('shows the latest winners first, %s at most', (maxWinningCount, expected) => {
  // The maximum is applied before sorting. With 2, the first two rows received, 2/1 and 3/2, are
  // kept and then shown as 3/2, 2/1, so 3/1 drops out.
  const rankListItems = [row(2, 1), row(3, 2), row(3, 1)];
  const shown = winnersOf({ ...contest, maxWinningCount }, { A: { rankListItems } });
  expect(shown.map(({ contestRound, rank }) => `${contestRound}/${rank}`)).toEqual(expected);
  // The rows received must keep their order, so sorting has to work on a copy.
  expect(rankListItems.map(({ rank }) => rank)).toEqual([1, 2, 1]);
  // A contest without an entry in the map has no winners and causes no error.
  expect(winnersOf({ ...contest, maxWinningCount }, {})).toEqual([]);
});

it.each<[Partial<RankListItem>, string, string]>([
  [
    { firstname: 'mira', lastname: 'sorel', ticketAddress: 'PORT halden' },
    'mira S./PORT halden',
    'Mira S./Port Halden',
  ],
  [{ firstname: 'Željko', lastname: 'šarić', ticketAddress: null }, 'Željko Š./', 'Željko Š./'],
  [{ firstname: 'MIRA', ticketAddress: 'Lidova' }, 'MIRA/Lidova', 'Mira/Lidova'],
])('names %o without the whole last name', (names, received, titled) => {
  // Runs each case without and with title case, in the order of the two expected texts.
  const written = [false, true].map((inTitleCase) => {
    const { name, address } = playerOf(row(1, 1, names), inTitleCase);
    return `${name}/${address}`;
  });
  // The last name shrinks to a capital initial either way; if it is missing, the first name stands
  // alone.
  expect(written).toEqual([received, titled]);
});

it.each([
  [1234567.5, '1,234,567.50'],
  [undefined, '0.00'],
])('writes the value %s as %s', (rankValue1, written) => {
  expect(rankValueOf(row(1, 1, { rankValue1 }))).toBe(written);
});
