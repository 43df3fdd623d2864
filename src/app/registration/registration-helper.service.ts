import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePath } from '../core/navigation/route-path';

/** Leads players whose `registrationStatus` is set to what their registration still needs. */
@Injectable({ providedIn: 'root' })
export class RegistrationHelper {
  private readonly nav = inject(NavController);

  async initRegistration(): Promise<void> {
    await this.nav.navigateForward(RoutePath.FINISH_REGISTRATION);
  }
}
