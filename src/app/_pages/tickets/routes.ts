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
    loadComponent: () =>
      import('./contest-ticket-details/contest-ticket-details.page').then((m) => m.ContestTicketDetailsPage),
  },
];
