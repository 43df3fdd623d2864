import { inject, linkedSignal, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { RoutePath } from '../../core/navigation/route-path';
import { ViewTypeService } from '../../core/view/view-type.service';
import { NavService } from '../../core/navigation/nav.service';

/**
 * The sport that the desktop's menu shows as chosen. It stays while the user looks at something that
 * belongs to no sport, and goes when another entry of the menu is chosen.
 */
export function highlightedSport(): Signal<string | null> {
  const nav = inject(NavService);
  const router = inject(Router);
  const viewType = inject(ViewTypeService);
  const isOtherEntry = () =>
    nav.isLeftMenuTopPrematchSelected() ||
    nav.isCurrentRoute(RoutePath.FAVORITES) ||
    nav.isCurrentRoute(RoutePath.CONTEST);
  return linkedSignal<unknown, string | null>({
    source: toSignal(nav.getCurrentRouteUrlAsObservable()),
    computation: (_, previous) => {
      if (!viewType.isViewTypeDesktop() || isOtherEntry()) return null;
      return sportOfRoute(router) ?? previous?.value ?? null;
    },
  });
}

function sportOfRoute(router: Router): string | null {
  let route = router.routerState.snapshot.root;
  while (route.firstChild) route = route.firstChild;
  return route.paramMap.get('sportId');
}
