/** The bet definitions of one language: what the codes of the offer are called, and how markets are shown. */
export interface BetCatalogue {
  /** By bet code. */
  betMap: Partial<Record<string, Bet>>;
  /** By tip type and sport, joined by "_". */
  betPickMap: Partial<Record<string, BetPick>>;
  /** By pick key and group id, joined by "_"; only where a group words a pick differently. */
  betPickBPGMap: Partial<Record<string, BetPick>>;
  /** By group id. */
  betPickGroupMap: Partial<Record<string, BetPickGroup>>;
  /** In display order. */
  betLines: BetLine[];
  customBetLineTranslationMap?: Partial<Record<string, string>>;
}

/** As it is sent: what is empty may be left out. */
export type SentCatalogue = Partial<Omit<BetCatalogue, 'betPickGroupMap'>> & {
  betPickGroupMap?: Record<string, Partial<BetPickGroup>>;
};

export interface Bet {
  /** Name template. */
  caption: string;
  displaySpecifiers?: string | null;
}

export interface BetPick {
  /** Short name template, on the odd button. */
  caption: string;
  /** Long name template, on the slip. */
  label: string;
  betCode: string;
  betPickCode: string;
  /** The tip type under which flat odds list this pick. */
  tipTypeCode: number;
  tipTypeName: string;
  displaySpecifiers?: string | null;
}

/** A market. */
export interface BetPickGroup {
  id: number;
  /** Name template. */
  name: string;
  sport: string;
  /** In display order. */
  tipTypes: number[];
  /** "MM" shows `picks` in place of `tipTypes`. */
  displayType?: string | null;
  picks?: { betPickCode: number; specValue: string }[] | null;
  displaySpecifiers?: string | null;
  /** Names the entry of a match's `params` that holds the special value when the match has no `betMap`. */
  handicapParam?: string | null;
  lineCode?: number | null;
  specialBetValueTypes?: string[] | null;
  hidePicksWithoutOdd?: boolean;
}

export interface BetLine {
  code: number;
  name: string;
}

export type BetPageKey =
  'MOBILE_LIVE_TOP' | 'MOBILE_LIVE_SPECIAL' | 'MOBILE_PREMATCH_TOP' | 'MOBILE_PREMATCH_SPECIAL';

/** By page key, sport and phase of the match, or "DEFAULT". Only the first page of a list counts. */
export interface BetPages {
  betPages: Partial<Record<BetPageKey, PagesPerSport>>;
}

export type PagesPerSport = Partial<Record<string, PagesPerPhase>>;
export type PagesPerPhase = Partial<Record<string, BetPage[]>>;

export interface BetPage {
  betPickGroupPositions: BetPickGroupPosition[];
}

export interface BetPickGroupPosition {
  betPickGroupId: number;
  /** From 1; several groups may share a column, and the user chooses among them. */
  columnPosition: number;
  /** On the page of a match: the order of the markets. */
  rowPosition?: number;
  picksPerRow: number;
  grouping?: unknown;
  /** Where the special value stands: left, right, after the first odd, inside each odd, in the heading, nowhere. */
  specialValuePosition?: 'L' | 'R' | 'C' | 'I' | 'H' | null;
  /** How a row chooses among several special values; absent means "AVG". */
  specialBetValueAlgType?: 'MIN' | 'AVG' | null;
}

/** Fills in what was left out, once for all who look something up. */
export function complete(sent: SentCatalogue): BetCatalogue {
  for (const map of ['betMap', 'betPickMap', 'betPickBPGMap', 'betPickGroupMap'] as const) sent[map] ??= {};
  sent.betLines ??= [];
  for (const group of Object.values(sent.betPickGroupMap ?? {})) {
    group.name ??= '';
    group.tipTypes ??= [];
  }
  return sent as BetCatalogue;
}
