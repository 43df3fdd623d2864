/*
 * Picks the form in which a jackpot win is told, by whether the win is marked as the player's own.
 * The winner's modal gets the whole win to show; the others get a short toast put together from
 * the jackpot's key and two translated texts.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import type { JackpotWin } from './jackpot-status';

/**
 * The modal's code is imported on demand, since a toast does without it.
 */
const winModal = () => import('./jackpot-win-modal.component').then((m) => m.JackpotWinModalComponent);

/** Says that a casino jackpot was won: to the winner in a box, to everybody else in one line. */
@Injectable({ providedIn: 'root' })
export class JackpotAnnouncer {
  private readonly overlays = inject(Overlays);
  private readonly text = texts();

  async announce(win: JackpotWin): Promise<void> {
    if (win.winningYou) {
      await this.overlays.modal(winModal, {
        id: 'jackpotCasinoModal',
        name: 'casino.youWon',
        cssClass: 'casino-winner-page',
        componentProps: { jackpotEvent: win },
      });
    } else {
      await this.overlays.toast({
        message: `${win.key} ${this.text('casino.spinIs')} ${this.text('casino.won')}`,
        duration: 5000,
        position: 'bottom',
        cssClass: 'toast-add-match-to-ticket',
      });
    }
  }
}
