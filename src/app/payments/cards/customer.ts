/*
 * Builds the customer rows of a receipt; without a user the labels stay and their values are
 * undefined.
 */
import type { UserInfo } from '../../core/session/user-info';
import type { ReceiptSection } from '../receipt.component';

type Customer = Pick<UserInfo, 'firstname' | 'lastname' | 'email'>;

export const customerSection = (user: Customer | null): ReceiptSection => ({
  heading: 'payment.customer_data',
  rows: [
    ['l_help.contact.name', user?.firstname],
    ['l_help.contact.lastname', user?.lastname],
    ['E-mail', user?.email],
  ],
});
