import { Routes } from '@angular/router';

const home = () => import('./home/home.page').then((m) => m.HomePage);
const leagues = () => import('./leagues/leagues.page').then((m) => m.LeaguesPage);
const matchSpecial = () => import('./match-special/match-special.page').then((m) => m.MatchSpecialPage);

export const offerRoutes: Routes = [
  { path: 'home', loadComponent: home, data: { origin: 'HOME' } },
  { path: 'log-in', loadComponent: home, data: { origin: 'LOGIN' } },
  {
    path: 'top-offer',
    loadComponent: () => import('./top-offer/top-offer.page').then((m) => m.TopOfferPage),
    data: { preload: true, delay: 1000 },
  },
  { path: 'match-special/:matchId', loadComponent: matchSpecial },
  { path: 'match-special/:matchCode/:useMatchCode', loadComponent: matchSpecial },
  {
    path: 'categories',
    loadComponent: () => import('./categories/categories.page').then((m) => m.CategoriesPage),
  },
  { path: 'leagues', loadComponent: leagues },
  { path: 'leagues/:sportId', loadComponent: leagues },
];
