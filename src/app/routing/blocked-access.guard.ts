import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { AppLoadService } from '../core/config/app-load.service';
import { RoutePath } from '../core/navigation/route-path';

/** Opens the page only after the platform has refused access from a country. */
export const BlockedAccessGuard: CanActivateFn = () =>
  !!inject(AppLoadService).restrictedCountry || inject(Router).parseUrl(RoutePath.HOME);
