import keyOutline from 'icons/key-outline.svg';
import personAddOutline from 'icons/person-add-outline.svg';
import personOutline from 'icons/person-outline.svg';
import receiptOutline from 'icons/receipt-outline.svg';
import settingsOutline from 'icons/settings-outline.svg';
import shieldCheckmarkOutline from 'icons/shield-checkmark-outline.svg';
import speedometerOutline from 'icons/speedometer-outline.svg';
import swapVerticalOutline from 'icons/swap-vertical-outline.svg';
import walletOutline from 'icons/wallet-outline.svg';
import { RoutePath } from '../core/navigation/route-path';
import type { UserInfo } from '../core/session/user-info';

/** An entry shows once its page exists. */
export interface ProfileMenuEntry {
  /** A text key. */
  label: string;
  icon: string;
  route: string;
  /** Leads to further pages, which an arrow says. */
  leadsOn?: boolean;
  /** For an entry that not every player needs. `mustVerify` says that the provider Incode is waiting for the player. */
  isShown?: (user: UserInfo, mustVerify: boolean) => boolean;
  /** For players who are led another way than to the page. */
  road?: (user: UserInfo, mustVerify: boolean) => 'initRegistration' | 'verifyAtIncode' | null;
}

const toRegistration = ({ registrationStatus }: UserInfo) => (registrationStatus ? 'initRegistration' : null);

/** The player's own pages. */
export const PROFILE_MENU: readonly ProfileMenuEntry[] = [
  {
    label: 'profile_menu.payin_payout',
    icon: walletOutline,
    route: RoutePath.PAYMENTS,
    leadsOn: true,
    road: toRegistration,
  },
  { label: 'profile_menu.transactions', icon: swapVerticalOutline, route: RoutePath.TRANSACTIONS },
  { label: 'profile_menu.played_tickets', icon: receiptOutline, route: RoutePath.TICKETS },
  { label: 'profile_menu.user_details', icon: personOutline, route: RoutePath.USER_DETAILS },
  { label: 'router.profile.changePassword', icon: keyOutline, route: RoutePath.CHANGE_PASSWORD },
  { label: 'profile_menu.limits', icon: speedometerOutline, route: RoutePath.USER_LIMITS },
  {
    label: 'pio-account-identity',
    icon: shieldCheckmarkOutline,
    route: RoutePath.USER_IDENTITY,
    isShown: ({ registrationStatus, documentStatus }, mustVerify) =>
      mustVerify || (!registrationStatus && documentStatus !== 1),
    road: (_user, mustVerify) => (mustVerify ? 'verifyAtIncode' : null),
  },
  { label: 'profile_menu.settings', icon: settingsOutline, route: RoutePath.USER_SETTINGS },
  {
    label: 'title.finish_registration',
    icon: personAddOutline,
    route: RoutePath.FINISH_REGISTRATION,
    leadsOn: true,
    isShown: ({ registrationStatus }) => !!registrationStatus,
    road: toRegistration,
  },
];
