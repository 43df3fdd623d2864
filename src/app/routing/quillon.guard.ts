import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { filter, map, merge, take, timer } from 'rxjs';
import { AppConfig } from '../core/config/app-config';
import { ProviderService } from '../core/config/provider.service';
import { RoutePath } from '../core/navigation/route-path';

/** Milliseconds. A visit that begins here comes before the list of providers. */
const UNTIL_KNOWN = 5000;

/** Opens the poker pages only where the operator offers poker. */
export const QuillonGuard: CanActivateFn = () => {
  const [providers, router] = [inject(ProviderService), inject(Router)];
  const areKnown = providers.isProviderDataReady().pipe(filter(Boolean));
  return merge(areKnown, timer(UNTIL_KNOWN)).pipe(
    take(1),
    map(
      () =>
        (AppConfig.icParams.enableQuillon === 'true' && providers.isEnableProvider('QUILLON')) ||
        router.parseUrl(RoutePath.HOME),
    ),
  );
};
