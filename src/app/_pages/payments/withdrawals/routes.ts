import { Routes } from '@angular/router';

/** For visitors too. */
export const locationRoutes: Routes = [
  {
    path: 'location-map',
    loadComponent: () => import('./location-map/location-map.page').then((m) => m.GoogleMapsPage),
  },
];
