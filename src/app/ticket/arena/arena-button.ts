import { AppConfig } from '../../core/config/app-config';
import type { ITicket } from '../../played-tickets/played-ticket';

/** Whether the operator has an arena at all. */
export const hasTicketArena = (): boolean => AppConfig.icParams.enableTicketArena === 'true';

/** What the button says that posts a played ticket to the arena; null when the arena doesn't take it. */
export function arenaButtonOf({
  freeBet,
  payIn,
  prepayment,
  status,
  ticketStatus,
  ticketType,
  win,
  winExtraType,
}: ITicket): string | null {
  if (freeBet || ticketType === 'KBET' || ticketStatus === 2) return null;
  if (!status) return 'share.button.open.ticket';
  if (status !== 1) return null;
  if (prepayment && (win ?? 0) < (payIn ?? 0)) return null; // Cashed out at a loss.
  if (!winExtraType) return 'share.button.won.ticket';
  return winExtraType === 'PB' ? 'share.button.stative.ticket' : null;
}
