import { AppConfig, IcParams } from '../core/config/app-config';
import type { Text } from '../core/texts/texts';

/** Text key of what leads to the casino. One edition may only speak of slots. */
export const casinoTitle = (): string =>
  AppConfig.properties.instanceCode === 'daded' ? 'lob.slot' : 'header.main_menu_casino';

/** What leads to the live tables. While a store reviews the app, the word casino isn't there. */
export function liveCasinoTitle({ iosReview }: IcParams, text: Text): string {
  if (iosReview === 'true') return `${text('offer.top')} ${text('global.games')}`;
  return text(casinoTitle() === 'lob.slot' ? 'global.live_slot' : 'header.main_menu_live_casino');
}
