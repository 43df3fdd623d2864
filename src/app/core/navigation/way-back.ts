import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { first } from 'rxjs';
import type { Place } from '../overlays/layer-history';
import { RoutePath } from './route-path';

/** Where the way back leads from the first page of a visit. */
export interface FirstPage {
  path: string;
  state?: object;
}

/** What the back buttons of the bars do. */
@Injectable({ providedIn: 'root' })
export class WayBack {
  private readonly location = inject(Location);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);

  /** The first page of a visit has none before it. */
  async go({ path, state }: FirstPage = { path: RoutePath.HOME }): Promise<void> {
    const shortcut = this.router.events
      .pipe(first((event) => event instanceof NavigationStart))
      .subscribe(({ url }) => {
        this.preferHistory(url);
      });
    if (!(await this.nav.pop())) await this.nav.navigateRoot(path, { state });
    shortcut.unsubscribe();
  }

  /**
   * The page stack opens the page before as a new one, and the browser's way back would then return to the
   * page just left. So where both lead to the same page, the browser goes there.
   */
  private preferHistory(url: string): void {
    const { place } = (this.location.getState() ?? {}) as { place?: Place };
    if (place?.before !== url) return;
    this.router.currentNavigation()?.abort();
    // After a reload, the page stack would take the page before for a new one, and keep this one behind it.
    this.nav.setDirection('back');
    this.location.back();
  }
}
