/*
 * Checks the merging, ordering and dating of jackpot winners over several jackpots.
 */
import { newestWinners } from './jackpot-winners';

it('lists the winners of the jackpots that the casino has, the newest first', () => {
  const winner = (jackpotConfigId: number, winningDate: string | number) => ({
    jackpotConfigId,
    firstname: 'Lena',
    winningDate,
    nextValue: 10,
  });
  // Id 14 belongs to none of the jackpots below, so its winner is dropped though the newest. The
  // unreadable date counts as 0 and comes last.
  const sent = {
    11: [winner(11, '2026-12-20T10:00:00Z'), winner(11, 'some day')],
    12: [winner(12, Date.parse('2026-12-22T10:00:00Z')), winner(12, '2026-12-19T10:00:00Z')],
    14: [winner(14, '2026-12-23T10:00:00Z')],
  };
  const ids = new Map([
    ['GOLD', 11],
    ['SILVER', 12],
    ['BRONZE', 13],
  ] as const);
  const shown = newestWinners(sent, ids).map(({ key, time }) => [key, time && new Date(time).getUTCDate()]);
  expect(shown).toEqual([
    ['SILVER', 22],
    ['GOLD', 20],
    ['SILVER', 19],
    ['GOLD', null],
  ]);
});
