/*
 * Shows one win of a casino jackpot, with everything on display taken from the `jackpotEvent`
 * input. Closing hangs on the service's stream of wins, narrowed to those of the signed-in user,
 * so a win of somebody else leaves the box open. That stream replays nothing: a box created after
 * its own win was emitted doesn't receive that win again.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import server from 'icons/server.svg';
import { filter } from 'rxjs';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { IconComponent } from '../../core/ui/icon.component';
import { JACKPOT_NAMES } from './casino-jackpots';
import { closeItself } from './close-itself';
import { JackpotService } from './jackpot.service';
import type { JackpotWin } from './jackpot-status';

/** Tells the player for a moment that they have won a jackpot. */
@Component({
  selector: 'wz-jackpot-win-modal',
  imports: [IconComponent, ModalHeaderComponent, NumberFormatPipe, TranslatePipe],
  template: `
    @let won = jackpotEvent().data;
    <wz-modal-header [title]="'casino.youWon' | translate" (closed)="close()" />
    <div [class]="'jackpot-win-' + jackpotEvent().key" role="status">
      <p>
        <wz-icon [svg]="icon" />
        {{ 'jackpot.title_mobile' | translate }}: {{ names[jackpotEvent().key] | translate }}
      </p>
      <strong>
        {{ won.amount | numberFormat }} <small>{{ won.ccy }}</small>
      </strong>
    </div>
  `,
  styles: `
    div {
      padding: var(--vx-space-4);
    }
    p {
      display: flex;
      gap: var(--vx-space-2);
      align-items: center;
      margin: 0 0 var(--vx-space-1);
      color: var(--vx-text-2);
    }
    strong {
      font: var(--vx-weight-strong) var(--vx-type-figure) var(--vx-font);
    }
    small {
      font: var(--vx-weight-text) var(--vx-type-body) var(--vx-font);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotWinModalComponent {
  /**
   * The key picks both the name and the CSS class, so GOLD gives `jackpot-win-GOLD`; amount and
   * currency come from the status in `data`.
   */
  readonly jackpotEvent = input.required<JackpotWin>();

  protected readonly icon = server;
  /**
   * Held as a field because the template reaches only members of the class.
   */
  protected readonly names = JACKPOT_NAMES;
  /** The next win has a box of its own. */
  protected readonly close = closeItself(
    inject(JackpotService)
      .getWiningJackpotSubject()
      .pipe(filter(({ winningYou }) => winningYou)),
  );

  /**
   * Called while the component is being constructed, when `inject()` is still allowed.
   */
  constructor() {
    closeWithSession();
  }
}
