import { Routes } from '@angular/router';
import { BlockedAccessGuard } from './blocked-access.guard';

/**
 * A route joins its group together with its page; groups and routes are matched in this order.
 * Each group is framed by its layout.
 */
export const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('./frame/layouts/main-layout.component').then((m) => m.MainLayoutComponent),
    children: [
      { path: '', redirectTo: 'home', pathMatch: 'full' },
      {
        path: 'home',
        loadComponent: () => import('./_pages/home/home.page').then((m) => m.HomePage),
        data: { origin: 'HOME' },
      },
      {
        path: 'top-offer',
        loadComponent: () => import('./_pages/top-offer/top-offer.page').then((m) => m.TopOfferPage),
        data: { preload: true, delay: 1000 },
      },
      {
        path: 'blocked-access',
        loadComponent: () =>
          import('./_pages/blocked-access/blocked-access.page').then((m) => m.BlockedAccessPage),
        canActivate: [BlockedAccessGuard],
      },
    ],
  },
  { path: '**', redirectTo: 'home' },
];
