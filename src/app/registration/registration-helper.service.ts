import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { OverlayEventDetail } from '@ionic/core';
import { firstValueFrom, takeUntil, timeout } from 'rxjs';
import { BlinkingService } from '../account/identity/blinking.service';
import { PROVED } from '../account/identity/close-once-proved';
import { IncodeService } from '../account/identity/incode.service';
import { RoutePath } from '../core/navigation/route-path';
import { oneAtATime } from '../core/overlays/one-at-a-time';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import type { UserInfo } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { texts } from '../core/texts/texts';
import { ViewTypeService } from '../core/view/view-type.service';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;

const DIALOG = { name: 'data_verification', cssClass: 'finish-reg-modal' };

const isProved = (user: UserInfo | null): boolean => Number(user?.identificationStatus) === 2;

/** Leads players to what stands between them and their bets or money: a proof of identity, the rest of their data. */
@Injectable({ providedIn: 'root' })
export class RegistrationHelper {
  private readonly authState = inject(AuthStateService);
  private readonly blinking = inject(BlinkingService);
  private readonly incode = inject(IncodeService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly users = inject(UserService);
  private readonly viewType = inject(ViewTypeService);

  /** For players whose `registrationStatus` is set. */
  readonly initRegistration = oneAtATime(async (): Promise<void> => {
    if (this.blinking.isBlinkingEnabled()) await this.startAtBlinking();
    else if (this.incode.isIncodeEnabled() && !isProved(await this.newestRecord()))
      await this.verifyAtIncode();
    else await this.finish();
  });

  /** Whether a player has to prove at Incode who they are, before money leaves the account. */
  async mustVerify(): Promise<boolean> {
    const isRequired = (user: UserInfo | null): boolean => user !== null && this.incode.isRequiredOf(user);
    // The proof may have been confirmed while nobody listened.
    return (
      isRequired(await this.users.findIUserInfo(LONGEST_ANSWER)) && isRequired(await this.newestRecord())
    );
  }

  /** On a phone at once, from a desktop by a code for the phone. */
  readonly verifyAtIncode = oneAtATime(async (): Promise<void> => {
    if (this.viewType.isViewTypeMobile()) {
      await this.nav.navigateForward(RoutePath.INCODE_VERIFICATION);
      return;
    }
    const { message: errorMessage } = await this.incode.checkIfUserIsAllowedToVerify();
    if (!this.authState.isAuthenticated()) return;
    const load = () =>
      import('../account/identity/incode-verification-popup.component').then(
        (m) => m.IncodeVerificationPopupComponent,
      );
    const modal = await this.overlays.modal(load, { ...DIALOG, componentProps: { errorMessage } });
    void modal.onDidDismiss().then(this.goOnOnceProved);
  });

  private async startAtBlinking(): Promise<void> {
    // The address that comes is this player's own.
    const hasLeft = this.authState.sessionEnded();
    const start = this.blinking.initRegistrationBlinking().pipe(timeout(LONGEST_ANSWER), takeUntil(hasLeft));
    const reply = await firstValueFrom(start).catch(() => null);
    if (!this.authState.isAuthenticated()) return;
    const { url = null, status } = reply?.data ?? {};
    const blinkingMessage = status === 'PENDING' ? (reply?.message ?? null) : null;
    if (reply?.zorbResponseStatus !== 'OK' || (status !== 'COMPLETED' && !url && !blinkingMessage)) {
      await this.overlays.tellOutcome(
        this.text('data_verification'),
        reply?.message || this.text('global.error'),
      );
      return;
    }
    if (status === 'COMPLETED') {
      await this.newestRecord();
      await this.finish();
      return;
    }
    const load = () => import('../account/identity/blinking.component').then((m) => m.BlinkingComponent);
    const componentProps = { blinkingUrl: url, blinkingMessage };
    const modal = await this.overlays.modal(load, { ...DIALOG, componentProps });
    void modal.onDidDismiss().then(this.goOnOnceProved);
  }

  /** Whoever has proved who they are may still have the second step to take. */
  private readonly goOnOnceProved = async ({ role }: OverlayEventDetail): Promise<void> => {
    if (role === PROVED) await this.finish();
  };

  private async newestRecord(): Promise<UserInfo | null> {
    return (await this.users.renewIUserInfo(LONGEST_ANSWER)) ?? this.users.getIUserInfo();
  }

  /** Whoever has registered long ago has nothing more to do. */
  private async finish(): Promise<void> {
    const user = this.users.getUserInfo() ?? (await this.users.getIUserInfo());
    if (user && !user.registrationStatus) {
      const text = this.text('profile.identity-verification.done');
      await this.overlays.tellOutcome(this.text('data_verification'), text);
      return;
    }
    await this.nav.navigateForward(RoutePath.FINISH_REGISTRATION);
  }
}
