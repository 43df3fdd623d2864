/** One state of one jackpot. */
export interface JackpotStatus {
  jackpotConfigId: number;
  /** The run of the jackpot; a later run has a higher id. */
  jackpotId: number;
  /** 0 counting up, 1 won, -1 removed. */
  status: number;
  /** Of a won jackpot, what was won. */
  amount: number;
  ccy: string;
  /** Milliseconds since 1970. */
  lastChangeTime: number;
  winningUserUuid: string | null;
  winningDateTime: number | null;
  /** Set by the client; empty when the installation doesn't name the jackpot. */
  type?: JackpotType | '';
}

type Numbers = 'jackpotConfigId' | 'jackpotId' | 'status' | 'amount' | 'lastChangeTime';

/** A status as the platform sends it: its numbers may be texts. */
export type SentJackpotStatus = Omit<JackpotStatus, Numbers | 'winningDateTime'> &
  Record<Numbers, number | string> & { winningDateTime?: number | string | null };

/** Some installations leave out whatever is 0. */
export const readStatus = (sent: SentJackpotStatus): JackpotStatus => ({
  ...sent,
  jackpotConfigId: Number(sent.jackpotConfigId),
  jackpotId: Number(sent.jackpotId),
  status: Number(sent.status) || 0,
  amount: Number(sent.amount) || 0,
  lastChangeTime: Number(sent.lastChangeTime),
  winningDateTime: Number(sent.winningDateTime) || null,
});

export type JackpotType = 'SCHEDULED' | 'CASINO_GOLD' | 'CASINO_SILVER' | 'CASINO_BRONZE';

export const GOLD = 'GOLD';
export const SILVER = 'SILVER';
export const BRONZE = 'BRONZE';
export type JackpotKey = typeof GOLD | typeof SILVER | typeof BRONZE;

/** One casino jackpot. */
export interface JackpotEntry {
  data: JackpotStatus;
  type: 'CASINO';
  key: JackpotKey;
}

/** By configuration id. */
export type JackpotCasinoMap = ReadonlyMap<number, JackpotEntry>;

/** All casino jackpots, after any change of one. */
export interface JackpotCasinoEvent {
  data: JackpotCasinoMap;
  type: 'CASINO';
  key: null;
}

export interface JackpotWin extends JackpotEntry {
  /** Whether the signed-in user is the winner. */
  winningYou: boolean;
}

export interface JackpotConfig {
  id?: number | string | null;
}

/** Of the jackpots that have one. */
export const idsOf = (configs: readonly JackpotConfig[]): number[] =>
  configs.map(({ id }) => Number(id)).filter(Boolean);

export interface JackpotConfigInfo {
  /** The highest amount that the jackpot can reach. */
  maxValue: number;
}

export interface JackpotWinner {
  jackpotConfigId: number;
  /** Whoever played at a counter may have none. */
  firstname?: string | null;
  /** Where the winner played. */
  locationAddress?: string | null;
  /** A date as text, or milliseconds since 1970. */
  winningDate: string | number;
  /** What was won. */
  nextValue?: number | null;
  /** Games have no tickets. */
  winningTicketCode?: string | null;
  winningTicketUuid?: string | null;
}

/** Milliseconds since 1970; null for a date that can't be read. */
export function timeOfWin({ winningDate }: JackpotWinner): number | null {
  const time = new Date(winningDate).getTime();
  return Number.isNaN(time) ? null : time;
}

/** By configuration id. */
export type JackpotWinners = Partial<Record<string, JackpotWinner[]>>;

/** By configuration id. */
export type JackpotData = Record<
  string,
  { activeJackpot?: SentJackpotStatus | null; winningJackpot?: SentJackpotStatus | null }
>;

const WON_STAYS = 3 * 3_600_000;

export const isOldWin = ({ status, lastChangeTime }: JackpotStatus, now: number): boolean =>
  status === 1 && lastChangeTime <= now - WON_STAYS;

/** Which status is held where: the counting and the won state of a jackpot stand side by side. */
export const statusKey = ({ jackpotConfigId, status }: Pick<JackpotStatus, 'jackpotConfigId' | 'status'>) =>
  `${jackpotConfigId}_${status}`;

/** The map with the status taken in, or the same map when the status changes nothing in it. */
export function withStatus(
  map: ReadonlyMap<string, JackpotStatus>,
  status: JackpotStatus,
): ReadonlyMap<string, JackpotStatus> {
  const key = statusKey(status.status === -1 ? { ...status, status: 0 } : status);
  const held = map.get(key);
  const isOver = status.status === -1 || (status.status === 0 && status.amount <= 0);
  const changed = new Map(map);
  if (status.status !== -1 && held && held.jackpotId > status.jackpotId) return map;
  if (isOver) return changed.delete(key) ? changed : map;
  if (!held && status.amount <= 0) return map;
  return changed.set(key, status);
}
