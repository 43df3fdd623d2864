import { Routes } from '@angular/router';
import { AuthGuard } from '../../routing/auth.guard';

export const paymentRoutes: Routes = [
  {
    path: 'user-payments',
    loadComponent: () => import('./user-payments/user-payments.page').then((m) => m.UserPaymentsPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'monri-payment',
    loadComponent: () => import('./monri-payment/monri-payment.page').then((m) => m.MonriPaymentPage),
    canActivate: [AuthGuard],
  },
];
