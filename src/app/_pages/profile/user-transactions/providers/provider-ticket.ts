import { formatDate } from '@angular/common';
import { Observable } from 'rxjs';
import { amountText } from '../../../../core/texts/amount-text';
import { Text } from '../../../../core/texts/texts';
import { UserTransaction } from '../user-transaction';
import { UserTransactionsService } from '../user-transactions.service';

export interface TicketLine {
  label: string;
  value?: string;
  /** Colours that belong to the value, by their CSS names. */
  dots?: string[];
}

export interface TicketBlock {
  title?: string;
  lines: TicketLine[];
}

export interface Reading {
  transaction: UserTransaction;
  /** The currency of the list. */
  ccy: string;
  text: Text;
}

/** How the tickets of an outside provider are asked for and read. */
export interface ProviderTicket<Reply = unknown> {
  ask(service: UserTransactionsService, transaction: UserTransaction): Observable<Reply>;
  read(reply: Reply, reading: Reading): TicketBlock[];
  /** Some games keep no tickets. */
  hasTicket?(transaction: UserTransaction): boolean;
}

/** Providers send numbers as text as well. */
export type Sent = string | number | null | undefined;

export const shown = (value: Sent): string => String(value ?? '');

/** "1,234.50" and the currency. */
export const money = (amount: Sent, ccy: string, decimals = 2): string =>
  `${amountText(Number(amount), { decimals, groupSeparator: ',', decimalSeparator: '.', groupSize: 3 })} ${ccy}`;

/** "05.03. 18:22:10", or nothing when it can't be read. */
export function timeText(time: Sent): string {
  const date = new Date(time ?? NaN);
  return Number.isNaN(date.getTime()) ? '' : formatDate(date, 'dd.MM. HH:mm:ss', 'en-US');
}
