import { exact, isBelow, least, over, plus, rounded, times, toNumber } from '../../ticket/slip/exact';
import { Gift, GiftBonus } from './gift';

/** Above 0, or there was none. */
export const lastDepositOf = ({ lastDeposit }: Gift): number => Math.max(0, lastDeposit?.amount ?? 0);

/** Used up at once, where other gifts are activated and then wait for their ticket. */
export const isFreeSpinBonus = ({ bonuses }: Gift): boolean =>
  bonuses.length === 1 && !!bonuses[0]?.freeSpins && !!bonuses[0].fsCampaignId;

/** What a bonus makes of the last deposit. What isn't set counts as 0, and sets no limit. */
export function calculateBonus(bonus: GiftBonus, deposit: number): number {
  const { minDeposit = 0, bonusAmount = 0, bonusPercent = 0, maxBonus } = bonus;
  const paid = exact(deposit);
  if (isBelow(paid, exact(minDeposit))) return 0;
  const percent = over(times(paid, exact(bonusPercent)), exact(100));
  const sum = plus(exact(bonusAmount), percent);
  return toNumber(rounded(maxBonus ? least(sum, exact(maxBonus)) : sum, exact(100)));
}

/** The one that the player has chosen, or else the only one. */
export const chosenBonus = ({ bonuses }: Gift, chosen: number | undefined): GiftBonus | undefined =>
  bonuses.length === 1 ? bonuses[0] : bonuses.find(({ id }) => id === chosen);

/** How a gift's button looks; "done" is no button any more. */
export type GiftButton = 'on' | 'off' | 'done';

/** `isHeldBack` while the operator gives free spins only to players whose identity is verified. */
export function giftButton(gift: Gift, chosen: number | undefined, isHeldBack: boolean): GiftButton {
  if (isFreeSpinBonus(gift)) {
    if (gift.status === 'USED') return 'done';
    return gift.status === 'ACTIVATED' && !isHeldBack ? 'on' : 'off';
  }
  if (gift.status !== 'GRANTED') return 'done';
  const hasChoice = gift.bonuses.length > 1;
  const bonus = chosenBonus(gift, chosen);
  if (hasChoice && !bonus) return 'off';
  if (gift.giftType !== 'LD') return 'on';
  const deposit = lastDepositOf(gift);
  return deposit > 0 && !(hasChoice && (bonus?.minDeposit ?? 0) > deposit) ? 'on' : 'off';
}

/** Until when the player has to do something about it: a text key, and the time. */
export function deadlineOf(gift: Gift): { text: string; time: number } | null {
  const { status, activateBefore, useBefore } = gift;
  if (status === 'GRANTED')
    return activateBefore ? { text: 'gift.activate_before', time: activateBefore } : null;
  const isOpen = status === 'ACTIVATED' || isFreeSpinBonus(gift);
  return isOpen && useBefore ? { text: 'gift.use_before', time: useBefore } : null;
}

/** Where a ticket that fits the gift begins. */
export const hasPlace = ({ matchCode, leagueId, leagueSport }: Gift): boolean =>
  !!matchCode || (!!leagueId && !!leagueSport);
