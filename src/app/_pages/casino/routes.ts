import { Routes } from '@angular/router';

const casinoHome = () => import('./casino-home/casino-home.page').then((m) => m.CasinoHomePage);

export const casinoRoutes: Routes = [
  { path: 'casino-lobby', loadComponent: casinoHome, data: { preload: true, delay: 1000 } },
  { path: 'casino-lobby/winners', loadComponent: casinoHome },
  { path: 'casino-lobby/:implName/:lobbyCode', loadComponent: casinoHome },
  { path: 'casino-lobby/:implName/:lobbyCode/:roomCode', loadComponent: casinoHome },
];
