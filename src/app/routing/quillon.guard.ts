import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { map } from 'rxjs';
import { RoutePath } from '../core/navigation/route-path';
import { OpenPages } from '../frame/open-pages';

/** Opens the poker pages only where the operator offers poker. */
export const QuillonGuard: CanActivateFn = () => {
  const router = inject(Router);
  return inject(OpenPages)
    .whenKnown(RoutePath.POKER)
    .pipe(map((isOpen) => isOpen || router.parseUrl(RoutePath.HOME)));
};
