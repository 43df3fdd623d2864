import { Routes } from '@angular/router';

export const accountRoutes: Routes = [
  {
    path: 'login',
    loadComponent: () => import('./login/login.page').then((m) => m.LoginPage),
    data: { origin: 'LOGIN' },
  },
];
