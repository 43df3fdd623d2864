/*
 * Takes the player from a gift to its match or league, closing the gifts first. A league is a
 * plain navigation, but a match has to be found: it is looked up in the prematch offer, then in
 * the live one. If neither has it, the outcome of the first lookup decides between an offer to try
 * again and the message that there is no such match.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EmptyError, firstValueFrom, of, timeout } from 'rxjs';
import { ModalId } from '../../core/overlays/modal-id';
import { Overlays } from '../../core/overlays/overlays.service';
import { RoutePath } from '../../core/navigation/route-path';
import { texts } from '../../core/texts/texts';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { offerAwaited } from '../../live/store/offer-awaited';
import { PrematchService } from '../../offer/client/prematch.service';
import { Gift } from './gift';

/** Milliseconds. The player waits without seeing anything of it. */
const LONGEST_LOOKUP = 8000;

/** Leads from a gift to the match or league for which it was given. */
@Injectable({ providedIn: 'root' })
export class GiftPlaces {
  private readonly live = inject(LiveMessageProcessorService);
  private readonly overlays = inject(Overlays);
  private readonly prematch = inject(PrematchService);
  private readonly router = inject(Router);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);

  /**
   * The match goes before the league where a gift has both. A gift with neither, or with a league
   * but no sport, leaves the gifts open.
   */
  async openLeagueOrMatch({ matchCode, leagueId, leagueSport }: Gift): Promise<void> {
    if (matchCode) {
      await this.closeGifts();
      await this.openMatch(matchCode);
    } else if (leagueId && leagueSport) {
      await this.closeGifts();
      await this.router.navigate(['/leagues', leagueSport], { state: { leagueId } });
    }
  }

  private async openMatch(code: number): Promise<void> {
    const language = this.translate.getCurrentLang() ?? '';
    // A failure becomes a word instead of a rejection, so that the live offer still gets its turn.
    // An empty answer or a 404 is 'missing'; a timeout or another error is 'unknown', as the match
    // may well exist.
    const lookup = this.prematch.getMatchSpecialByCode(language, code).pipe(
      timeout(LONGEST_LOOKUP),
      catchError((error: unknown) => of(isMissing(error) ? ('missing' as const) : ('unknown' as const))),
    );
    const match = await firstValueFrom(lookup);
    // Only a found match is an object. It travels in the navigation state, so the page has it at
    // hand.
    if (typeof match === 'object') {
      await this.router.navigate(['/match-special', code, true], { state: { match } });
      return;
    }
    // The live offer may not have arrived yet, and a header looked for too early would be missed.
    await offerAwaited(this.live, LONGEST_LOOKUP);
    if (this.live.getLiveHeader(code)) await this.router.navigate(['/live-match', code]);
    else if (match === 'unknown') await this.offerAnotherTry(code);
    else {
      // Home comes first, so that the message appears over it and the player stays there once it
      // is closed.
      await this.router.navigateByUrl(RoutePath.HOME);
      await this.overlays.alert({ message: this.text('match.not_found'), buttons: ['OK'] });
    }
  }

  private async offerAnotherTry(code: number): Promise<void> {
    // Trying again starts over with both lookups. The handler returns nothing, so the alert closes
    // without waiting for them.
    await this.overlays.alert({
      header: this.text('message.load_failed'),
      message: this.text('message.load_failed_text'),
      buttons: [
        { text: this.text('global.cancel'), role: 'cancel' },
        { text: this.text('global.try_again'), handler: () => void this.openMatch(code) },
      ],
    });
  }

  private async closeGifts(): Promise<void> {
    // The player may have closed them already.
    await this.overlays.dismissModal(undefined, undefined, ModalId.gifts).catch(() => undefined);
  }
}

/** The platform has answered, but with no match. */
const isMissing = (error: unknown): boolean => error instanceof EmptyError || String(error).includes(' 404 ');
