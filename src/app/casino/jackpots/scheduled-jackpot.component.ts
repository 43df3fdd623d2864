/*
 * Turns one status of the scheduled jackpot into a single figure and, while it is counting (status
 * 0), offers a button to the list of winners. A won jackpot (status 1) shows the same figure
 * marked as won, without the button. The figure follows the input, whereas the box of winners gets
 * the values of the moment it is opened.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../core/config/app-config';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { Figure, JackpotFiguresComponent } from './jackpot-figures.component';
import type { JackpotStatus } from './jackpot-status';

/**
 * The import runs only when this function is called, which keeps the box out of the code loaded
 * with this component.
 */
const winnersModal = () =>
  import('./jackpot-winners-modal.component').then((m) => m.JackpotWinnersModalComponent);

/** What the scheduled jackpot holds, with the way to its winners; or what was won. */
@Component({
  selector: 'wz-scheduled-jackpot',
  imports: [JackpotFiguresComponent, TranslatePipe],
  template: `
    <wz-jackpot-figures [figures]="figures()" />
    @if (jackpotStatus().status === 0) {
      <button type="button" (click)="openWinnersModal()">{{ 'contest.winners_info' | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      padding-inline-end: var(--vx-space-3);
    }
    button {
      min-height: var(--vx-small);
      padding-inline: var(--vx-space-3);
      font: var(--vx-weight-strong) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text);
      background: var(--vx-surface-control);
      border: 0;
      border-radius: var(--vx-radius-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduledJackpotComponent {
  readonly jackpotStatus = input.required<JackpotStatus>();

  private readonly overlays = inject(Overlays);
  /**
   * A status of 1 with amount 500 gives one figure of 500 with `won` set to 'jackpot.won'; with
   * status 0 `won` is null. The currency is the configured one for display, not the `ccy` of the
   * status.
   */
  protected readonly figures = computed((): Figure[] => {
    const { amount, status } = this.jackpotStatus();
    const won = status === 1 ? 'jackpot.won' : null;
    return [{ name: 'jackpot.title_mobile', amount, currency: AppConfig.ccyForDisplay, won }];
  });

  protected readonly openWinnersModal = oneAtATime(async () => {
    // Read at the click, so the box opens with the latest amount. The property names must match
    // the required inputs of JackpotWinnersModalComponent.
    const { amount, jackpotConfigId } = this.jackpotStatus();
    await this.overlays.modal(winnersModal, {
      id: 'jackpotWinnersModal',
      name: 'jackpot.title_mobile',
      cssClass: 'custom-modal custom-modal-ticket',
      componentProps: { amount, jackpotConfigId },
    });
  });
}
