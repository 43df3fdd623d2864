/*
 * Leads from a push to a match, a ticket or a link. A tapped push goes through `open`, which
 * chooses by type; one that arrives while the app is open becomes a toast, whose button hands the
 * same push to `open`. Results and tickets first wait for data that may still be loading, since
 * deciding too early would lead to the wrong place or nowhere. Nothing is remembered between two
 * pushes.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { pageAddress } from '../../core/navigation/page-address';
import { RoutePath } from '../../core/navigation/route-path';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { offerAwaited } from '../../live/store/offer-awaited';
import { FcmService } from '../fcm.service';
import { PushNotification } from './push-device';

/** Milliseconds to wait for the live offer, and for the record of the player: the tap may have started the app. */
const PATIENCE = 10_000;

/** Shows what a push to the phone app is about. */
@Injectable({ providedIn: 'root' })
export class PushedNews {
  private readonly authState = inject(AuthStateService);
  private readonly browser = inject(InAppBrowserService);
  private readonly fcm = inject(FcmService);
  private readonly live = inject(LiveMessageProcessorService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly users = inject(UserService);

  /** The player has tapped the push. */
  async open(push: PushNotification): Promise<void> {
    // A push of another type, or without one, does nothing.
    switch (push.notificationType) {
      // A result marked "URL" but lacking its link falls back to the match. The code comes as
      // text, so "31" becomes 31 before the lookup.
      case 'MATCH_RESULTS':
        if (push.changeType === 'URL' && push.link) this.openLink(push);
        else await this.openResult(Number(push.matchCode));
        break;
      case 'BET':
      case 'PAYOUT':
        await this.openTicket(push);
        break;
      case 'MARKETING':
        this.openLink(push);
    }
  }

  /** The app is open. Of bets and payouts the platform tells it by another way. */
  async arrived(push: PushNotification): Promise<void> {
    const { notificationType: type, title, body, link } = push;
    if (type !== 'MATCH_RESULTS' && type !== 'MARKETING') return;
    // A result can lead on even without a link, as there is a page for it. Marketing without a
    // link would open nothing, so its toast has just the button that closes it.
    const leadsOn = type === 'MATCH_RESULTS' || !!link;
    await this.overlays.toast({
      header: title,
      message: body,
      duration: 5000,
      cssClass: 'toast-add-match-to-ticket',
      buttons: [
        ...(leadsOn ? [{ text: this.text('global.more'), handler: () => void this.open(push) }] : []),
        { text: 'X', role: 'cancel' },
      ],
    });
  }

  private async openResult(matchCode: number): Promise<void> {
    // Has to come before the lookup: while the offer is still loading, a running match would look
    // like one that isn't there.
    await offerAwaited(this.live, PATIENCE);
    // A match that isn't in the live offer gives an empty object, which counts as not running and
    // leads to the results. So does a match that is "RUNNING" but takes no bets; a "STOPPED" one
    // that is shown live and takes bets opens its live page.
    const { showInLive, liveStatus, bettingAllowed } = this.live.getLiveHeader(matchCode) ?? {};
    const isRunning = showInLive && bettingAllowed && ['RUNNING', 'STOPPED'].includes(liveStatus ?? '');
    await this.nav.navigateForward(isRunning ? `/live-match/${matchCode}` : RoutePath.RESULTS);
  }

  private async openTicket({ ticketUuid, userUuid }: PushNotification): Promise<void> {
    // Both are needed: the ticket to show, and the user it must belong to.
    if (!ticketUuid || !userUuid) return;
    if (!this.authState.isAuthenticated()) {
      // The login page gets both in its address, so they aren't lost on the way.
      await this.nav.navigateRoot(pageAddress(RoutePath.LOGIN, ticketUuid, userUuid));
      return;
    }
    // A session can exist before the user's record has come. If the record doesn't come, or
    // belongs to somebody else, the ticket stays closed.
    const user = await this.users.findIUserInfo(PATIENCE);
    if (user?.uuid === userUuid) await this.fcm.openTicketNotificationModal(ticketUuid);
  }

  /**
   * The default holds for a missing `view` alone; an unknown value opens nothing. An empty title,
   * by contrast, is replaced too, because of `||`.
   */
  private openLink({ link, view = 'modal', title }: PushNotification): void {
    if (!link) return;
    if (view === 'modal') this.browser.openExternalLinkInModal(link, title || 'global.info');
    if (view === 'browser') this.browser.openExternalLinkInDefaultBrowser(link);
    if (view === 'app') void this.nav.navigateForward(link);
  }
}
