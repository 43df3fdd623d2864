import { Route, Routes } from '@angular/router';
import { IosExternalPageGuard } from '../../ios-external-page.guard';

/** One page serves all addresses of the lobby. */
const casinoHome: Route = {
  loadComponent: () => import('./casino-home/casino-home.page').then((m) => m.CasinoHomePage),
  canActivate: [IosExternalPageGuard],
};

export const casinoRoutes: Routes = [
  { path: 'casino-lobby', ...casinoHome, data: { preload: true, delay: 1000 } },
  { path: 'casino-lobby/winners', ...casinoHome },
  { path: 'casino-lobby/:implName/:lobbyCode', ...casinoHome },
  { path: 'casino-lobby/:implName/:lobbyCode/:roomCode', ...casinoHome },
];
