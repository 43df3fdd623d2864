import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, firstValueFrom, map, of, takeUntil, timeout } from 'rxjs';
import { RoutePath } from '../../core/navigation/route-path';
import { Layers } from '../../core/overlays/layers';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { texts } from '../../core/texts/texts';
import { ArenaOutcome, outcomeOfFailure, outcomeOfReply } from './arena-post';
import { TicketArenaSharingService } from './ticket-arena-sharing.service';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 30_000;

/** Posts tickets to the arena, and tells the player what came of each. */
@Injectable({ providedIn: 'root' })
export class ArenaPosts {
  private readonly authState = inject(AuthStateService);
  private readonly layers = inject(Layers);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly sharing = inject(TicketArenaSharingService);
  private readonly text = texts();

  constructor() {
    // What tells of a dead line can't be loaded over it.
    import('@ionic/angular/alert-controller').catch(() => undefined);
  }

  /** Null when the player has left meanwhile: nobody else is to hear of it. */
  post(...ticket: Parameters<TicketArenaSharingService['shareTicket']>): Promise<ArenaOutcome | null> {
    const outcome = this.sharing.shareTicket(...ticket).pipe(
      map(outcomeOfReply),
      timeout(LONGEST_ANSWER),
      catchError((failure: unknown) => of(outcomeOfFailure(failure))),
      takeUntil(this.authState.sessionEnded()),
    );
    return firstValueFrom(outcome, { defaultValue: null });
  }

  /** Ends when the player has read it. */
  async openAlert({ textKey, leadsToArena }: ArenaOutcome): Promise<void> {
    const alert = await this.overlays.alert({
      header: this.text('ticket.arena.header'),
      message: this.text(textKey),
      buttons: [
        { text: 'OK', role: 'cancel' },
        ...(leadsToArena ? [{ text: this.text('tiket.arena.button'), role: 'arena' }] : []),
      ],
    });
    const { role } = await alert.onDidDismiss();
    if (role !== 'arena') return;
    // The ticket may stand in a dialog, and on a phone the slip lies over the page.
    this.layers.closeAll();
    await this.nav.navigateForward(RoutePath.TIKET_ARENA);
  }
}
