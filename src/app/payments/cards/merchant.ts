/*
 * Looks up the company behind the running edition of the client and lays its details out as the
 * merchant rows of a receipt.
 */
import { AppConfig } from '../../core/config/app-config';
import type { ReceiptSection } from '../receipt.component';

interface Merchant {
  company: string;
  /**
   * One edition has none; its row then carries undefined.
   */
  taxNumber?: string;
  address: string;
}

/** Who takes the money, by the edition of the client. */
const MERCHANTS: Partial<Record<string, Merchant>> = {
  vexlor: { company: 'Vexlor Ltd', taxNumber: '100482771', address: '12 Harbour Street, 2100 Port Halden' },
  daded: { company: 'Daded d.o.o.', taxNumber: '104118253', address: 'Lipova 8, 11000 Gornji Brod' },
  devoz: { company: 'Devoz d.o.o.', taxNumber: '02917436', address: 'Primorska 21, 81000 Stara Luka' },
  derev: { company: 'Derev d.o.o.', address: 'Kamena 3, 71000 Donji Grad' },
};

export function merchantSection(): ReceiptSection {
  // An absent or unlisted code finds no merchant, and the section keeps its labels with undefined
  // values.
  const merchant = MERCHANTS[AppConfig.properties.instanceCode ?? ''];
  return {
    heading: 'payment.merchant_data',
    rows: [
      ['payment.merchant', merchant?.company],
      ['payment.merchant.tax_number', merchant?.taxNumber],
      ['ems_mail_address_label', merchant?.address],
    ],
  };
}
