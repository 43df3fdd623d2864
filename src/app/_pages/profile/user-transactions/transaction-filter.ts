import { HistoryQuestion, PageEnds } from '../../../profile/history/history-question';
import { TransactionsReply } from './user-transaction';

export type AccountType = 'INTERNET' | 'FB';
export type TransactionPeriod = 'week' | 'month';
export type TransactionsQuestion = HistoryQuestion<AccountType, TransactionPeriod>;

/** Which movements to list, on a platform that counts its pages. */
export interface TransactionFilter {
  page: number;
  days: '7' | '30';
  accountType: AccountType;
  /** Movements of every kind. */
  transactionType: 'A';
}

/** The same on a platform that keeps a history by month. */
export interface TransactionHistoryFilter {
  transactionHistoryView: 'WEEK' | 'ALL';
  /** 202609 is September 2026. */
  month: number | null;
  accountType: AccountType;
  /** Where the neighbouring page starts, as the last reply said. */
  startId: string | number | null;
  /** True for the next page, false for the previous one. */
  previousNext: boolean | null;
}

export const transactionFilter = ({ tab, period, page }: TransactionsQuestion): TransactionFilter => ({
  page,
  days: period === 'week' ? '7' : '30',
  accountType: tab,
  transactionType: 'A',
});

export const transactionHistoryFilter = ({
  tab,
  period,
  month,
  turn,
}: TransactionsQuestion): TransactionHistoryFilter => ({
  transactionHistoryView: period === 'week' && !month ? 'WEEK' : 'ALL',
  month,
  accountType: tab,
  startId: turn?.startId ?? null,
  previousNext: turn?.isForward ?? null,
});

/** Adds what a platform that counts its pages leaves to the client. */
export function withEnds(reply: TransactionsReply, page: number): TransactionsReply & PageEnds {
  const pages = reply.transactionFilterForm?.numOfPages ?? 0;
  return { ...reply, hasNext: page < pages, hasPrevious: page > 1 };
}
