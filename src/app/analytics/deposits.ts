import type { UserInfo } from '../core/session/user-info';
import type { DepositLabel } from './analytics-event';

/** Milliseconds after a first deposit in which it can still be the one that is told of. */
const FIRST_DEPOSIT = 120_000;

/** Without a record, nobody can say that it is the first. */
export function isUserFirstTransaction(user: UserInfo | null, now: number): boolean {
  if (!user) return false;
  const { firstDepositDate } = user;
  return !firstDepositDate || now - Number(firstDepositDate) < FIRST_DEPOSIT;
}

export const depositLabel = (user: UserInfo | null, now: number): DepositLabel =>
  isUserFirstTransaction(user, now) ? 'first deposit' : 'new deposit';

/** "CARD:card#VOUCHER:voucher": the names under which channels are reported. The text may begin on a new line. */
export const readProviderMap = (text: string | undefined): Map<string, string> =>
  new Map(
    (text ?? '')
      .replace(/\r?\n/, '')
      .split('#')
      .map((entry) => entry.split(':'))
      .flatMap(([channel, name]) => (channel && name ? [[channel, name] as const] : [])),
  );
