import { NotificationType } from '../core/session/user-notification';

type Kinds = ReadonlySet<NotificationType>;

/** Kept in the user's history. */
export const STORED: Kinds = new Set([
  'BET',
  'DEPOSIT',
  'WITHDRAWAL',
  'BONUS',
  'PAYIN_BONUS',
  'PAYOUT',
  'TRANSFER_RECEIVED',
  'DIRECT',
]);

/** Shown at once, over whatever page is open. */
export const TOASTED: Kinds = new Set([
  'PAYIN_DENIED',
  'PAYIN_DENIED_TRY_AGAIN',
  'TICKET_ON_AUTH',
  'BET',
  'TICKET_CONFIRM_TIMEOUT',
  'DEPOSIT',
  'WITHDRAWAL',
  'BONUS',
  'PAYIN_BONUS',
  'PAYOUT',
  'DIRECT',
  'IUSER_GIFT',
]);

/** Tell how far the platform has come with the user's identity. */
export const IDENTITY: Kinds = new Set([
  'ICUSER_IDENTIFICATION_STATUS_CHANGE',
  'ICUSER_REG_STATUS_CHANGE',
  'ICUSER_DOCUMENT_STATUS_CHANGE',
  'ICUSER_BLINKING_CUSTOMERID_CHANGE',
]);

const REFUSALS: Kinds = new Set(['PAYIN_DENIED', 'PAYIN_DENIED_TRY_AGAIN', 'TICKET_CONFIRM_TIMEOUT']);

export function getToastColor(kind: NotificationType): 'success' | 'warning' | 'danger' {
  if (kind === 'TICKET_ON_AUTH') return 'warning';
  return REFUSALS.has(kind) ? 'danger' : 'success';
}
