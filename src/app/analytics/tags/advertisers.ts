import { AppConfig } from '../../core/config/app-config';
import { loadScript } from '../../core/outside/load-script';
import {
  account,
  callOutside,
  Commands,
  convertedCurrency,
  heldCommands,
  vendorAddress,
} from './outside-calls';

declare global {
  interface Window {
    fbq?: Commands;
    _fbq?: Commands;
    twq?: Commands;
    gtag?: (...command: unknown[]) => void;
    twttr?: { conversion?: unknown };
  }
}

export function loadMetaPixel(): void {
  const [id, address] = [
    account('facebookPixelId'),
    vendorAddress('facebookPixel.host', 'en_US/fbevents.js'),
  ];
  if (!id || !address || window.fbq) return;
  const commands = heldCommands('callMethod', '2.0');
  window.fbq = window._fbq = commands;
  commands.push = commands;
  commands('init', id);
  commands('track', 'PageView');
  void loadScript(address);
}

export function loadGoogleTag(): void {
  const [id, address] = [account('googleTagsId'), vendorAddress('googleTags.host', 'gtag/js')];
  if (!id || !address) return;
  const layer = (window.dataLayer ??= []);
  window.gtag = function () {
    // The tag tells commands from events by this very kind of record.
    // eslint-disable-next-line prefer-rest-params
    layer.push(arguments);
  };
  window.gtag('js', new Date());
  window.gtag('config', id);
  void loadScript(`${address}?id=${encodeURIComponent(id)}`);
}

export function loadTagManager(): void {
  const [id, address] = [account('ga4TagManager'), vendorAddress('googleTags.host', 'gtm.js')];
  if (!id || !address) return;
  (window.dataLayer ??= []).push({ 'gtm.start': Date.now(), event: 'gtm.js' });
  void loadScript(`${address}?id=${encodeURIComponent(id)}`);
}

export function loadMidasPixel(): void {
  const id = account('midasPixelId');
  const address = id && vendorAddress('midasPixel.host', `MidasPixel/IndexAsync/${encodeURIComponent(id)}/`);
  if (!address) return;
  const pixel = Object.assign(new Image(1, 1), { src: address, alt: '', hidden: true });
  document.head.append(pixel);
}

export function loadTwitterTag(): void {
  const [id, address] = [account('twitterTagsId'), vendorAddress('twitterTags.host', 'uwt.js')];
  if (!id || !address || window.twq) return;
  window.twq = heldCommands('exe', '1.1');
  window.twq('init', id);
  window.twq('track', 'PageView');
  void loadScript(address);
}

export function loadFBPixelDeposit(amount: number | undefined, currency: string): void {
  const values = {
    ...(amount && { value: amount }),
    ...(currency && { currency: convertedCurrency(currency) }),
  };
  trackWithMeta('fbp_script_deposit', 'Purchase', values);
}

export function loadGoogleTagDeposit(
  amount: number,
  transactionId: string | undefined,
  currency: string,
): void {
  convertWithGoogle('gt_script_deposit', 'googleTags.depositLabel', {
    value: amount,
    currency: convertedCurrency(currency),
    transaction_id: transactionId,
  });
}

export const loadTwitterDeposit = (amount: number): Promise<void> =>
  convertWithTwitter('tw_script_deposit', 'twitterTags.depositPixelId', amount, 1);

/** Only while the pixel is there. */
export function trackWithMeta(elementId: string, event: string, ...values: object[]): void {
  if (account('ga4TagManager') && window.fbq) callOutside(elementId, 'fbq', 'track', event, ...values);
}

/** `label` is the client parameter that holds the label of the conversion. */
export function convertWithGoogle(elementId: string, label: string, values: object = {}): void {
  const [id, name] = [account('googleTagsId'), AppConfig.icParams[label]];
  if (!id || !name || !window.gtag) return;
  callOutside(elementId, 'gtag', 'event', 'conversion', { send_to: `${id}/${name}`, ...values });
}

/** `pixel` is the client parameter that holds the id of the conversion. */
export async function convertWithTwitter(
  elementId: string,
  pixel: string,
  amount: number,
  quantity: number,
): Promise<void> {
  const pixelId = AppConfig.icParams[pixel];
  const address = vendorAddress('twitterTags.conversionHost', 'oct.js');
  if (!account('twitterTagsId') || !pixelId || !address) return;
  const isThere = await loadScript(address, { id: 'tw_global_script' });
  if (!isThere || !window.twttr?.conversion) return;
  const sale = { tw_sale_amount: amount, tw_order_quantity: quantity };
  callOutside(elementId, 'twttr.conversion.trackPid', pixelId, sale);
}
