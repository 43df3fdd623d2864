import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { WayBack } from '../../core/navigation/way-back';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { LiveMessageProcessorService } from '../store/live-message-processor.service';
import { offerAwaited } from '../store/offer-awaited';
import { recognisedMatch } from './recognised-match';
import type { SnapOddsResult } from './snap-odds-sdk';

/** Milliseconds. Without the live offer, no match would be known as running. */
const UNTIL_OFFER = 10_000;

/** Takes the user from what the camera has recognised to the match. */
@Injectable({ providedIn: 'root' })
export class SnapOddsResultHandler {
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(LiveMessageProcessorService);
  private readonly wayBack = inject(WayBack);

  /** The camera goes on recognising meanwhile. `visit` ends when the user leaves it by another way. */
  readonly handleSuccessfulResult = oneAtATime(async (result: SnapOddsResult, visit: AbortSignal) => {
    await offerAwaited(this.store, UNTIL_OFFER);
    if (visit.aborted) return;
    const match = recognisedMatch(result, this.store.getLiveHeadersRunning());
    if (match) await this.nav.navigateForward(`/live-match/${match.matchCode}`);
    else await this.tellNotFound(visit);
  });

  private async tellNotFound(visit: AbortSignal): Promise<void> {
    const box = await this.overlays.modal(
      () => import('../../core/overlays/default-modal.component').then((m) => m.DefaultModalComponent),
      {
        name: 'match.not_found',
        componentProps: { message: 'match.not_found' },
        cssClass: 'message-box',
        htmlAttributes: { role: 'alertdialog' },
      },
    );
    await box.onDidDismiss();
    if (!visit.aborted) await this.wayBack.go();
  }
}
