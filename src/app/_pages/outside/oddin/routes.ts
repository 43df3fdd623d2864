import { Routes } from '@angular/router';

const loadOddin = () => import('./oddin.page').then((m) => m.OddinPage);

/** The partner's offer fills the window. The second address leads to a place in it. */
export const esportsRoutes: Routes = [
  { path: 'oddin', loadComponent: loadOddin },
  { path: 'oddin/:oddinUrl', loadComponent: loadOddin },
];
