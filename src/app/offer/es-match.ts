/** One prematch match with its odds, as every offer request returns it. */
export interface EsMatch {
  id: number;
  matchCode: number;
  sport: string;
  /** The sport's sort key, "#" and the sport. */
  sportToken?: string | null;
  home: string;
  away: string;
  leagueName: string;
  leagueId: number;
  /** Sort key of the league. */
  leagueToken: string;
  leagueType: string;
  leagueRiskLevel: number;
  round: number;
  ticketPrintType: number;
  bonusDisabled: boolean;
  /** Milliseconds since 1970. */
  kickOffTime: number;
  /** A number as text: with how many others the match must be combined. */
  conditions?: string | null;
  /** A note about the match. */
  matchInfo?: string | null;
  oddsCount: number;
  /** Flat form: tip type to odd. */
  odds?: Partial<Record<string, number>> | null;
  /** Tip type to special value ("NULL" for none) to odd. */
  betMap?: MatchBetMap | null;
  /** Special values of the flat form, by name. */
  params?: Partial<Record<string, string | number>> | null;
  /** The statistics provider's id of the match. */
  brMatchId?: number | string | null;
}

/** Some installations send the kick-off as text. */
export type SentMatch = Omit<EsMatch, 'kickOffTime'> & { kickOffTime: number | string };

export const readMatch = (match: SentMatch): EsMatch => ({
  ...match,
  kickOffTime: Number(match.kickOffTime),
});

/** Some odds come as null, which is none. */
export type MatchBetMap = Partial<Record<string, Partial<Record<string, BetMapEntry | null>> | null>>;

export interface BetMapEntry {
  /** "U" is open, anything else closed. */
  s: string;
  /** The odd. */
  ov: number;
}

export interface OfferListReply {
  esMatches?: EsMatch[] | null;
}

export interface CategoryList {
  categories?: OfferCategory[] | null;
}

/** A sport or a league with the number of its matches. */
export interface OfferCategory {
  /** Sport code, or league id as text. */
  id: string;
  name: string;
  count: number;
  /** For a league of a promo tag: its sport. */
  url?: string | null;
  children?: OfferCategory[] | null;
}

/** What the time filter offers. */
export interface CategoryFilter {
  /** "dd.MM." */
  forDayList?: string[] | null;
  /** Numbers of hours. */
  inNextHoursList?: number[] | null;
}

export type TimeFilter =
  { type: 'all'; child: null } | { type: 'date'; child: string } | { type: 'hour'; child: number };
