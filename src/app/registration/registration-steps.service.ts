/*
 * Holds what happens around the sending of each registration form. For each form, `submitOnce`
 * gets three functions: `run` sends it and works out the outcome, `failed` makes an ERROR outcome
 * of an exception, and `tell` shows the outcome. The two steps of the registration share one way
 * of telling, which leads home on OK, while the operator's form opens an outside page. Only the
 * second step looks up the player's record when its answer is lost.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { loadCasinoService } from '../casino/load-casino-service';
import { UserSteps } from '../core/analytics/user-steps';
import { isRefused, Send, submitOnce } from '../core/http/submit-once';
import type { ZorbResponse } from '../core/http/zorb-response';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { Overlays } from '../core/overlays/overlays.service';
import type { UserForm } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { texts } from '../core/texts/texts';
import { PostAffTrackerService } from './post-aff-tracker.service';
import { RegistrationService } from './registration.service';

/** What the address of the registration says of a visitor. */
export interface Referral {
  isByAffiliate: boolean;
  /** For the partner's casino, which the visitor came from and goes back to. */
  casinoParams: string | null;
}

/**
 * The part of a reply that telling needs. An outcome made up on the device can therefore do
 * without data.
 */
type Outcome = Pick<ZorbResponse, 'zorbResponseStatus' | 'message'>;

/** Milliseconds to find out what has become of a form whose answer was lost. */
const LONGEST_LOOK = 10_000;

/** Sends each form of the registration once, and tells what came of it. */
@Injectable({ providedIn: 'root' })
export class RegistrationSteps {
  private readonly affiliates = inject(PostAffTrackerService);
  private readonly browser = inject(InAppBrowserService);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly registration = inject(RegistrationService);
  private readonly steps = inject(UserSteps);
  private readonly text = texts();
  private readonly users = inject(UserService);

  readonly register = submitOnce({
    run: async (
      send,
      form: UserForm,
      { isByAffiliate, casinoParams }: Referral,
      saved: () => void,
    ): Promise<Outcome> => {
      const reply = await send(this.registration.saveRegistrationFormFirstStep(form));
      const { zorbResponseStatus, message, data } = reply;
      // The reply goes back as it is, so that the player reads the platform's own reason. Nothing
      // below may run for a form that wasn't accepted.
      if (zorbResponseStatus !== 'OK') return reply;
      // Called after acceptance only, and before the player is told.
      saved();
      // The tracker needs the identifier of the new player, so without one in the reply nothing is
      // sent.
      if (isByAffiliate && data?.userUuid)
        this.affiliates.sendPostAffTrackerRegistrationAction(data.userUuid);
      // Not awaited: the message about the mail doesn't wait for the casino to load.
      if (casinoParams) void this.openVuvorCasino(casinoParams);
      this.steps.tell({ kind: 'registration', progress: 'form accepted' });
      return { zorbResponseStatus, message: message || this.text('registration.look_for_mail') };
    },
    // A refusal means that the form was not saved. After any other error nobody knows, and the
    // text has to say so.
    failed: (error) => this.error(isRefused(error) ? 'registration.not_saved' : 'registration.unconfirmed'),
    tell: (outcome: Outcome) => this.tell(outcome),
  });

  readonly finish = submitOnce({
    run: async (send, form: UserForm): Promise<Outcome> => {
      const save = send(this.registration.saveRegistrationFormSecondStep(form));
      // Only a failed request gets here. A reply with the status ERROR is an answer, and passes on
      // to the next line.
      const outcome = await save.catch((error: unknown) => this.lookAgain(send, error));
      if (outcome.zorbResponseStatus !== 'OK') return outcome;
      this.steps.tell({ kind: 'registration', progress: 'complete' });
      return { ...outcome, message: outcome.message || this.text('finish_registration.saved') };
    },
    failed: (error) =>
      this.error(isRefused(error) ? 'finish_registration.not_saved' : 'finish_registration.unconfirmed'),
    tell: (outcome: Outcome) => this.tell(outcome),
  });

  /** The mobile operator registers its customers on a page of its own. */
  readonly initTelenorRegistration = submitOnce({
    // The reply is the outcome as it stands, because `tell` needs its `data`.
    run: (send, form: { termsAndConditions: boolean }) =>
      send(this.registration.initTelenorRegistration(form)),
    failed: (): ZorbResponse<string | null> => this.error('global.error'),
    tell: async ({ zorbResponseStatus, message, data }: ZorbResponse<string | null>) => {
      // OK without an address counts as a failure. Its message is not shown, since only that of an
      // ERROR is: OK with null data ends in the general error text.
      if (zorbResponseStatus === 'OK' && data) this.browser.openExternalLinkInDefaultBrowser(data);
      else
        await this.overlays.tellOutcome(
          this.text('registration_telenor.dialog_title'),
          (zorbResponseStatus === 'ERROR' && message) || this.text('global.error'),
        );
    },
  });

  /** Without its answer, the data may have been accepted all the same: the player's record tells. */
  private async lookAgain(send: Send, error: unknown): Promise<Outcome> {
    // A refusal leaves nothing to find out, so no request is made for it.
    const record = isRefused(error) ? null : await send(this.users.pollIUserInfo(), LONGEST_LOOK);
    // Throwing the first error again lets `failed` choose its text by what happened to the form,
    // not to this lookup.
    if (!record) throw error;
    // Saved whichever way the form went, as it is newer than what the device holds.
    this.users.saveIUserInfo(record);
    // A status that is still set means that the second step is still due, so the form was not
    // accepted. An empty one means that it was, and `finish` adds the text for success.
    return record.registrationStatus
      ? this.error('finish_registration.not_saved')
      : { zorbResponseStatus: 'OK' };
  }

  private async openVuvorCasino(redirectParams: string): Promise<void> {
    await (await loadCasinoService(this.injector)).openVuvorCasino(redirectParams);
  }

  /**
   * Fits both `Outcome` and the full reply of the operator's form, so every `failed` here can use
   * it.
   */
  private error(text: string): { zorbResponseStatus: 'ERROR'; message: string } {
    return { zorbResponseStatus: 'ERROR', message: this.text(text) };
  }

  /**
   * The status goes along because `registrationAlert` leads home only when it is OK.
   */
  private tell({ zorbResponseStatus, message }: Outcome): Promise<void> {
    const title = this.text('registration.dialog_title');
    return this.registration.registrationAlert(
      title,
      message || this.text('global.error'),
      zorbResponseStatus,
    );
  }
}
