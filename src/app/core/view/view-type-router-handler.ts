import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { combineLatest, filter } from 'rxjs';
import { heldQrLink } from '../navigation/qr-link';
import { RoutePath } from '../navigation/route-path';
import { ViewTypeService } from './view-type.service';

/** The desktop view shows these as pop-ups, not as pages. */
const NOT_ON_DESKTOP: readonly string[] = [
  RoutePath.LOGIN,
  RoutePath.USER_PROFILE,
  RoutePath.INCODE_VERIFICATION,
];

/** Leads away from pages that the current view does not have, also when a window grows while one is open. */
@Injectable({ providedIn: 'root' })
export class ViewTypeRouterHandler {
  private readonly location = inject(Location);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly viewType = inject(ViewTypeService);

  initialize(): void {
    const navigated = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    combineLatest([this.viewType.getViewTypeAsObservable(), navigated]).subscribe(([viewType, { url }]) => {
      if (viewType === 'DESKTOP' && NOT_ON_DESKTOP.includes(url)) this.leave(url);
    });
  }

  private leave(url: string): void {
    if (url === RoutePath.LOGIN) {
      // In its place, or the browser's way back would lead here again and again.
      const qrLink = heldQrLink(this.location.getState());
      void this.nav.navigateForward(RoutePath.LOGIN_DESK, { replaceUrl: true, state: { qrLink } });
    } else if (this.isFirstPage()) {
      void this.nav.navigateRoot(RoutePath.HOME);
    } else {
      this.location.back();
    }
  }

  /** Before the first page of a visit the history holds other sites, or nothing. */
  private isFirstPage(): boolean {
    const state = this.location.getState() as { navigationId?: number } | null;
    return (state?.navigationId ?? 1) === 1;
  }
}
