/*
 * Shows a card deposit as a receipt in four sections: order, transaction, customer and merchant.
 * The sections are computed from the given transaction and the signed-in user, so they follow a
 * change in either. The receipt is rendered only while there is a user.
 */
import { formatDate } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { SignedInUser } from '../../core/session/signed-in-user';
import { CardPaymentRequest } from '../deposit-records';
import { merchantSection } from './merchant';
import { OrderDetails, readOrderDetails } from './order-details';
import { ReceiptComponent, ReceiptSection } from '../receipt.component';

/** The receipt of a deposit by card. */
@Component({
  selector: 'wz-monri-confirmation-modal',
  imports: [ModalHeaderComponent, ReceiptComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="'user-notification-in-positive' | translate" (closed)="closeModal()" />
    <div class="modal-body">
      @if (userInfo()) {
        <wz-receipt [sections]="sections()" />
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonriConfirmationModalComponent {
  /**
   * The caller passes it in through the modal's `componentProps`, under this same name.
   */
  readonly transaction = input.required<CardPaymentRequest>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly userInfo = inject(SignedInUser).info;
  /**
   * A missing date gives an empty text, since `formatDate` can't take one. Otherwise the format is
   * fixed, whatever the client's language: the ninth of January 2030, five past six in the
   * evening, reads 09-01-2030 18:05:00 in the device's time zone.
   */
  protected readonly sections = computed((): ReceiptSection[] => {
    const { uuid, amount, requestDate, additionalInfo, orderDetails } = this.transaction();
    // Both codes pass through `asText`, so that a number isn't shown like the amount above: 0
    // becomes "0", and null or undefined an empty text.
    const { approval_code, response_code } = readOrderDetails(orderDetails);
    const user = this.userInfo();
    return [
      {
        heading: 'payment.order_data',
        rows: [
          ['payment.orderID', uuid],
          ['global.amount', amount],
        ],
      },
      {
        heading: 'payment.transaction_data',
        rows: [
          ['payment.authCode', asText(approval_code)],
          ['payment.date', requestDate ? formatDate(requestDate, 'dd-MM-yyyy HH:mm:ss', 'en') : ''],
          ['payment.Response', additionalInfo],
          ['payment.ProcReturnCode', asText(response_code)],
        ],
      },
      {
        heading: 'payment.customer_data',
        rows: [
          ['profile.details_name', user?.firstname],
          ['registration.dialog_header.lastname', user?.lastname],
          ['Email', user?.email],
        ],
      },
      merchantSection(),
    ];
  });

  constructor() {
    closeWithSession();
  }

  /**
   * The modal is found from the component's own element upwards. Outside an ion-modal nothing
   * happens, and the promise of `dismiss` isn't waited for.
   */
  protected closeModal(): void {
    void this.host.closest('ion-modal')?.dismiss();
  }
}

/** A code is no amount, also when the firm sends it as a number. */
const asText = (value: OrderDetails[string]): string => String(value ?? '');
