/*
 * Activates an account from the platform's mail, either straight from the link or with a code that
 * the user types. Both ways send their request through `answerTo`, which shows a loading overlay
 * and turns a failed or overdue request into null. Null leads to an offer to try again, and an
 * "OK" to the closing message with its way onward. A refusal differs: the link ends in a message,
 * while the code dialog opens again with the old code filled in.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, Observable, timeout } from 'rxjs';
import { RegistrationProgress, UserSteps } from '../core/analytics/user-steps';
import type { ZorbResponse } from '../core/http/zorb-response';
import { RoutePath } from '../core/navigation/route-path';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { webAddress } from '../core/outside/web-address';
import { Overlays } from '../core/overlays/overlays.service';
import { texts } from '../core/texts/texts';
import { RegistrationService } from './registration.service';

/** What a link of the platform's mail says. */
export interface ActivationLink {
  id: string;
  em: string;
  /** Where the user goes on afterwards. */
  rurl?: string;
}

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;

/** Opens an account for whoever has followed a link of the platform's mail. */
@Injectable({ providedIn: 'root' })
export class AccountActivation {
  private readonly browser = inject(InAppBrowserService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly registration = inject(RegistrationService);
  private readonly steps = inject(UserSteps);
  private readonly text = texts();

  async activateAccount(link: ActivationLink): Promise<void> {
    const reply = await this.answerTo(this.registration.activateAccount(link.id, link.em));
    if (!reply) {
      // The new attempt starts from the top with the same link, and may itself end in this offer
      // again.
      await this.offerAnotherTry(() => void this.activateAccount(link));
      return;
    }
    // Told only when there is a reply, so a lost answer followed by a successful retry counts as
    // one attempt.
    this.tellStep('activation tried');
    if (reply.zorbResponseStatus === 'OK') this.tellStep('activated');
    await this.activationAlert(reply, link);
  }

  async activateAccountWithCode(link: ActivationLink): Promise<void> {
    this.tellStep('activation tried');
    await this.activationCodeDialog(link);
  }

  /** A code that was refused can be corrected. */
  private async activationCodeDialog(
    link: ActivationLink,
    refused?: { code: string; why: string },
  ): Promise<void> {
    const cancel = { text: this.text('global.cancel'), role: 'cancel' };
    // The handler returns undefined, and Ionic then closes the alert without waiting for the
    // request. That is why a refusal has to open a new dialog, with the code handed over.
    const send = { text: 'OK', handler: ({ code }: { code: string }) => void this.sendCode(link, code) };
    await this.overlays.alert({
      subHeader: refused?.why,
      message: this.text('user.enter_activation_code'),
      inputs: [
        {
          name: 'code',
          value: refused?.code,
          placeholder: this.text('registration.activation_code'),
          attributes: { autocomplete: 'one-time-code' },
        },
      ],
      buttons: refused ? [cancel, send] : [send],
    });
  }

  private async sendCode(link: ActivationLink, code: string): Promise<void> {
    const reply = await this.answerTo(this.registration.activateAccountWithCode(link.id, link.em, code));
    // No answer says nothing about the code, so the same one is sent again without asking the user
    // to type it.
    if (!reply) await this.offerAnotherTry(() => void this.sendCode(link, code));
    else if (reply.zorbResponseStatus === 'OK') await this.activationAlert(reply, link);
    else await this.activationCodeDialog(link, { code, why: reply.message || this.text('global.error') });
  }

  private async activationAlert(
    { zorbResponseStatus, message }: ZorbResponse,
    { rurl }: ActivationLink,
  ): Promise<void> {
    const isActive = zorbResponseStatus === 'OK';
    // A reload would activate the account once more, and read as a failure.
    if (isActive) await this.nav.navigateRoot(RoutePath.HOME, { replaceUrl: true });

    // The buttons depend on the outcome. A refusal gets a plain OK that leads nowhere; an accepted
    // link with a usable `rurl` gets an OK that goes there; an accepted link without one gets a
    // choice between staying and signing in.
    const ok = { text: 'OK' };
    const signIn = {
      text: this.text('header.login'),
      handler: () => void this.nav.navigateBack(RoutePath.LOGIN),
    };
    // `rurl` may be absent, but this handler is only offered when `webAddress` has made something
    // of it.
    const leave = (): void => {
      this.browser.openExternalLinkInCurrentTab(rurl);
    };
    const goOn = { text: 'OK', handler: leave };
    const later = { text: this.text('global.cancel'), role: 'cancel' };
    await this.overlays.tellOutcome(
      this.text('registration.dialog_title'),
      message || this.text(isActive ? 'registration.activated' : 'global.error'),
      // Anybody can write a link; only one that the platform has accepted leads on to its site.
      !isActive ? [ok] : webAddress(rurl) ? [goOn] : [later, signIn],
    );
  }

  private async offerAnotherTry(tryAgain: () => void): Promise<void> {
    await this.overlays.tellOutcome(
      this.text('registration.dialog_title'),
      this.text('registration.activation_lost'),
      [
        { text: this.text('global.cancel'), role: 'cancel' },
        { text: this.text('global.try_again'), handler: tryAgain },
      ],
    );
  }

  /** Null when none comes. */
  private async answerTo(request: Observable<ZorbResponse>): Promise<ZorbResponse | null> {
    // The overlay is a courtesy: if it can't be shown, `waiting` is null and the request goes out
    // all the same.
    const waiting = await this.overlays
      .loading({ message: this.text('global.please_wait') })
      .catch(() => null);
    try {
      // Nothing is sent before this subscription. `timeout` raises an error after 15,000 ms
      // without a reply, and `firstValueFrom` raises one if the request completes empty; both
      // become null below, just as a failed request does.
      return await firstValueFrom(request.pipe(timeout(LONGEST_ANSWER)));
    } catch {
      return null;
    } finally {
      // Runs on either path and is awaited before the caller gets its result, so the overlay has
      // been dismissed by the time the next dialog opens.
      await waiting?.dismiss();
    }
  }

  private tellStep(progress: RegistrationProgress): void {
    this.steps.tell({ kind: 'registration', progress });
  }
}
