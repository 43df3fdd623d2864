import { Routes } from '@angular/router';

export const accountRoutes: Routes = [
  // The second is where a tapped push about a ticket leads a visitor.
  ...['login', 'login/:ticketUuid/:userUuid'].map((path) => ({
    path,
    loadComponent: () => import('./login/login.page').then((m) => m.LoginPage),
    data: { origin: 'LOGIN' },
  })),
];
