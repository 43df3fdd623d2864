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
