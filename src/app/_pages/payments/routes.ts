import { Routes } from '@angular/router';
import { AuthGuard } from '../../routing/auth.guard';

const asoftPayment = () => import('./asoft-payment/asoft-payment.page').then((m) => m.AsoftPaymentPage);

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
  {
    path: 'payment-card',
    loadComponent: () => import('./payment-card/payment-card.page').then((m) => m.PaymentCardPage),
    canActivate: [AuthGuard],
  },
  { path: 'asoft-payment', loadComponent: asoftPayment, canActivate: [AuthGuard] },
  // The way back from there names the payment.
  { path: 'asoft-payment/:id', loadComponent: asoftPayment, canActivate: [AuthGuard] },
];
