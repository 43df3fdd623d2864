/** A ticket that was written on this device, to be paid at a counter. */
export interface ExpressTicketEntry {
  /** What the counter asks for. */
  code: string;
  uuid: string;
  /** ISO 8601, in UTC. */
  createDate: string;
  /** Milliseconds since 1970. */
  firstMatchKickOff: number;
}

const MOST = 10;

/** What the device holds of them, newest first. Nothing when somebody else has damaged it. */
export function readEntries(stored: string | null): ExpressTicketEntry[] {
  try {
    const entries: unknown = JSON.parse(stored ?? '[]');
    return Array.isArray(entries) ? entries.filter(isEntry) : [];
  } catch {
    return [];
  }
}

/** Once its first match has started, nobody can pay a ticket any more. */
export const payable = (entries: readonly ExpressTicketEntry[], now: number): ExpressTicketEntry[] =>
  entries.filter(({ firstMatchKickOff }) => firstMatchKickOff >= now);

/** The oldest one makes room. */
export const withEntry = (
  entries: readonly ExpressTicketEntry[],
  entry: ExpressTicketEntry,
  now: number,
): ExpressTicketEntry[] => payable([entry, ...payable(entries, now).slice(0, MOST - 1)], now);

function isEntry(value: unknown): value is ExpressTicketEntry {
  const { code, uuid, createDate, firstMatchKickOff } = (value ?? {}) as Partial<ExpressTicketEntry>;
  const isNamed = code !== undefined && typeof uuid === 'string' && typeof createDate === 'string';
  return isNamed && typeof firstMatchKickOff === 'number';
}
