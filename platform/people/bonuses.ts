import type { FreebetBonusInfo, UserFreeBetAccount } from '../../src/app/core/session/user-info';
import type { Player } from './accounts';

const sum = (amounts: number[]): number =>
  Math.round(amounts.reduce((total, amount) => total + amount, 0) * 100) / 100;

/** What part of the free bets waits until the player has bet enough. */
export const blockedOf = ({ bonuses }: Player): number => sum(bonuses.map(({ bonusAmount }) => bonusAmount));

export const freeBetAccount = (player: Player): UserFreeBetAccount => ({
  balance: player.freeBets,
  ...(player.bonuses.length > 0 && {
    freebetTotalBonusInfo: {
      totalBlockedAmount: blockedOf(player),
      freebetBonusInfoList: player.bonuses,
    },
  }),
});

/** Counts a bet towards each bonus whose conditions it meets. True when there is any. */
export function playBonuses(player: Player, bet: { stake: number; matches: number; odd: number }): boolean {
  const counts = ({ minNumOfMatches, minTotalOdd }: FreebetBonusInfo): boolean =>
    bet.matches >= (minNumOfMatches ?? 0) && bet.odd >= (minTotalOdd ?? 0);
  const before = player.bonuses;
  player.bonuses = before
    .map((bonus) => (counts(bonus) ? { ...bonus, diff: sum([bonus.diff, -bet.stake]) } : bonus))
    .filter(({ diff }) => diff > 0);
  return before.some(counts);
}
