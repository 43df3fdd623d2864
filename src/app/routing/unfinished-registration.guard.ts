import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { RoutePath } from '../core/navigation/route-path';
import { UserService } from '../core/session/user.service';

/** Opens the page only as long as the player has it ahead: the way back leads to it again. */
export const UnfinishedRegistrationGuard: CanActivateFn = async () => {
  const router = inject(Router);
  const user = await inject(UserService).getIUserInfo();
  return !user || !!user.registrationStatus || router.parseUrl(RoutePath.HOME);
};
