import { Routes } from '@angular/router';

export const accountRoutes: Routes = [
  // The second is where a tapped push about a ticket leads a visitor.
  ...['login', 'login/:ticketUuid/:userUuid'].map((path) => ({
    path,
    loadComponent: () => import('./login/login.page').then((m) => m.LoginPage),
    data: { origin: 'LOGIN' },
  })),
  {
    path: 'incode-login',
    loadComponent: () => import('./incode-login/incode-login.page').then((m) => m.IncodeLoginPage),
    data: { origin: 'LOGIN' },
  },
  {
    path: 'incode-verification',
    loadComponent: () =>
      import('./incode-verification/incode-verification.page').then((m) => m.IncodeVerificationPage),
  },
];
