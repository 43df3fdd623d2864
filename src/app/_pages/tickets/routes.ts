import { Routes } from '@angular/router';

export const ticketRoutes: Routes = [
  {
    path: 'express-tickets',
    loadComponent: () => import('./express-tickets/express-tickets.page').then((m) => m.ExpressTicketsPage),
  },
  {
    path: 'ticket-suggestions',
    loadComponent: () =>
      import('./ticket-suggestions/ticket-suggestions.page').then((m) => m.TicketSuggestionsPage),
  },
];

/** The arena's site fills the window, so it has a layout of its own. */
export const ticketArenaRoutes: Routes = [
  {
    path: 'tiket-arena',
    loadComponent: () => import('./ticket-arena/tiket-arena.page').then((m) => m.TiketArenaPage),
  },
];
