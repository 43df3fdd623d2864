/*
 * Reads a list of tickets into one block per ticket: status, barcode, time, stake and win come
 * first, then the bets with their type as the label. The status is worded by a text key that ends
 * in the code sent.
 */
import { ProviderTicket, Sent, shown, timeText } from './provider-ticket';

interface NsoftTicket {
  product: string;
  status: string;
  barcode: string;
  /** "2024-03-05 18:22:10", in the time of the device. */
  paymentDate?: string | null;
  payment: Sent;
  payoutAmount?: Sent;
  bets?: { type: string; value: string }[] | null;
}

export const nsoft: ProviderTicket<NsoftTicket[]> = {
  ask: (service, transaction) => service.getNSoftTicketDetails(transaction),
  // Dashes in paymentDate become slashes before timeText parses it. Only a null or missing
  // payoutAmount drops the win; 0 reads "0 EUR".
  read: (tickets, { ccy, text }) =>
    tickets.map((ticket) => ({
      title: ticket.product,
      lines: [
        { label: text('nsoft7.ticket.status'), value: text(`nsoft7.ticket.status.${ticket.status}`) },
        { label: text('nsoft7.ticket.barcode'), value: ticket.barcode },
        {
          label: text('nsoft7.ticket.paymentDate'),
          value: timeText(ticket.paymentDate?.replaceAll('-', '/')),
        },
        { label: text('nsoft7.ticket.amount'), value: `${shown(ticket.payment)} ${ccy}` },
        ...(ticket.payoutAmount == null
          ? []
          : [{ label: text('nsoft7.ticket.win'), value: `${shown(ticket.payoutAmount)} ${ccy}` }]),
        ...(ticket.bets ?? []).map(({ type, value }) => ({ label: type, value })),
      ],
    })),
};
