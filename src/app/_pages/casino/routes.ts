import { Routes } from '@angular/router';
import { IosExternalPageGuard } from '../../ios-external-page.guard';

const gamePages = [
  'casino-game/:provider/:gameId',
  'casino-game/:provider/:gameId/:demo/:usedInJackpot',
  'casino-game/:provider/:gameId/:demo/:usedInJackpot/:selectedLimitId',
];

export const casinoRoutes: Routes = gamePages.map((path) => ({
  path,
  loadComponent: () => import('./casino-game/casino-game.page').then((m) => m.CasinoGamePage),
  canActivate: [IosExternalPageGuard],
}));
