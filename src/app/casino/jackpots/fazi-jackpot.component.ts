/*
 * Shows one jackpot of the outside provider at a time and moves on to the next every five seconds.
 * A counter that only grows picks the one in view from the current list, so the list may change
 * its length at any time. A tap reads the last wins out of that jackpot's own data and opens them
 * in a modal.
 */
import { UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import server from 'icons/server.svg';
import { interval, scan } from 'rxjs';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { IconComponent } from '../../core/ui/icon.component';
import { whileShown } from '../../core/view/while-shown';
import { FaziJackpotService } from './fazi-jackpot.service';
import { lastWinners } from './fazi-jackpots';
import { outsideJackpots } from './outside-jackpots';

/** Milliseconds that each jackpot is shown. */
const TURN = 5000;

/**
 * Passed on as a function, so the modal's code is not loaded together with this button.
 */
const winnersModal = () =>
  import('./fazi-jackpot-winners.component').then((m) => m.FaziJackpotWinnersComponent);

/** The outside provider's jackpots, one after the other. A tap tells who has won the one in view. */
@Component({
  selector: 'wz-fazi-jackpot',
  imports: [IconComponent, NumberFormatPipe, UpperCasePipe],
  template: `
    @if (feed.isFaziJackpotActive()) {
      @if (current(); as jackpot) {
        <button type="button" (click)="openWinnerDetails()">
          <wz-icon [svg]="icon" /> {{ jackpot.JackpotType }}
          <strong>{{ jackpot.JackpotValue ?? 0 | numberFormat }}</strong>
          {{ jackpot.Currency | uppercase }}
        </button>
      }
    }
  `,
  styles: `
    button {
      display: flex;
      flex-wrap: wrap;
      gap: var(--vx-space-1);
      align-items: center;
      min-height: var(--vx-touch);
      padding: 0 var(--vx-space-3);
      font: var(--vx-weight-text) var(--vx-type-meta) var(--vx-font);
      color: var(--vx-text-2);
      background: none;
      border: 0;
    }
    strong {
      font: var(--vx-weight-strong) var(--vx-type-odd) var(--vx-font);
      color: var(--vx-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaziJackpotComponent {
  protected readonly feed = inject(FaziJackpotService);
  private readonly overlays = inject(Overlays);
  private readonly jackpots = outsideJackpots();
  /**
   * The interval first fires after a full turn and makes the count 1; until then the initial 0
   * keeps the first jackpot in view.
   */
  private readonly turn = toSignal(whileShown(interval(TURN).pipe(scan((turn) => turn + 1, 0))), {
    initialValue: 0,
  });

  protected readonly icon = server;
  /**
   * The remainder wraps the count round: turn 7 of three jackpots gives place 1, the second. With
   * an empty list it is NaN, which finds nothing, so the button is left out.
   */
  protected readonly current = computed(() => this.jackpots()[this.turn() % this.jackpots().length]);

  protected readonly openWinnerDetails = oneAtATime(async () => {
    // Read once, before the wait: the turn goes on behind the modal, and the title must belong to
    // the same jackpot as the wins.
    const jackpot = this.current();
    const faziJackpotWinnerList = jackpot ? lastWinners(jackpot) : [];
    // A jackpot without recorded wins opens nothing, rather than an empty list.
    if (!jackpot || faziJackpotWinnerList.length === 0) return;
    await this.overlays.modal(winnersModal, {
      id: 'faziJackpotCasinoModal',
      name: 'jackpot.last_wins',
      cssClass: 'casino-winner-page',
      componentProps: { faziJackpotWinnerList, jackpotType: jackpot.JackpotType },
    });
  });
}
