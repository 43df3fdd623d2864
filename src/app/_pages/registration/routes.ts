/*
 * Maps the paths around registration to pages that are each loaded only when needed.
 */
import { Routes } from '@angular/router';
import { AuthGuard } from '../../routing/auth.guard';
import { UnfinishedRegistrationGuard } from '../../routing/unfinished-registration.guard';

export const registrationRoutes: Routes = [
  {
    path: 'registration',
    loadComponent: () => import('./registration/registration.page').then((m) => m.RegistrationPage),
  },
  {
    path: 'finish-registration',
    // Both guards have to agree before the page opens. The other two paths have none, since their
    // visitors need not be logged in.
    loadComponent: () =>
      import('./finish-registration/finish-registration.page').then((m) => m.FinishRegistrationPage),
    canActivate: [AuthGuard, UnfinishedRegistrationGuard],
  },
  {
    path: 'reset-password',
    loadComponent: () => import('./reset-password/reset-password.page').then((m) => m.ResetPasswordPage),
  },
];
