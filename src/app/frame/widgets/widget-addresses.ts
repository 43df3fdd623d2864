import { convertCurrency } from '../../core/config/currency-code';

/** What a partner's widget shows, and perhaps where a click on it leads. */
export interface AleaWidget {
  widgetUrl: string;
  hrefUrl: string | null;
}

export const rocketmanAddress = (address: string, currency: string, language: string): string =>
  `${address.replace('$ccy$', () => convertCurrency(currency))}&lang=${language}`;

/** In pixels. The address names the jackpots by one letter each. */
export const rocketmanHeight = (address: string): number =>
  64 + 54 * (/jackpots=([^&]*)/.exec(address)?.[1]?.length ?? 0);

/** The configuration gives a frame's address, and after a ";" perhaps that of a link. */
export function aleaWidget(configuration: string, currency: string, instanceCode: string): AleaWidget {
  const [frame = '', link] = configuration.trim().split(';');
  return {
    widgetUrl: frame.replace('$ccy$', () => currency).replace('$instnce$', () => instanceCode),
    hrefUrl: link || null,
  };
}
