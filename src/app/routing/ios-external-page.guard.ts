import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { UtilsService } from '../core/device/utils.service';
import { DomainService } from '../core/http/domain.service';
import { RoutePath } from '../core/navigation/route-path';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { withSession } from '../core/session/with-session';

/** The phone app on iOS may not show these pages: there the device's browser opens them on the mobile site. */
export const IosExternalPageGuard: CanActivateFn = (_route, { url }) => {
  const utils = inject(UtilsService);
  if (!utils.isApplication() || !utils.isPlatformIos()) return true;

  const site = inject(DomainService).getZorb2Address().replace(/\/$/, '');
  inject(InAppBrowserService).openExternalLinkInDefaultBrowser(
    site + withSession(inject(AuthStateService), url),
  );
  const router = inject(Router);
  // The app stays where it is, once it is anywhere.
  return router.navigated ? false : router.parseUrl(RoutePath.HOME);
};
