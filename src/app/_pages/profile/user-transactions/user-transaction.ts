import { PageEnds } from '../../../profile/history/history-question';

/** One movement of the player's money. What is false or empty may be missing. */
export interface UserTransaction {
  /** Milliseconds since 1970, or as text. */
  transactionDate: number | string;
  /** "BET" and "WIN" of a ticket, "WT" of an outside provider, anything else a payment. */
  transactionType: string;
  amount?: number | null;
  provider?: string | null;
  /** The provider's code of the game, and its name. */
  application?: string | null;
  applicationName?: string | null;
  transactionSubType?: string | null;
  reservationType?: 'IN' | 'OUT' | null;
  canceled?: boolean | null;
  /** The ticket of the platform behind it. */
  ticketUUID?: string | null;
  /** The ticket of the provider behind it. */
  externalTicketId?: string | null;
  domain?: string | null;
  /** The record of a betting shop behind it. */
  rasUuid?: string | null;
}

/** The kind of each provider's games, such as "CASINO". */
export type ProviderMap = Partial<Record<string, string>>;

export interface TransactionsReply extends PageEnds {
  transactionsWithCount?: { transactions?: UserTransaction[] | null } | null;
  /** On a platform that counts its pages. */
  transactionFilterForm?: { numOfPages?: number | null } | null;
  providerMap?: ProviderMap | null;
  ccy?: string | null;
}
