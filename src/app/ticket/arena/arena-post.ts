/** A ticket as the arena takes it. */
export interface ArenaPost {
  /** The player's account code. */
  player_id: number;
  category?: number;
  /** The ticket's code. */
  ticket_id: string;
  analysis_text?: string;
}

export interface ArenaReply {
  message?: string | null;
}

/** What the player reads about a post. */
export interface ArenaOutcome {
  textKey: string;
  /** The ticket can be seen in the arena, or something waits for the player there. */
  leadsToArena: boolean;
  /** Another try may end otherwise. */
  isUnsure?: boolean;
}

/** By the state of the ticket: 0 open, 1 won. "PB" is a cash-back win. */
function categoryOf(status: number | string, winExtraType?: string | null): number | undefined {
  if (Number(status) === 0) return 0;
  if (Number(status) !== 1) return undefined;
  return winExtraType ? { PB: 1 }[winExtraType] : 3;
}

export function arenaPost(
  playerId: number,
  ticketCode: string,
  status: number | string,
  winExtraType?: string | null,
  analysisText?: string,
): ArenaPost {
  const category = categoryOf(status, winExtraType);
  return {
    player_id: playerId,
    ...(category === undefined ? {} : { category }),
    ticket_id: ticketCode,
    ...(analysisText ? { analysis_text: analysisText } : {}),
  };
}

const FAILED: ArenaOutcome = { textKey: 'share.ticket.error.message', leadsToArena: false };
const UNSURE: ArenaOutcome = { ...FAILED, isUnsure: true };

/** What the arena answers instead of a message, as an error whose body is nothing but the code. */
const REFUSALS: Partial<Record<string, ArenaOutcome>> = {
  101: FAILED,
  102: FAILED,
  103: FAILED,
  104: FAILED,
  105: FAILED,
  1002: { textKey: 'share.ticket.exist.in.pool.error.message', leadsToArena: true },
  1003: { textKey: 'share.ticket.first.time.in.pool.error.message', leadsToArena: true },
};

export const outcomeOfReply = (reply: ArenaReply | null): ArenaOutcome =>
  reply?.message === 'success' ? { textKey: 'share.ticket.successfull.message', leadsToArena: true } : UNSURE;

/** Of an error with the arena's code, or of any other: the line is down, or nobody has answered. */
export function outcomeOfFailure(failure: unknown): ArenaOutcome {
  const code = (failure as { error?: unknown } | null)?.error;
  return (typeof code === 'number' || typeof code === 'string' ? REFUSALS[code] : undefined) ?? UNSURE;
}
