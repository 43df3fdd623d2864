/*
 * Lists the winners of one jackpot. The service answers with the winners of all jackpots in one
 * record, and `winners` picks the list that belongs to `jackpotConfigId`. The box is closed by the
 * id under which it was opened.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { keptResource } from '../../core/http/kept-resource';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { MoneyComponent } from '../../core/ui/money.component';
import { FcmService } from '../../notifications/fcm.service';
import { JackpotService } from './jackpot.service';
import { JackpotWinner, timeOfWin } from './jackpot-status';

/** Who has won a jackpot, and with which ticket. */
@Component({
  selector: 'wz-jackpot-winners-modal',
  imports: [
    CurrencyFormatPipe,
    DatePipe,
    LoadStateComponent,
    ModalHeaderComponent,
    MoneyComponent,
    TranslatePipe,
  ],
  templateUrl: './jackpot-winners-modal.component.html',
  styleUrl: './jackpot-winners-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotWinnersModalComponent {
  readonly jackpotConfigId = input.required<number>();
  /** What the jackpot holds now. */
  readonly amount = input.required<number>();

  private readonly fcm = inject(FcmService);
  private readonly jackpots = inject(JackpotService);
  private readonly overlays = inject(Overlays);

  /**
   * The parameter is constant and the request takes no id, so another `jackpotConfigId` only picks
   * another list from the same reply.
   */
  protected readonly reply = keptResource({
    params: () => true,
    stream: () => this.jackpots.getJackpotWinners(),
  });
  /**
   * Asks `hasValue()` first, as there may be no reply to read yet. A jackpot without an entry in
   * the record gives an empty list.
   */
  protected readonly winners = computed(
    () => (this.reply.hasValue() ? this.reply.value()[this.jackpotConfigId()] : null) ?? [],
  );
  protected readonly timeOfWin = timeOfWin;

  /**
   * An empty first name counts as none, hence `||`: '' with the address 'Main Hall' gives 'Main
   * Hall'.
   */
  protected getJackpotWinnerInfo({ firstname, locationAddress }: JackpotWinner): string {
    return firstname || locationAddress || '';
  }

  protected openTicketStatus(ticketUuid: string): void {
    void this.fcm.openTicketNotificationModal(ticketUuid, true, 'jackpot');
  }

  /**
   * The id has to match the one that ScheduledJackpotComponent opens the box with.
   */
  protected dismissModal(): void {
    void this.overlays.dismissModal(undefined, undefined, 'jackpotWinnersModal');
  }
}
