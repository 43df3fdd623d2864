import { Routes } from '@angular/router';
import { HomePage } from './_pages/home/home.page';
import { AuthGuard } from './auth.guard';
import { BlockedAccessGuard } from './blocked-access.guard';
import { MainLayoutComponent } from './frame/layouts/main-layout.component';
import { ProfileLayoutComponent } from './frame/layouts/profile-layout.component';

/**
 * A route joins its group together with its page; groups and routes are matched in this order.
 * Each group is framed by its layout.
 */
export const routes: Routes = [
  {
    path: '',
    component: MainLayoutComponent,
    children: [
      { path: '', redirectTo: 'home', pathMatch: 'full' },
      {
        path: 'home',
        component: HomePage,
        data: { origin: 'HOME' },
      },
      {
        path: 'log-in',
        component: HomePage,
        data: { origin: 'LOGIN' },
      },
      {
        path: 'login',
        loadComponent: () => import('./_pages/login/login.page').then((m) => m.LoginPage),
        data: { origin: 'LOGIN' },
      },
      {
        path: 'top-offer',
        loadComponent: () => import('./_pages/top-offer/top-offer.page').then((m) => m.TopOfferPage),
        data: { preload: true, delay: 1000 },
      },
      {
        path: 'match-special/:matchId',
        loadComponent: () =>
          import('./_pages/match-special/match-special.page').then((m) => m.MatchSpecialPage),
      },
      {
        path: 'match-special/:matchCode/:useMatchCode',
        loadComponent: () =>
          import('./_pages/match-special/match-special.page').then((m) => m.MatchSpecialPage),
      },
      {
        path: 'categories',
        loadComponent: () => import('./_pages/categories/categories.page').then((m) => m.CategoriesPage),
      },
      {
        path: 'leagues',
        loadComponent: () => import('./_pages/leagues/leagues.page').then((m) => m.LeaguesPage),
      },
      {
        path: 'leagues/:sportId',
        loadComponent: () => import('./_pages/leagues/leagues.page').then((m) => m.LeaguesPage),
      },
      {
        path: 'express-tickets',
        loadComponent: () =>
          import('./_pages/express-tickets/express-tickets.page').then((m) => m.ExpressTicketsPage),
      },
      {
        path: 'blocked-access',
        loadComponent: () =>
          import('./_pages/blocked-access/blocked-access.page').then((m) => m.BlockedAccessPage),
        canActivate: [BlockedAccessGuard],
      },
    ],
  },
  {
    path: '',
    component: ProfileLayoutComponent,
    children: [
      {
        path: 'user-profile',
        loadComponent: () => import('./_pages/user-profile/user-profile.page').then((m) => m.UserProfilePage),
        canActivate: [AuthGuard],
      },
    ],
  },
  { path: '**', redirectTo: 'home' },
];
