/*
 * Holds the state of the transfer form: the direction, the amount and the suggested steps. `move`
 * turns the direction into the account that pays and hands it to `PokerTransfers` with the amount;
 * checks of the balance and the message about the outcome happen there. Nothing in `move` closes
 * the dialog, which `close` does separately.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import swapHorizontalOutline from 'icons/swap-horizontal-outline.svg';
import { amountSteps } from '../../core/forms/amount/amount-steps';
import { FormComponent } from '../../core/forms/form.component';
import { amountWithin } from '../../core/forms/amount/amount-within';
import { SteppedAmountComponent } from '../../core/forms/amount/stepped-amount.component';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { IconComponent } from '../../core/ui/icon.component';
import { PokerTransfers } from './poker-transfers.service';

/** Moves money to the poker wallet or back. What comes of it, `PokerTransfers` tells. */
@Component({
  selector: 'wz-poker-transfer',
  imports: [FormComponent, IconComponent, ModalHeaderComponent, SteppedAmountComponent, TranslatePipe],
  templateUrl: './poker-transfer.component.html',
  styleUrl: './poker-transfer.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PokerTransferComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly transfers = inject(PokerTransfers);
  protected readonly icons = { swap: swapHorizontalOutline };

  /**
   * True takes money out of the online account, false out of the poker wallet.
   */
  protected readonly fromOnlineToPoker = signal(true);
  protected readonly steps = computed(() => amountSteps('ZORB_INCREASE_DEPOSIT_PAYIN'));
  /**
   * Starts at the first step, or empty when there are no steps. The steps are read once here, so
   * `steps` has to be declared above, and a later change of them leaves the amount as it is.
   */
  protected readonly amount = new FormControl<number | null>(this.steps()[0] ?? null, amountWithin());
  protected readonly form = new FormGroup({ amount: this.amount });

  constructor() {
    closeWithSession();
  }

  protected changeTransferDirection(): void {
    this.fromOnlineToPoker.update((isToPoker) => !isToPoker);
  }

  protected move(): void {
    // An empty field gives `Number(null)`, which is 0, and `PokerTransfers` answers that with a
    // request to enter an amount.
    void this.transfers.move(this.fromOnlineToPoker() ? 'online' : 'poker', Number(this.amount.value));
  }

  protected close(): void {
    void this.host.closest('ion-modal')?.dismiss();
  }
}
