/** The list in which the user met a match. Its text travels with every tip to the slip and to analytics. */
export const MatchListCategory = {
  LIVE: 'Live meč',
  LIVE_OFFER: 'Live offer meč',
  LAST_MINUTE: 'Poslednji minut meč',
  TOP: 'Top meč',
  /** On the page of one match; analytics puts the list from which the user came in its place. */
  SPECIAL: 'Special meč',
  BONUS: 'Bonus meč',
  BONUS_OFFER: 'Bonus offer meč',
  LEAGUE: 'Meč iz lige',
  SEARCH: 'Pretraženi meč',
  FAVORITE: 'Omiljeni meč',
  PROMO_VEX: 'Promo meč',
  TIMELINE: 'Timeline meč',
  SUPER_OFFER: 'Super offer meč',
  TOP_OFFER: 'Top offer meč',
  RESULT: 'Rezultat',
} as const;
export type MatchListCategory = (typeof MatchListCategory)[keyof typeof MatchListCategory];

export interface MatchListPosition {
  matchListCategory: MatchListCategory;
  /** From 0. */
  matchIndexFromList: number;
}

/** Names a list in the event of a chosen sport. */
export const ProductListName = {
  TIME: 'Vremenska ponuda mečevi',
  BONUS: 'Bonus tip mečevi',
  TOP: 'Top mečevi',
  LIVE: 'Live mečevi',
  LEAGUE: 'Mečevi po ligama',
  LIVE_LEAGUE: 'Live mečevi po ligama',
} as const;
export type ProductListName = (typeof ProductListName)[keyof typeof ProductListName];
