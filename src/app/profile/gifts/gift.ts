/** Something the operator gives a player. */
export interface Gift {
  uuid: string;
  giftCode?: string;
  /** "BT" pays the stake of a ticket, "LD" adds to the last deposit. */
  giftType?: string;
  status: 'GRANTED' | 'ACTIVATED' | 'USED';
  name?: string;
  description?: string;
  targetUrl?: string;
  /** A picture that is shown once. */
  promoUrl?: string;
  /** Milliseconds since 1970, as is `useBefore`. */
  activateBefore?: number;
  useBefore?: number;
  /** The stake of the ticket that it pays. */
  amount?: number;
  minTotalOdd?: number;
  /** What the ticket has to hold. Null in both this and `leagueId` means any match. */
  matchCode?: number | null;
  round?: number;
  leagueId?: number | null;
  leagueSport?: string;
  lastDeposit?: { amount: number; depositDate: number };
  bonuses: GiftBonus[];
}

/** One of the bonuses that a gift lets the player choose from. */
export interface GiftBonus {
  id: number;
  title: string;
  minDeposit?: number;
  bonusAmount?: number;
  bonusPercent?: number;
  maxBonus?: number;
  /** "FB" is paid as free bets. */
  accountType?: string;
  freeSpins?: number;
  fsCampaignId?: string | number;
}

/** What a badge says: how many gifts there are, and whether one of them can be used. */
export interface GiftState {
  count: number;
  active: boolean;
}

export const calculateGifts = (gifts: readonly Gift[]): GiftState => ({
  count: gifts.length,
  active: gifts.some(({ status }) => status === 'ACTIVATED'),
});
