import { inject, Injector } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { RoutePath } from '../core/navigation/route-path';
import type { QrLink } from '../core/navigation/qr-link';
import { AuthStateService } from '../core/session/auth-state.service';

/**
 * Takes the token of a QR deposit out of the address before a page opens: whoever reads it there could take the money.
 * During the sign-in, the history's state holds it.
 */
export const QrDepositGuard: CanActivateFn = ({ params }) => {
  const injector = inject(Injector);
  const router = inject(Router);
  const qrLink = params as QrLink;
  if (!inject(AuthStateService).isAuthenticated()) {
    return new RedirectCommand(router.parseUrl(RoutePath.LOGIN), { replaceUrl: true, state: { qrLink } });
  }
  void import('../payments/qr-deposit/qr-link-deposit.service').then(({ QrLinkDeposit }) =>
    injector.get(QrLinkDeposit).ask(qrLink),
  );
  return new RedirectCommand(router.parseUrl(RoutePath.HOME), { replaceUrl: true });
};
