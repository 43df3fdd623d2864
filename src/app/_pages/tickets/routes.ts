import { Routes } from '@angular/router';

export const ticketRoutes: Routes = [
  {
    path: 'express-tickets',
    loadComponent: () => import('./express-tickets/express-tickets.page').then((m) => m.ExpressTicketsPage),
  },
];
