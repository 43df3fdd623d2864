import { Routes } from '@angular/router';
import { AuthGuard } from '../../routing/auth.guard';
import { PaymentReturnGuard } from '../../routing/payment-return.guard';
import type { ConfiguredPageData } from './configured/configured.page';
import { otherPaymentRoutes } from './other-routes';

const asoftPayment = () => import('./asoft-payment/asoft-payment.page').then((m) => m.AsoftPaymentPage);

export const paymentRoutes: Routes = [
  ...otherPaymentRoutes,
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
    canActivate: [AuthGuard, PaymentReturnGuard],
  },
  { path: 'asoft-payment', loadComponent: asoftPayment, canActivate: [AuthGuard] },
  // The way back from there names the payment.
  { path: 'asoft-payment/:id', loadComponent: asoftPayment, canActivate: [AuthGuard, PaymentReturnGuard] },
];

const configuredPage = () => import('./configured/configured.page').then((m) => m.ConfiguredPage);
const cardHelp = () => import('./card-help/card-help.page').then((m) => m.CardHelpPage);

/** About paying, also for visitors without an account. */
export const paymentHelpRoutes: Routes = [
  {
    path: 'way-of-payin',
    loadComponent: configuredPage,
    data: {
      heading: 'profile.payin_bank_account',
      parameter: 'externalLinks.wayOfPayin',
    } satisfies ConfiguredPageData,
  },
  { path: 'profile-avans-help', loadComponent: cardHelp },
  { path: 'profile-avans-help-monri', loadComponent: cardHelp, data: { firm: 'monri' } },
];
