/** What the platform tells a user. The client reacts to these kinds and passes on any other. */
export type NotificationType =
  | 'BET'
  | 'PAYOUT'
  | 'DEPOSIT'
  | 'WITHDRAWAL'
  | 'BONUS'
  | 'PAYIN_BONUS'
  | 'DIRECT'
  | 'TRANSFER_RECEIVED'
  | 'PAYIN_DENIED'
  | 'PAYIN_DENIED_TRY_AGAIN'
  | 'TICKET_CONFIRM_TIMEOUT'
  | 'TICKET_ON_AUTH'
  | 'TICKET_ACCEPTED_WITH_CHANGES'
  | 'IUSER_GIFT'
  | 'IUSER_GIFT_CHANGE'
  | 'PREPAYMENT_CONFIRM_REQUIRED'
  | 'PREPAYMENT_APPROVED'
  | 'PREPAYMENT_DENIED'
  | 'PREPAYMENT_EXPIRED'
  | 'PREPAYMENT_CONFIRM_DENIED'
  | 'PREPAYMENT_CONFIRM_EXPIRED'
  | 'IUSER_ACCOUNT_BALANCE'
  | 'ICUSER_IDENTIFICATION_STATUS_CHANGE'
  | 'ICUSER_REG_STATUS_CHANGE'
  | 'ICUSER_DOCUMENT_STATUS_CHANGE'
  | 'ICUSER_BLINKING_CUSTOMERID_CHANGE';

export interface UserNotification {
  uuid: string;
  userUuid: string;
  notificationType: NotificationType;
  title: string;
  /** The message, shown as it comes. */
  body: string;
  /** Milliseconds since 1970. */
  createdTime: number;
  /** Set by the client; absent means unread. */
  read?: boolean;
  data?: NotificationData | null;
}

/** Which fields are there depends on the kind. Amounts and statuses may arrive as text. */
export interface NotificationData {
  ticketUuid?: string;
  prepaymentUuid?: string;
  proposedPayout?: number | string;
  requestDeadline?: number | string;
  amount?: number | string;
  depositUuid?: string;
  depositAccount?: string;
  transactionSubType?: string;
  accountType?: string;
  lscn?: number | string;
  balance?: number | string;
  reserved?: number | string | null;
  identificationStatus?: string;
  identityProvider?: string;
}
