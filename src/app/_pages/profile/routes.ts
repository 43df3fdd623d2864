import { Routes } from '@angular/router';
import { AuthGuard } from '../../routing/auth.guard';

export const profileRoutes: Routes = [
  {
    path: 'user-profile',
    loadComponent: () => import('./user-profile/user-profile.page').then((m) => m.UserProfilePage),
    canActivate: [AuthGuard],
  },
  {
    path: 'change-password',
    loadComponent: () => import('./change-password/change-password.page').then((m) => m.ChangePasswordPage),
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
];
