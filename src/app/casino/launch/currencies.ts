import { AppConfig } from '../../core/config/app-config';
import { convertCurrency } from '../../core/config/currency-code';

/** By the operator's own table, such as "din:RSD#KM:BAM". Its pairs apply in order, each to what the last one gave. */
export function changeCurrencyFromParameter(
  currency: string,
  format: string | undefined,
): string | undefined {
  if (!format) return undefined;
  return format.split('#').reduce((current, pair) => {
    const [from = '', to] = pair.split(':');
    return to !== undefined && from.trim() === current.trim() ? to : current;
  }, currency);
}

const byCode = new Set(['SPRIBE', 'ISOFTBET', 'CASIMI', 'PLAYSON', 'LEAP', 'LEAP_DIR', 'SUMMUS']);
const byTable = new Set(['NS7', 'NSCASINO']);

/** What a provider calls the operator's currency. */
export function providerCurrency(code: string, currency: string): string {
  if (byCode.has(code)) return convertCurrency(currency);
  if (code === 'LIW') return (currency === 'din' ? 'rsd' : currency).toUpperCase();
  if (!byTable.has(code)) return currency;
  return changeCurrencyFromParameter(currency, AppConfig.icParams.casinoCurrencyFormat) || currency;
}
