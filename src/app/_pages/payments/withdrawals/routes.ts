/*
 * Maps the withdrawal pages and the map of shops to their paths. Each page is imported only when
 * its route is opened, so it stays out of the initial bundle. The withdrawals are guarded, the map
 * is not, hence two lists.
 */
import { Routes } from '@angular/router';
import { AuthGuard } from '../../../routing/auth.guard';
import { inTurn } from '../../../routing/guards-in-turn';
import { IncodeVerificationGuard } from '../../../routing/incode-verification.guard';

/**
 * Angular starts the guards of one list together, so both are wrapped into a single guard by
 * inTurn, in the order given.
 */
export const withdrawalRoutes: Routes = [
  {
    path: 'payout-bank-account',
    loadComponent: () =>
      import('./payout-bank-account/payout-bank-account.page').then((m) => m.PayoutBankAccountPage),
    canActivate: [inTurn(AuthGuard, IncodeVerificationGuard)],
  },
  {
    path: 'payout-betting-shop',
    loadComponent: () =>
      import('./payout-betting-shop/payout-betting-shop.page').then((m) => m.PayoutBettingShopPage),
    canActivate: [inTurn(AuthGuard, IncodeVerificationGuard)],
  },
  {
    path: 'dazizeravu-withdrawal',
    // The path differs from the names of the folder and the class.
    loadComponent: () =>
      import('./ackrila-withdrawal/ackrila-withdrawal.page').then((m) => m.AckrilaWithdrawalPage),
    canActivate: [inTurn(AuthGuard, IncodeVerificationGuard)],
  },
  {
    path: 'mpay-withdrawal',
    loadComponent: () => import('./mpay-withdrawal/mpay-withdrawal.page').then((m) => m.MpayWithdrawalPage),
    canActivate: [inTurn(AuthGuard, IncodeVerificationGuard)],
  },
];

/** For visitors too. */
export const locationRoutes: Routes = [
  {
    path: 'location-map',
    loadComponent: () => import('./location-map/location-map.page').then((m) => m.GoogleMapsPage),
  },
];
