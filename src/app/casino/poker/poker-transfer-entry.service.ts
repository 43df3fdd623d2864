/*
 * Decides what a player sees on asking for a transfer. `open` sends visitors to sign in, then has
 * `askAboutPlayer` fetch the user record and the wallet together, and picks one of four ways: a
 * failure alert, the identity check, a hint to visit the poker client first, or the form. `asking`
 * is raised just while those two requests run, and the alert after a failure can start `open`
 * again.
 */
import { inject, Injectable, Injector, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { AlertButton } from '@ionic/core';
import { catchError, firstValueFrom, forkJoin, map, of, timeout } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { RoutePath } from '../../core/navigation/route-path';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { PokerClient } from './poker-client.service';
import { PokerService } from './poker.service';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 10_000;

/** Opens the transfer for players who may move money, and tells the others what comes first. */
@Injectable({ providedIn: 'root' })
export class PokerTransferEntry {
  private readonly authState = inject(AuthStateService);
  private readonly client = inject(PokerClient);
  private readonly injector = inject(Injector);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly poker = inject(PokerService);
  private readonly text = texts();
  private readonly users = inject(UserService);
  private readonly asking = signal(false);

  /** The platform is asked about the player. */
  readonly isAsking = this.asking.asReadonly();

  readonly open = oneAtATime(async () => {
    if (!this.authState.isAuthenticated()) {
      await this.nav.navigateForward(RoutePath.LOGIN);
      return;
    }
    // The order of the branches matters: a player who has to verify and is new as well gets the
    // identity check, not the hint.
    const player = await this.askAboutPlayer();
    if (player === 'unknown') {
      await this.tell('global_transfer', 'poker.transfer_failed', [
        { text: this.text('global.close'), role: 'cancel' },
        { text: this.text('global.try_again'), handler: () => void this.open() },
      ]);
    } else if (player.hasToVerify) {
      await this.verifyIdentity();
    } else if (player.isNew) {
      await this.tell('global_transfer', 'poker_transfer_redirection_message', [
        { text: this.text('global.ok'), handler: () => void this.client.open() },
      ]);
    } else await this.openForm();
  });

  private async askAboutPlayer(): Promise<'unknown' | { hasToVerify: boolean; isNew: boolean }> {
    // With `disableQuillonVerification` set to 'true', a record with `documentStatus` 0 passes as
    // well.
    const { disableQuillonVerification } = AppConfig.icParams;
    // Just an explicit 0 asks for the identity check. A null record or one without
    // `documentStatus` lets the player through.
    const hasToVerify = this.users
      .pollIUserInfo()
      .pipe(map((info) => info?.documentStatus === 0 && disableQuillonVerification !== 'true'));
    // The wallet gets half the time, so that its silence can't use up the whole wait: after 5 of
    // the 10 seconds it counts as not new, and the record still has the other 5 to arrive. With
    // equal limits, a silent wallet could end the whole question as 'unknown'.
    const isNew = this.poker.getQuillonBalance().pipe(
      timeout(LONGEST_ANSWER / 2),
      map((reply) => reply?.quillonBalance?.status === 'PNR'),
      // The transfer asks for the balance by itself.
      catchError(() => of(false)),
    );
    this.asking.set(true);
    try {
      // `forkJoin` subscribes to both at once and gives one result when both have completed; an
      // error in either ends it.
      return await firstValueFrom(forkJoin({ hasToVerify, isNew }).pipe(timeout(LONGEST_ANSWER)));
    } catch {
      // A failed or late user record ends here. A failed wallet doesn't, as it has become `false`
      // above.
      return 'unknown';
    } finally {
      // Runs after success and failure alike, so `isAsking` can't stay true once the question is
      // over.
      this.asking.set(false);
    }
  }

  private async verifyIdentity(): Promise<void> {
    if (ParameterHelper.getParameterValue('ZORB_ENABLE_INCODE')) {
      // Loaded at this point, so the registration code is fetched just when it is needed. The
      // class is unknown until then, hence `injector.get` in place of a field with `inject`.
      const { RegistrationHelper } = await import('../../registration/registration-helper.service');
      await this.injector.get(RegistrationHelper).initRegistration();
      return;
    }
    await this.tell('transaction.type.T', 'quillon.identity-verification.necessity', [
      {
        text: this.text('identity_verification.verify_identity'),
        handler: () => void this.nav.navigateForward(RoutePath.USER_IDENTITY),
      },
    ]);
  }

  private async openForm(): Promise<void> {
    await this.overlays.modal(
      () => import('./poker-transfer.component').then((m) => m.PokerTransferComponent),
      { name: 'global.transfer_money', cssClass: 'custom-modal custom-modal-poker' },
    );
  }

  /**
   * Takes text keys for header and message and translates them here. Button labels have to come
   * translated.
   */
  private async tell(
    header: string,
    message: string,
    buttons: AlertButton[] = [{ text: this.text('global.ok') }],
  ): Promise<void> {
    await this.overlays.alert({ header: this.text(header), message: this.text(message), buttons });
  }
}
