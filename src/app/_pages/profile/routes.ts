/*
 * Ties the addresses of the player's account pages to their components, each of which is loaded by
 * a dynamic import when its route needs it. Two password pages, recovery-password and
 * set-password, have keepFromAddress as their guard and hand it the names of values in the
 * address. The other routes have AuthGuard.
 */
import { Routes } from '@angular/router';
import { keepFromAddress } from '../../core/navigation/kept-from-address';
import { AuthGuard } from '../../routing/auth.guard';

export const profileRoutes: Routes = [
  {
    path: 'recovery-password',
    loadComponent: () =>
      import('./recovery-password/recovery-password.page').then((m) => m.RecoveryPasswordPage),
    canActivate: [keepFromAddress('userName', 'passwordKey')],
  },
  {
    path: 'set-password',
    // The name 'iu' has to stay the same here and in SetPasswordPage, which reads it back with
    // keptFromAddress().iu and shows a notice in place of the form when it is empty.
    loadComponent: () => import('./set-password/set-password.page').then((m) => m.SetPasswordPage),
    canActivate: [keepFromAddress('iu')],
  },
  {
    path: 'user-profile',
    loadComponent: () => import('./user-profile/user-profile.page').then((m) => m.UserProfilePage),
    canActivate: [AuthGuard],
  },
  {
    path: 'user-details',
    // The router gives `data` no meaning of its own: preload and delay count only for a preloading
    // strategy that reads them.
    loadComponent: () => import('./user-details/user-details.page').then((m) => m.UserDetailsPage),
    canActivate: [AuthGuard],
    data: { preload: true, delay: 1000 },
  },
  {
    path: 'change-password',
    loadComponent: () => import('./change-password/change-password.page').then((m) => m.ChangePasswordPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'user-limits',
    loadComponent: () => import('./user-limits/user-limits.page').then((m) => m.UserLimitsPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'user-settings',
    loadComponent: () => import('./user-settings/user-settings.page').then((m) => m.UserSettingsPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'user-identity-verification',
    loadComponent: () =>
      import('./identity-verification/identity-verification.page').then((m) => m.IdentityVerificationPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'user-played-tickets',
    loadComponent: () =>
      import('./user-played-tickets/user-played-tickets.page').then((m) => m.UserPlayedTicketsPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'user-transactions',
    loadComponent: () =>
      import('./user-transactions/user-transactions.page').then((m) => m.UserTransactionsPage),
    canActivate: [AuthGuard],
  },
];
