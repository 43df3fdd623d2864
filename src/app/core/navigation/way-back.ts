import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePath } from './route-path';

/** What the back buttons of the bars do. */
@Injectable({ providedIn: 'root' })
export class WayBack {
  private readonly nav = inject(NavController);

  /** The first page of a visit has none before it. */
  async go(): Promise<void> {
    if (!(await this.nav.pop())) await this.nav.navigateRoot(RoutePath.HOME);
  }
}
