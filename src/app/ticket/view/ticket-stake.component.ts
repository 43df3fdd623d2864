import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import addOutline from 'icons/add-outline.svg';
import removeOutline from 'icons/remove-outline.svg';
import { AppConfig } from '../../core/config/app-config';
import { AMOUNT } from '../../core/forms/amount/amount-typing';
import { typedText } from '../../core/forms/typing';
import { IconComponent } from '../../core/ui/icon.component';
import { TicketService } from '../ticket.service';

/** The stake of the slip, typed or moved in steps. */
@Component({
  selector: 'wz-ticket-stake',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="amount-strip">
      <button
        type="button"
        [attr.aria-label]="'ticket.stake_lower' | translate"
        [disabled]="disabled()"
        (click)="tickets.decreasePayin()"
      >
        <wz-icon [svg]="icons.minus" />
      </button>
      <label>
        <input
          #field
          inputmode="decimal"
          autocomplete="off"
          [attr.aria-label]="'ticket.stake' | translate"
          [style.width.ch]="text().length + 0.5"
          [value]="text()"
          [disabled]="disabled()"
          [readOnly]="tickets.saveTicketInProgress"
          (click)="field.select()"
          (input)="onInput(field)"
          (blur)="onBlur()"
        />
        <span>{{ config.ccyForDisplay }}</span>
      </label>
      <button
        type="button"
        [attr.aria-label]="'ticket.stake_higher' | translate"
        [disabled]="disabled()"
        (click)="tickets.increasePayin()"
      >
        <wz-icon [svg]="icons.plus" />
      </button>
    </div>
  `,
  styleUrls: ['./slip-button.css', '../../core/forms/amount/amount-strip.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketStakeComponent {
  readonly disabled = input(false);

  protected readonly tickets = inject(TicketService);
  protected readonly config = AppConfig;
  protected readonly icons = { minus: removeOutline, plus: addOutline };
  private readonly payin = () => this.tickets.getTicket().payin ?? null;
  protected readonly text = typedText(this.payin, () => AMOUNT);

  protected onInput(field: HTMLInputElement): void {
    const text = AMOUNT.clean(field.value);
    field.value = text;
    this.text.set(text);
    this.tickets.payInChange(AMOUNT.read(text) ?? undefined);
  }

  protected onBlur(): void {
    this.text.set(AMOUNT.write(this.payin()));
  }
}
