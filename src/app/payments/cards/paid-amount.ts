import { formatNumber } from '@angular/common';
import { CardPaymentRequest } from '../deposit-records';

/** An amount in the currency of its request, which may not be the player's. */
export function paidAmount(amount: number, { currency }: Pick<CardPaymentRequest, 'currency'>): string {
  const code = currency?.ccy === 'din' ? 'RSD' : (currency?.ccy ?? '');
  return `${formatNumber(amount, 'en', '1.2-2')} ${code}`.trim();
}
