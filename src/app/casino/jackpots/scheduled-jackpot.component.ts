import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import server from 'icons/server.svg';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { IconComponent } from '../../core/ui/icon.component';
import { MoneyComponent } from '../../core/ui/money.component';
import type { JackpotStatus } from './jackpot-status';

const winnersModal = () =>
  import('./jackpot-winners-modal.component').then((m) => m.JackpotWinnersModalComponent);

/** What the scheduled jackpot holds, with the way to its winners; or what was won. */
@Component({
  selector: 'wz-scheduled-jackpot',
  imports: [IconComponent, MoneyComponent, TranslatePipe],
  template: `
    @let jackpot = jackpotStatus();
    <wz-icon [svg]="icon" />
    <span>{{ (jackpot.status === 1 ? 'jackpot.just_won' : 'jackpot.title_mobile') | translate }}</span>
    <wz-money [amount]="jackpot.amount" />
    @if (jackpot.status === 0) {
      <button type="button" (click)="openWinnersModal()">{{ 'contest.winners_info' | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--vx-space-2);
      align-items: center;
      padding-inline: var(--vx-space-3);
    }
    wz-icon {
      font-size: 1.25rem;
      color: var(--vx-text-2);
    }
    span {
      font: var(--vx-weight-text) var(--vx-type-meta) var(--vx-font);
      color: var(--vx-text-2);
    }
    wz-money {
      white-space: nowrap;
    }
    button {
      min-height: var(--vx-small);
      padding-inline: var(--vx-space-3);
      margin-inline-start: auto;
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
  protected readonly icon = server;

  protected readonly openWinnersModal = oneAtATime(async () => {
    const { amount, jackpotConfigId } = this.jackpotStatus();
    await this.overlays.modal(winnersModal, {
      id: 'jackpotWinnersModal',
      name: 'jackpot.title_mobile',
      cssClass: 'custom-modal custom-modal-ticket',
      componentProps: { amount, jackpotConfigId },
    });
  });
}
