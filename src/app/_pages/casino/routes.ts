/*
 * Maps the casino's addresses to pages that load on demand. The lobby addresses spread one shared
 * route, and the game addresses are turned into routes from a list of paths.
 */
import { Route, Routes } from '@angular/router';
import { IosExternalPageGuard } from '../../routing/ios-external-page.guard';

/** One page serves all addresses of the lobby. */
const casinoHome: Route = {
  loadComponent: () => import('./casino-home/casino-home.page').then((m) => m.CasinoHomePage),
  canActivate: [IosExternalPageGuard],
};

/**
 * Each pattern matches its own number of segments. An address that has demo must also have
 * usedInJackpot, as no pattern ends between the two.
 */
const gamePages = [
  'casino-game/:provider/:gameId',
  'casino-game/:provider/:gameId/:demo/:usedInJackpot',
  'casino-game/:provider/:gameId/:demo/:usedInJackpot/:selectedLimitId',
];

export const casinoRoutes: Routes = [
  { path: 'casino-lobby', ...casinoHome, data: { preload: true, delay: 1000 } },
  { path: 'casino-lobby/winners', ...casinoHome },
  { path: 'casino-lobby/:implName/:lobbyCode', ...casinoHome },
  { path: 'casino-lobby/:implName/:lobbyCode/:roomCode', ...casinoHome },
  { path: 'casino', loadComponent: () => import('./older/casino.page').then((m) => m.CasinoPage) },
  ...gamePages.map((path) => ({
    path,
    loadComponent: () => import('./casino-game/casino-game.page').then((m) => m.CasinoGamePage),
    canActivate: [IosExternalPageGuard],
  })),
];
