import { formatNumber } from '@angular/common';
import { UserInfo } from '../../../core/session/user-info';
import { AsoftOrderDetails } from '../../../payments/cards/card-records';
import { customerSection } from '../../../payments/cards/customer';
import { ReceiptRow, ReceiptSection } from '../../../payments/receipt.component';

/** What ASoft says of an order; of one that has got as far as a transaction, that too. */
export function asoftReceipt(
  order: AsoftOrderDetails | null | undefined,
  user: UserInfo | null,
): ReceiptSection[] {
  if (!order) return [];
  const whenValid = (...rows: ReceiptRow[]): ReceiptRow[] => (order.type === 'valid' ? rows : []);
  return [
    {
      heading: 'payment.order_data',
      rows: [
        ['payment.orderID', order.paymentid],
        ...whenValid(['global.amount', formatNumber(order.amt ?? 0, 'en', '1.2-2')]),
      ],
    },
    {
      heading: 'payment.transaction_data',
      rows: [
        ...whenValid(
          ['payment.transactionId', order.tranid],
          ['Ref', order.ref],
          ['payment.authCode', order.auth],
        ),
        ['payment.date', order.msgDateTime],
        ...whenValid(['payment.Response', order.result], ['payment.ProcReturnCode', order.responsecode]),
      ],
    },
    customerSection(user),
  ];
}
