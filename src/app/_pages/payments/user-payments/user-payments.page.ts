/*
 * Shows only the payment frame with its menu; the page has no state or logic of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PaymentPage } from '../../../frame/payment-page.component';

@Component({
  selector: 'wz-user-payments-page',
  imports: [PaymentPage],
  template: `<wz-payment-page menuOnly heading="profile_menu.payin_payout" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPaymentsPage {}
