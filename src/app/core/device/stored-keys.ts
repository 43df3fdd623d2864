/**
 * Every key that the client keeps on the device, with what clears it.
 * What is a player's own stands in `PlayerKey`, and ends with the session; the rest belongs to the device and stays.
 */

/** In the page's local storage: plain texts, read and written at once. */
export const PageKey = {
  /** Chosen language; stays. */
  language: 'lang',
  /** That cookies were accepted, and until when; stays. */
  consent: 'consent',
  /** Pay-ins without a known outcome, of any player; each goes when the platform has answered. */
  openPayIns: 'open-pay-ins',
  /** Tickets to be paid at a counter; each goes when its first match starts. */
  expressTickets: 'expressTickets',
  /** "true" once the app was downloaded from the home page, which then offers it no more; stays. */
  appDownloaded: 'downloadAppClicked',
  /** When that offer was closed, in milliseconds since 1970: it stays away for a day. */
  appHintClosed: 'dateBannerClosed',
  /** From which lists matches and tips came, for analytics; each goes once its betting round is over. */
  matchOrigins: 'GA4_MATCH_SPECIAL_ORIGIN',
  tipOrigins: 'GA4_TICKET_TIP_CATEGORIES',
  /** What pushes to this device are addressed to; stays. */
  pushToken: 'push-token',
  /** The same token, once the platform knows that nobody is signed in there; goes with the next sign-in. */
  freedPushToken: 'push-token-freed',
  /** Whose bets and payouts are pushed to this phone; each goes once the push service has confirmed the end of it. */
  pushedPlayers: 'pushed-players',
} as const;

/** In the page's session storage, which ends with the tab. */
export const TabKey = {
  /** The address that filled the slip last: a reload leaves the slip as the player has changed it. */
  filledLink: 'filled-link',
  /** The addresses whose slip was paid in since: none of them brings it again. */
  paidLinks: 'paid-links',
} as const;

/** Before every key of the device store, where the page's local storage holds it. */
export const DEVICE_PREFIX = '__zorb-mobile/_ionickv/';

/** In the device store, a player's own: `AuthStateService` removes all of it when their session ends. */
export const PlayerKey = {
  /** The signed-in user's record. */
  userInfo: 'iuser-info',
} as const;

/** In the device store: JSON values, read and written in the background. */
export const DeviceKey = {
  ...PlayerKey,
  /** The four session values; a sign-out keeps only `cstamp`. */
  session: 'session',
  /** Followed by the index of the slip. Slips belong to the device and stay. */
  ticket: 'ticket',
  /** Favourites belong to the device and stay; matches go by themselves three days after their day. */
  favoriteSports: 's-fav',
  favoriteLeagues: 'l-fav',
  favoriteMatches: 'm-fav',
  favoriteLiveMatches: 'live-m-fav',
  /** The user's own order and marks of the markets of a sport's rows. */
  arrangedGroups: 'pg-fav',
  favoritePrematchGroups: 'pm-g-fav',
  favoriteLiveGroups: 'live-g-fav',
  /** Followed by the user's uuid: whether taps vibrate; stays. */
  vibration: 'vibration-',
  /** Followed by the user's uuid: the notifications of that user; stays, and is shown to nobody else. */
  notifications: 'wz-notifications-',
  /** The matches whose results are pushed to this device; each goes after its day. */
  resultMatches: 'res-notify',
  /** Followed by the user's uuid and ".promo": whose gifts' pictures were shown when; each goes after a while. */
  gifts: 'wz-gifts-',
  /** When the promotion at the start was last closed, in milliseconds since 1970: it stays away for a while. */
  promotionClosed: 'imageLastShowingTime',
} as const;

export type PageKeyName = (typeof PageKey)[keyof typeof PageKey];
export type TabKeyName = (typeof TabKey)[keyof typeof TabKey];
export type DeviceKeyName = (typeof DeviceKey)[keyof typeof DeviceKey];
