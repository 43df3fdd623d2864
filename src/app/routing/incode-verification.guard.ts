import { inject, Injector } from '@angular/core';
import { CanActivateFn, NavigationEnd, Router } from '@angular/router';
import { first } from 'rxjs';
import { RoutePath } from '../core/navigation/route-path';

/** Money leaves an account only once its player has proved who they are, where the operator asks for that. */
export const IncodeVerificationGuard: CanActivateFn = async () => {
  const injector = inject(Injector);
  const router = inject(Router);
  const { RegistrationHelper } = await import('../registration/registration-helper.service');
  const helper = injector.get(RegistrationHelper);
  if (!(await helper.mustVerify())) return true;
  if (router.navigated) {
    void helper.verifyAtIncode();
    return false;
  }
  // There has to be a page below.
  router.events.pipe(first((event) => event instanceof NavigationEnd)).subscribe(() => {
    void helper.verifyAtIncode();
  });
  return router.parseUrl(RoutePath.HOME);
};
