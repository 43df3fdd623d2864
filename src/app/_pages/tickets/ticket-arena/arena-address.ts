export interface ArenaVisit {
  language: string;
  /** A ticket to open there. */
  ticketId?: string;
  /** Of the signed-in player. */
  session?: { sessionId: string; userUuid: string } | null;
}

/** The arena has one Serbian for all who read it. */
const IN_SERBIAN = ['sr_ME', 'ba'];

/** The address of the arena's own site for this visit. */
export function arenaAddress(site: string, { language, ticketId, session }: ArenaVisit): string {
  const values = {
    locale: IN_SERBIAN.includes(language) ? 'sr' : language,
    ...(ticketId ? { ticketId } : {}),
    ...session,
  };
  const query = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `${site}?${query.join('&')}`;
}
