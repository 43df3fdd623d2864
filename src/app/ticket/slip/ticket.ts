/** A bet slip. Nobody changes one: every edit and every live odd makes a new one. */
export interface Ticket {
  /** Names the pay-in for which the slip was last sent. */
  readonly uuid?: string;
  /** The stake. Without one there are no wins either. */
  readonly payin?: number;
  /** Of all combinations together. */
  readonly maxOdd?: number;
  /** Of the weakest combination. */
  readonly minOdd?: number;
  readonly noOfCombinations?: number;
  readonly minWin?: number;
  readonly maxWin?: number;
  /** In the order in which they came about; none is empty. */
  readonly systems: readonly TicketSystem[];
  readonly bonusPercent?: number;
  readonly bonusValue?: number;
  readonly taxValue: number;
  /** The gift that the player wants to pay the stake with. Another stake ends that. */
  readonly giftUuid?: string | null;
  /** Not kept on the device. */
  readonly betBuilder?: TicketBetBuilder | null;
}

/** "fix" holds what must win; "bankSystem" what is played as a system, with "fix" as its bankers. */
export type SystemId = 'fix' | 'bankSystem';

export interface TicketSystem {
  readonly id: SystemId;
  readonly matches: readonly TicketMatch[];
  /** How many of the matches have to win; each number is played. */
  readonly hits: readonly number[];
}

export interface TicketMatch {
  readonly code: number;
  readonly home?: string;
  readonly away?: string;
  readonly leagueType?: string;
  readonly round?: number;
  readonly leagueName?: string;
  readonly ticketPrintType?: number;
  readonly tipTypes: readonly TicketTip[];
  /** Limits what the slip can pay. */
  readonly leagueRiskLevel?: number;
  readonly sport?: string;
  /** Milliseconds since 1970. */
  readonly kickOffTime?: number | null;
  readonly conditions?: string | null;
  readonly leagueId?: number;
  readonly bonusDisabled?: boolean;
  /** What the platform said of the match at the last pay-in. Not kept on the device. */
  readonly messages: readonly TicketMatchMessage[];
}

export interface TicketTip {
  /** Tip type; of a copied tip the played tip's code. */
  readonly code: number;
  readonly liveBetPickCode?: number | null;
  readonly name?: string | null;
  /** 0 while nobody can bet on it. */
  readonly odd: number;
  readonly specialValue?: string | null;
  /** Id of the market's group, or the market's code. */
  readonly tipTypeGroupId?: number | null;
  readonly tipTypeGroupName?: string | null;
  readonly specialBetValueType?: string | null;
  /** The special value, or "NULL". */
  readonly handicapParam?: string;
  readonly handicapParamDisplay?: string | null;
  readonly betPickCode?: number;
  readonly betPickDisplaySpecifiers?: string | null;
  readonly betCode?: number;
  readonly betDisplaySpecifiers?: string | null;
  readonly betPickGroupId?: number | null;
  readonly isLive: boolean;
  readonly tipTypeCode?: number;
}

export interface TicketMatchMessage {
  readonly message: string;
  readonly messageCode: number;
  readonly messageParams?: readonly string[] | null;
}

/** A bet of the outside builder. What the builder sent goes to the platform untouched. */
export interface TicketBetBuilder {
  readonly betBuilderData: unknown;
  readonly matchCode: number;
}

/** Whether there is anything on the slip that could be paid in. */
export const holdsBet = ({ systems, betBuilder }: Ticket): boolean => systems.length > 0 || !!betBuilder;

/** The bankers first. */
export const getSystemsAsArray = ({ systems }: Ticket): TicketSystem[] =>
  [...systems].sort((one, other) => Number(one.id !== 'fix') - Number(other.id !== 'fix'));

export const getMatchesAsArray = ({ systems }: Ticket): TicketMatch[] =>
  // Not `flatMap`, which takes ten times as long: every live odd asks for the matches.
  ([] as TicketMatch[]).concat(...systems.map(({ matches }) => matches));

export function getMatchFromTicket({ systems }: Ticket, matchCode: number): TicketMatch | null {
  for (const { matches } of systems) {
    const match = matches.find(({ code }) => code === matchCode);
    if (match) return match;
  }
  return null;
}

/** What tells the tips of a match apart. */
export const tipKeyOf = ({ isLive, liveBetPickCode, code }: TicketTip): number =>
  (isLive && liveBetPickCode) || code;

export const getTip = (match: TicketMatch | null, tipKey: number): TicketTip | undefined =>
  match?.tipTypes.find((tip) => tipKeyOf(tip) === tipKey);

/** The matches played as a system, while the slip is played as one. */
export const getBankSystem = ({ systems }: Ticket): TicketSystem | undefined =>
  systems.find(({ id }) => id === 'bankSystem');

/** Entry i stands for i + 1 winning matches of the system. */
export const getVariants = (ticket: Ticket): { selected: boolean }[] => {
  const { matches = [], hits = [] } = getBankSystem(ticket) ?? {};
  return matches.map((_, place) => ({ selected: hits.includes(place + 1) }));
};

const hasTip = (ticket: Ticket, isLive: boolean): boolean =>
  getMatchesAsArray(ticket).some(({ tipTypes }) => tipTypes.some((tip) => tip.isLive === isLive));

export const hasLiveTip = (ticket: Ticket): boolean => hasTip(ticket, true);
export const hasPrematchTip = (ticket: Ticket): boolean => hasTip(ticket, false);

/** An odd of 0 is one that nobody can bet on at the moment. */
export const hasLockedTip = (ticket: Ticket): boolean =>
  getMatchesAsArray(ticket).some(({ tipTypes }) => tipTypes.some(({ odd }) => odd === 0));
