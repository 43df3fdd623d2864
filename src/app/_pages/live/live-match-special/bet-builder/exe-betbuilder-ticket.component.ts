import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { CurrencyFormatPipe } from '../../../../core/texts/currency-format.pipe';
import { IconComponent } from '../../../../core/ui/icon.component';
import { exact, times, toNumber } from '../../../../ticket/slip/exact';
import { TicketService } from '../../../../ticket/ticket.service';
import { PayInNoticeComponent } from '../../../../ticket/view/pay-in-notice.component';
import { TicketStakeComponent } from '../../../../ticket/view/ticket-stake.component';
import { BuilderBet, isBet, priceOf, readMessage, selectionsOf } from './builder-bet';

/** The bet that the outside builder beside it has put together, with a stake and the way to pay it in. */
@Component({
  selector: 'wz-exe-betbuilder-ticket',
  imports: [CurrencyFormatPipe, IconComponent, PayInNoticeComponent, TicketStakeComponent, TranslatePipe],
  templateUrl: './exe-betbuilder-ticket.component.html',
  styleUrls: ['../../../../ticket/view/slip-button.css', './exe-betbuilder-ticket.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExeBetBuilderTicketComponent {
  readonly matchCode = input.required<number>();

  protected readonly tickets = inject(TicketService);
  protected readonly closeIcon = closeOutline;
  /** Another slip may still hold a bet on another match: its own panel has gone. */
  protected readonly bet = computed(() => {
    const { betBuilderData, matchCode } = this.tickets.getTicket().betBuilder ?? {};
    return matchCode === this.matchCode() && isBet(betBuilderData) ? betBuilderData : null;
  });
  protected readonly selections = computed(() => selectionsOf(this.bet() ?? NO_BET));
  protected readonly price = computed(() => priceOf(this.bet() ?? NO_BET));
  protected readonly maxWin = computed(() =>
    toNumber(times(exact(this.price()), exact(this.tickets.getTicket().payin ?? 0))),
  );

  /** What the builder has said during a pay-in, when nothing changes a slip. */
  private missed: unknown[] = [];

  constructor() {
    this.tickets.setBetBuilder(null);
    inject(DestroyRef).onDestroy(() => {
      this.tickets.setBetBuilder(null);
    });
    effect(() => {
      if (this.tickets.saveTicketInProgress) return;
      for (const message of this.missed.splice(0)) this.take(message);
    });
    // The builder starts afresh, and knows nothing of it any more.
    this.tickets
      .getBetBuilderNewTicketObservable()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.missed = []));
  }

  /** Takes what the builder has posted. */
  take(message: unknown): void {
    const { action, body } = readMessage(message) ?? {};
    if (!body) return;
    if (this.tickets.saveTicketInProgress) this.missed.push(message);
    else if (action === 'AddBet' || (action === 'UpdateBet' && this.isHeld(body)))
      this.tickets.setBetBuilder({ betBuilderData: body, matchCode: this.matchCode() });
  }

  protected removeBet(): void {
    this.tickets.setBetBuilder(null);
    this.tickets.sendBetBuilderNewTicket();
  }

  protected saveTicket(): void {
    void this.tickets.saveTicket(false, true, true, null);
  }

  private isHeld({ BetBuilder }: BuilderBet): boolean {
    const held = this.bet();
    return held !== null && held.BetBuilder.BetBuilderID === BetBuilder.BetBuilderID;
  }
}

const NO_BET: BuilderBet = { BetBuilder: {} };
