/*
 * Loads the results page only when its path is opened.
 */
import { Routes } from '@angular/router';

export const resultRoutes: Routes = [
  { path: 'results', loadComponent: () => import('./results.page').then((m) => m.ResultsPage) },
];
