/*
 * Lists payments as badges with amount, number and time, and leaves loading to the page around it.
 * The refresh button only emits; new rows appear once the page passes in another list. A template
 * placed inside the component is drawn in each row with that row's payment, so a page can add its
 * own actions.
 */
import { DatePipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import refreshOutline from 'icons/refresh-outline.svg';
import { CurrencyFormatPipe } from '../core/texts/currency-format.pipe';
import { IconComponent } from '../core/ui/icon.component';
import { CardPaymentRequest, PaymentStatus } from './deposit-records';

/**
 * Only the four fields that a row shows, so records without the rest of a card request fit too.
 */
export type Payment = Pick<CardPaymentRequest, 'uuid' | 'amount' | 'status' | 'requestDate'>;

/** What the player has asked for by one way to pay, in the platform's order, and what became of it. */
@Component({
  selector: 'wz-last-payments',
  imports: [CurrencyFormatPipe, DatePipe, IconComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'profile_withdrawal.last_payments' | translate }}</h2>
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'payment.refresh' | translate"
        (click)="refresh.emit()"
      >
        <wz-icon [svg]="icon" />
      </button>
    </header>
    <ul>
      @for (payment of payments(); track payment.uuid) {
        <li>
          <b>{{ payment.amount | currencyFormat }}</b>
          <span class="badge" [class]="looks[payment.status]">
            {{ 'payment.status_' + payment.status | translate }}
          </span>
          <small>{{ payment.uuid }}</small>
          <small>{{ payment.requestDate | date: 'dd.MM. HH:mm' }}</small>
          @if (next(); as next) {
            <ng-container [ngTemplateOutlet]="next" [ngTemplateOutletContext]="{ $implicit: payment }" />
          }
        </li>
      }
    </ul>
  `,
  styleUrl: './last-payments.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LastPaymentsComponent {
  /**
   * Rows are tracked by `uuid`, so it has to be unique within the list.
   */
  readonly payments = input.required<readonly Payment[]>();
  readonly refresh = output();

  /** What the player can do with a payment: `<ng-template let-payment>`. */
  protected readonly next = contentChild(TemplateRef);

  protected readonly icon = refreshOutline;
  /**
   * Status 0 looks good and 2 looks bad. An open payment, 1, or a number unknown here finds no
   * entry and keeps the plain badge.
   */
  protected readonly looks: Partial<Record<number, string>> = {
    [PaymentStatus.PAID]: 'good',
    [PaymentStatus.REFUSED]: 'bad',
  };
}
