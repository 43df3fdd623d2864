import { AppConfig } from '../core/config/app-config';

/** Text key of what leads to the casino. One edition may only speak of slots. */
export const casinoTitle = (): string =>
  AppConfig.properties.instanceCode === 'daded' ? 'lob.slot' : 'header.main_menu_casino';
