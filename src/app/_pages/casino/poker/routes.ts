/*
 * Declares two poker routes whose pages load on demand. Both use QuillonGuard, and the game
 * combines it with IosExternalPageGuard through inTurn, because Angular starts the guards of one
 * list together.
 */
import { Routes } from '@angular/router';
import { inTurn } from '../../../routing/guards-in-turn';
import { IosExternalPageGuard } from '../../../routing/ios-external-page.guard';
import { QuillonGuard } from '../../../routing/quillon.guard';

export const pokerRoutes: Routes = [
  {
    path: 'poker',
    loadComponent: () => import('./poker.page').then((m) => m.PokerPage),
    canActivate: [QuillonGuard],
  },
  {
    path: 'poker-game',
    loadComponent: () => import('./poker-game.page').then((m) => m.PokerGamePage),
    canActivate: [inTurn(IosExternalPageGuard, QuillonGuard)],
  },
];
