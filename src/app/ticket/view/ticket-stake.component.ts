/*
 * Connects the amount strip to the stake that TicketService holds: the value flows down from the
 * slip, and typing or stepping calls the service. The strip is read-only while the slip is being
 * saved.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AmountStripComponent } from '../../core/forms/amount/amount-strip.component';
import { TicketService } from '../ticket.service';

/** The stake of the slip, typed or moved in steps. */
@Component({
  selector: 'wz-ticket-stake',
  imports: [AmountStripComponent],
  template: `
    <wz-amount-strip
      label="ticket.stake"
      [amount]="payin()"
      [disabled]="disabled()"
      [readOnly]="tickets.saveTicketInProgress"
      (typed)="tickets.payInChange($event ?? undefined)"
      (lower)="tickets.decreasePayin()"
      (higher)="tickets.increasePayin()"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketStakeComponent {
  readonly disabled = input(false);

  protected readonly tickets = inject(TicketService);
  /**
   * The slip leaves a missing stake undefined and the strip gets null; the template turns null
   * back into undefined when something is typed.
   */
  protected readonly payin = computed(() => this.tickets.getTicket().payin ?? null);
}
