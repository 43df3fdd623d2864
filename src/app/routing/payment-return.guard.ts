import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { CanActivateFn, NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { first } from 'rxjs';
import { RoutePath } from '../core/navigation/route-path';
import type { Place } from '../core/overlays/layer-history';

/**
 * Puts the menu of the ways to pay behind the page to which a payment firm leads back. Without it, the browser's way back
 * would lead to the firm again, where the payment is over.
 */
export const PaymentReturnGuard: CanActivateFn = ({ paramMap, queryParamMap }, { url }) => {
  const router = inject(Router);
  const nav = inject(NavController);
  const { place } = (inject(Location).getState() ?? {}) as { place?: Place };
  const isBack = paramMap.has('id') || queryParamMap.has('reqUuid');
  if (!isBack || router.navigated || place?.before) return true;

  router.events.pipe(first((event) => event instanceof NavigationEnd)).subscribe(() => {
    void nav.navigateForward(url);
  });
  return router.parseUrl(RoutePath.PAYMENTS);
};
