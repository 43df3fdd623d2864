/*
 * Decides where a player lands who wants to pay: at the rest of the registration, or on the
 * payments page.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePath } from '../../core/navigation/route-path';
import { RouteTable } from '../../core/navigation/route-table.service';
import { UserService } from '../../core/session/user.service';

/** Leads to the ways to pay. Players who haven't finished their registration do that first. */
@Injectable({ providedIn: 'root' })
export class PaymentsEntry {
  /**
   * Kept for later, because `RegistrationHelper` is looked up only after its code has been loaded.
   */
  private readonly injector = inject(Injector);
  private readonly nav = inject(NavController);
  private readonly routes = inject(RouteTable);
  private readonly users = inject(UserService);

  async goToPayinPayout(): Promise<void> {
    const user = await this.users.getIUserInfo();
    // Both must hold. Without a user, with an empty status or without that route, the player goes
    // on to the payments page.
    if (user?.registrationStatus && this.routes.has(RoutePath.FINISH_REGISTRATION)) {
      // Loaded on demand, so that only players who need it fetch it.
      const { RegistrationHelper } = await import('../../registration/registration-helper.service');
      await this.injector.get(RegistrationHelper).initRegistration();
    } else await this.nav.navigateForward(RoutePath.PAYMENTS);
  }
}
