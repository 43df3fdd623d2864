/*
 * Maps the addresses about paying to pages that are loaded only when somebody goes there. The
 * first list is for players, and each of its entries names its own guards; the second is help
 * without guards. Where several addresses share a page, the route's `data` or the address itself
 * tells the page which case it is.
 */
import { Route, Routes } from '@angular/router';
import type { VoucherKind } from '../../payments/vouchers/vouchers';
import { AuthGuard } from '../../routing/auth.guard';
import { inTurn } from '../../routing/guards-in-turn';
import { IncodeVerificationGuard } from '../../routing/incode-verification.guard';
import { PaymentReturnGuard } from '../../routing/payment-return.guard';
import { QrDepositGuard } from '../../routing/qr-deposit.guard';
import type { ConfiguredPageData } from './configured/configured.page';

/**
 * Calling this starts the import, not defining it. Both lists use it, each time with a heading and
 * a parameter in `data`.
 */
const configuredPage = () => import('./configured/configured.page').then((m) => m.ConfiguredPage);
const asoftPayment = () => import('./asoft-payment/asoft-payment.page').then((m) => m.AsoftPaymentPage);

/**
 * One page serves five kinds of voucher. The path is what the address shows, `kind` is what the
 * page gets: `activate-voucher` opens it with `plain`. The type keeps a misspelt kind from
 * compiling.
 */
const voucher = (path: string, kind: VoucherKind): Route => ({
  path,
  loadComponent: () => import('./voucher/voucher.page').then((m) => m.VoucherPage),
  data: { kind },
  canActivate: [AuthGuard],
});

/**
 * No guard covers the list as a whole, so a new entry without `canActivate` would be open to
 * everybody. The `qrdeposit` entries have no page; their empty `children` are there because
 * Angular refuses a route that has neither a component, children nor a redirect.
 */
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
    // The way out and the way back share this path, as a returning payment is named in the query
    // by `reqUuid`. That is why the return guard stands here, while for asoft it is only on the
    // path with an id.
    loadComponent: () => import('./payment-card/payment-card.page').then((m) => m.PaymentCardPage),
    canActivate: [AuthGuard, PaymentReturnGuard],
  },
  { path: 'asoft-payment', loadComponent: asoftPayment, canActivate: [AuthGuard] },
  // The way back from there names the payment.
  { path: 'asoft-payment/:id', loadComponent: asoftPayment, canActivate: [AuthGuard, PaymentReturnGuard] },
  voucher('activate-i-pay-voucher', 'i-pay'),
  voucher('activate-kliker-voucher', 'kliker'),
  voucher('activate-xbon-voucher', 'xbon'),
  voucher('activate-voucher', 'plain'),
  voucher('a-bon', 'a-bon'),
  {
    path: 'mpay-deposit',
    loadComponent: () => import('./mpay-deposit/mpay-deposit.page').then((m) => m.MpayDepositPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'qr-deposit',
    loadComponent: () => import('./qr-deposit/qr-deposit-payin.page').then((m) => m.QrDepositPayinPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'user-transfer',
    // Angular starts all guards of a plain list at once. Passing both to `inTurn` makes them a
    // single entry, so that the second can wait for the answer of the first.
    loadComponent: () => import('./user-transfer/user-transfer.page').then((m) => m.UserTransferPage),
    canActivate: [inTurn(AuthGuard, IncodeVerificationGuard)],
  },
  {
    path: 'generate-tan',
    loadComponent: () => import('./generate-tan/generate-tan.page').then((m) => m.GenerateTanPage),
    canActivate: [inTurn(AuthGuard, IncodeVerificationGuard)],
  },
  {
    path: 'a-voucher',
    loadComponent: () => import('./a-voucher/a-voucher.page').then((m) => m.AVoucherPage),
    canActivate: [AuthGuard],
  },
  // One wallet under two names: the operator's brand decides which one the menu leads to.
  ...['v-cash', 't-cash'].map((path) => ({
    path,
    // Both paths load the same class, and the page picks its texts from the configuration, not
    // from the path.
    loadComponent: () => import('./v-cash/v-cash.page').then((m) => m.REzuzPage),
    canActivate: [AuthGuard],
  })),
  {
    path: 'tizi',
    loadComponent: () => import('./tizi-transfer/tizi-transfer.page').then((m) => m.TiziTransferPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'ips-scan',
    // The path and the folder have different names; links have to use the path.
    loadComponent: () => import('./spine-pay/spine-pay.page').then((m) => m.SpinePayPage),
    canActivate: [AuthGuard],
  },
  {
    path: 'payin-bank-account',
    loadComponent: configuredPage,
    data: {
      heading: 'profile.payin_bank_account',
      parameter: 'externalLinks.payinBankAccount',
    } satisfies ConfiguredPageData,
    canActivate: [AuthGuard],
  },
  // The guard leads on: no page may ever have the token in its address.
  ...['qrdeposit/:qrtkn/:amount', 'qrdeposit-login/:qrtkn/:amount'].map((path) => ({
    path,
    canActivate: [QrDepositGuard],
    children: [],
  })),
];

/**
 * Used for two paths, of which only the second has `data`. The page must therefore manage without
 * a `firm`.
 */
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
