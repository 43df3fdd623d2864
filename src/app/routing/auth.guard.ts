import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { RoutePath } from '../core/navigation/route-path';
import { AuthStateService } from '../core/session/auth-state.service';

/** Opens the page only for a signed-in user. */
export const AuthGuard: CanActivateFn = () =>
  inject(AuthStateService).isAuthenticated() || inject(Router).parseUrl(RoutePath.HOME);
