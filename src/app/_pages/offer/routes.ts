/*
 * Maps the addresses of the offer to their pages. The home page is imported directly and serves
 * several paths that differ only in their origin data, while the other pages are loaded on demand.
 * The activation paths come in a bare form that shows home and in longer forms with values in the
 * address, which name no component and leave the work to their guard.
 */
import { Routes } from '@angular/router';
import { keepFromPath } from '../../core/navigation/kept-from-address';
import { MobileOnlyGuard } from '../../routing/mobile-only.guard';
import { HomePage } from './home/home.page';

const leagues = () => import('./leagues/leagues.page').then((m) => m.LeaguesPage);
/**
 * Serves two paths told apart by their number of segments: match-special/5 takes the first,
 * match-special/5/true the second.
 */
const matchSpecial = () => import('./match-special/match-special.page').then((m) => m.MatchSpecialPage);

/** Most visits begin at home, so that page comes with the client. */
export const offerRoutes: Routes = [
  { path: 'home', component: HomePage, data: { origin: 'HOME' } },
  { path: 'log-in', component: HomePage, data: { origin: 'LOGIN' } },
  ...[
    { path: 'activate-account', origin: 'ACCOUNT_ACTIVATION' },
    { path: 'activate-account-with-code', origin: 'ACCOUNT_ACTIVATION_WITH_CODE' },
  ].flatMap(({ path, origin }) => [
    { path, component: HomePage, data: { origin } },
    ...[`${path}/:id/:em`, `${path}/:id/:em/:rurl`].map((link) => ({
      path: link,
      canActivate: [keepFromPath(`/${path}`)],
      children: [],
    })),
  ]),
  {
    path: 'top-offer',
    // The preload data does nothing by itself; a preloading strategy of the router has to read it.
    loadComponent: () => import('./top-offer/top-offer.page').then((m) => m.TopOfferPage),
    data: { preload: true, delay: 1000 },
  },
  {
    path: 'timeline',
    loadComponent: () => import('./timeline/timeline.page').then((m) => m.TimelinePage),
  },
  {
    path: 'bonus-offer',
    loadComponent: () => import('./bonus-offer/bonus-offer.page').then((m) => m.BonusOfferPage),
  },
  {
    path: 'last-minute-offer',
    loadComponent: () =>
      import('./last-minute-offer/last-minute-offer.page').then((m) => m.LastMinuteOfferPage),
    data: { preload: true, delay: 1000 },
  },
  {
    path: 'favorites',
    loadComponent: () => import('./favorites/favorites.page').then((m) => m.FavoritesPage),
  },
  {
    path: 'super-offer',
    loadComponent: () => import('./super-offer/super-offer.page').then((m) => m.SuperOfferPage),
  },
  {
    path: 'super-match-special/:matchId',
    loadComponent: () =>
      import('./super-match-special/super-match-special.page').then((m) => m.SuperMatchSpecialPage),
  },
  { path: 'match-special/:matchId', loadComponent: matchSpecial },
  { path: 'match-special/:matchCode/:useMatchCode', loadComponent: matchSpecial },
  {
    path: 'categories',
    loadComponent: () => import('./categories/categories.page').then((m) => m.CategoriesPage),
  },
  { path: 'search', loadComponent: () => import('./search/search.page').then((m) => m.SearchPage) },
  { path: 'leagues', loadComponent: leagues },
  { path: 'leagues/:sportId', loadComponent: leagues },
  {
    path: 'promo-leagues/:tag',
    // The parameter has to keep the name of the page's required tag input.
    loadComponent: () => import('./promo-leagues/promo-tag-leagues.page').then((m) => m.PromoTagLeaguesPage),
  },
  {
    path: 'search/snap',
    // The search route stands earlier but does not swallow this address: a route without children
    // must use up the whole path, and snap would be left over.
    loadComponent: () => import('./search-snap/snap-odds.page').then((m) => m.SnapOddsPage),
    canActivate: [MobileOnlyGuard],
  },
];
