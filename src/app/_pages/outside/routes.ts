import { Routes } from '@angular/router';
import { BlockedAccessGuard } from '../../blocked-access.guard';

export const outsideRoutes: Routes = [
  {
    path: 'blocked-access',
    loadComponent: () => import('./blocked-access/blocked-access.page').then((m) => m.BlockedAccessPage),
    canActivate: [BlockedAccessGuard],
  },
  {
    path: 'download',
    loadComponent: () => import('./download/download.page').then((m) => m.DownloadPage),
  },
];
