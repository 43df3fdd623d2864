import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { IframeComponent } from '../../../../core/outside/iframe.component';
import { TicketService } from '../../../../ticket/ticket.service';
import { PayInNoticeComponent } from '../../../../ticket/view/pay-in-notice.component';
import { builderAddress } from './builder-address';
import { BuilderBet, isWithinLimits, readMessage, stakeOf } from './builder-bet';

/** The outside builder with a stake and a button of its own. It asks the client to place its bets. */
@Component({
  selector: 'wz-exe-betbuilder-with-ticket',
  imports: [IframeComponent, IonSpinner, PayInNoticeComponent, TranslatePipe],
  template: `
    <wz-iframe
      hideCloseButton
      [url]="address()"
      [title]="'live_match_special.BetBuilder' | translate"
      (received)="take($event)"
    />
    @if (tickets.saveTicketInProgress) {
      <div class="paying"><ion-spinner [attr.aria-label]="'global.please_wait' | translate" /></div>
    }
    <wz-pay-in-notice />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: calc(100vh - 18.5rem);
    }

    wz-pay-in-notice {
      position: absolute;
      inset: auto var(--vx-space-3) var(--vx-space-1);
    }

    .paying {
      position: absolute;
      inset: 0;
      display: grid;
      place-content: center;
      background: var(--vx-scrim);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExeBetBuilderWithTicketComponent {
  /** The builder's id of the match. */
  readonly matchId = input.required<string>();
  readonly matchCode = input.required<number>();

  protected readonly tickets = inject(TicketService);
  protected readonly address = builderAddress(this.matchId);
  private readonly frame = viewChild.required(IframeComponent);

  constructor() {
    this.tickets.setBetBuilder(null);
  }

  /** The answer only says whether the bet goes out. The player reads what becomes of it. */
  protected take(message: unknown): void {
    const { action, body } = readMessage(message) ?? {};
    if (action !== 'PlaceBet' || !body) return;
    const success = this.hold(body) && isWithinLimits(stakeOf(body));
    this.frame().post({ success });
    if (success) void this.tickets.saveTicket(false, true, true, null);
  }

  /** False while another pay-in runs: nothing changes a slip then. */
  private hold(bet: BuilderBet): boolean {
    this.tickets.setBetBuilder({ betBuilderData: bet, matchCode: this.matchCode() }, stakeOf(bet));
    return this.tickets.getTicket().betBuilder?.betBuilderData === bet;
  }
}
