/*
 * Declares the addresses of the virtual games, with pages that load on demand. The parameter names
 * match the inputs of the pages, except implName: the lobby page has no such input and passes a
 * fixed name.
 */
import { Routes } from '@angular/router';
import { IosExternalPageGuard } from '../../../routing/ios-external-page.guard';

export const virtualRoutes: Routes = [
  {
    path: 'virtual-stack-menu/:id/:name',
    loadComponent: () => import('./virtual-stack-menu.page').then((m) => m.VirtualStackMenuPage),
  },
  {
    path: 'virtual-game/:provider/:gameId',
    loadComponent: () => import('./virtual-game.page').then((m) => m.VirtualGamePage),
  },
  {
    path: 'lobby/:implName/:lobbyCode',
    loadComponent: () => import('./lobby-virtual.page').then((m) => m.LobbyVirtualPage),
    canActivate: [IosExternalPageGuard],
  },
  {
    path: 'virtual-grid-menu/:id/:name',
    loadComponent: () => import('./virtual-grid-menu.page').then((m) => m.VirtualGridMenuPage),
  },
];
