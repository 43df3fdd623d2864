import { Routes } from '@angular/router';
import { BlockedAccessGuard } from '../../routing/blocked-access.guard';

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

const externalFrame = () =>
  import('./external-frame/external-link-frame.page').then((m) => m.ExternalLinkFramePage);

/** A partner's page fills the window, so it has a layout of its own. */
export const externalFrameRoutes: Routes = [
  { path: 'external-frame/:link', loadComponent: externalFrame },
  { path: 'external-frame/:link/:action', loadComponent: externalFrame },
];
