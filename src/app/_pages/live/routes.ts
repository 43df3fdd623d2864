/*
 * Maps the live addresses and the partner's event addresses to their pages. Each page comes
 * through a dynamic import, so its code is fetched apart from the routes.
 */
import { Routes } from '@angular/router';

export const liveRoutes: Routes = [
  {
    path: 'live-offer',
    loadComponent: () => import('./live-offer/live-offer.page').then((m) => m.LiveOfferPage),
    data: { preload: true, delay: 1000 },
  },
  {
    path: 'live-match/:matchCode',
    loadComponent: () =>
      import('./live-match-special/live-match-special.page').then((m) => m.LiveMatchSpecialPage),
    data: { origin: 'LIVE_SPECIAL' },
  },
];

/**
 * Shared by both routes below, so the address with an externalId and the one without it open the
 * same page class.
 */
const loadKeroSports = () => import('./kero-sports/kero-sports.page').then((m) => m.KeroSportsPage);

/** The partner's events fill the window, so they have a layout of their own. */
export const extraEventRoutes: Routes = [
  { path: 'kero-sports', loadComponent: loadKeroSports, data: { origin: 'KERO_SPORTS' } },
  { path: 'kero-sports/:externalId', loadComponent: loadKeroSports, data: { origin: 'KERO_SPORTS' } },
];
