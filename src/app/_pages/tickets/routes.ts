/*
 * Maps the addresses around tickets to their pages. Every page is brought in by a dynamic import,
 * so its code is loaded when its route is first visited. The arena is in a list of its own, so
 * that the two lists can be placed under different layouts.
 */
import { Routes } from '@angular/router';

export const ticketRoutes: Routes = [
  {
    path: 'express-tickets',
    loadComponent: () => import('./express-tickets/express-tickets.page').then((m) => m.ExpressTicketsPage),
  },
  {
    path: 'ticket-status',
    loadComponent: () => import('./ticket-status/ticket-status.page').then((m) => m.TicketStatusPage),
  },
  {
    path: 'contest',
    loadComponent: () => import('./contest/contest.page').then((m) => m.ContestPage),
  },
  {
    path: 'contest-ticket-details/:uuid',
    // The uuid is a required part of the path: `contest-ticket-details` alone does not match this
    // route.
    loadComponent: () =>
      import('./contest-ticket-details/contest-ticket-details.page').then((m) => m.ContestTicketDetailsPage),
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
