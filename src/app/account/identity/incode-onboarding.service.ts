/*
 * Requests an address for the provider's session, shows a short notice and then sends the player
 * there, or tells why it can't. The work is split in two: run turns every reply or error into an
 * address or a message, and tell acts on it. The caller's isWanted travels along in the result, so
 * that a player who has left the page isn't led away.
 */
import { inject, Injectable } from '@angular/core';
import { UtilsService } from '../../core/device/utils.service';
import { submitOnce } from '../../core/http/submit-once';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import { IncodeService } from './incode.service';

/** Milliseconds for the player to read where the way leads. */
const NOTICE = 2000;

/** Leads from a phone's page on to the provider's own. */
@Injectable({ providedIn: 'root' })
export class IncodeOnboarding {
  private readonly browser = inject(InAppBrowserService);
  private readonly incode = inject(IncodeService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly utils = inject(UtilsService);

  /** `isWanted` tells whether the player is still on the page that leads on. */
  readonly start = submitOnce<
    [country: string | null, isWanted: () => boolean],
    { address?: string; message?: string; isWanted: () => boolean }
  >({
    run: async (send, country, isWanted) => {
      try {
        const reply = await send(this.incode.initOnboardingSession(country, this.incode.wayBack()));
        return reply.string
          ? { address: reply.string, isWanted }
          : { message: this.text('global.error'), isWanted };
      } catch (error) {
        // Caught here and not left to the failed handler, which has neither the error's reason nor
        // the caller's isWanted.
        return { message: this.incode.reasonOf(error), isWanted };
      }
    },
    // Nothing is known of the page at this point, so the message is told in any case.
    failed: () => ({ message: this.text('global.error'), isWanted: () => true }),
    tell: async ({ address, message, isWanted }) => {
      if (!isWanted()) return;
      const header = this.text('data_verification');
      if (!address) {
        await this.overlays.tellOutcome(header, message ?? '');
        return;
      }
      // The backdrop can't close the notice; it stays until it is dismissed below.
      const notice = await this.overlays.alert({
        header,
        message: this.text('incode.info.redirect_to_verification'),
        backdropDismiss: false,
      });
      await new Promise((resolve) => setTimeout(resolve, NOTICE));
      await notice.dismiss();
      // Asked again, as the player may have left the page during the two seconds of the notice.
      if (!isWanted()) return;
      // The app hands the address to the default browser and stays open itself, while on the web
      // the provider's page replaces this one in the same tab.
      if (this.utils.isApplication()) this.browser.openExternalLinkInDefaultBrowser(address);
      else this.browser.openExternalLinkInCurrentTab(address);
    },
  });
}
