/*
 * Reads items that repeat the ticket's own data into a head block and one block per game. The head
 * takes barcode, time and total stake from the first item, and pickOf then words what was bet on
 * in each game.
 */
import { Text } from '../../../../core/texts/texts';
import { money, ProviderTicket, Sent, shown, TicketBlock, TicketLine, timeText } from './provider-ticket';

interface DezavTicketItem {
  /** What is the ticket's stands in each item. */
  TicketID: Sent;
  TicketLocalTime?: string | null;
  TicketAmount?: number | null;
  ItemGameID: Sent;
  tempID_Today: Sent;
  /** "3|14||27|" */
  Numbers?: string | null;
  /** 1 is a pick of numbers; any other bet has a text. */
  OddType?: number | null;
  Odd?: number | null;
  ItemAmount?: number | null;
}

const COLORS = ['red', 'green', 'blue', 'purple', 'brown', 'yellow', 'orange', 'black'];

export const dezav: ProviderTicket<DezavTicketItem[]> = {
  ask: (service, transaction) => service.getTicketDetails(transaction),
  // Checked by providerTicketOf, which then offers no ticket for these two applications.
  hasTicket: ({ application }) => application !== 'Rocketman' && application !== '102',
  read: (items, { transaction: { application }, ccy, text }) => {
    const [ticket] = items;
    if (!ticket) return [];
    const head: TicketBlock = {
      title: application ?? '',
      lines: [
        { label: text('nsoft7.ticket.barcode'), value: shown(ticket.TicketID) },
        { label: text('nsoft7.ticket.paymentDate'), value: timeText(ticket.TicketLocalTime) },
        { label: text('ticket_status.total_stake'), value: money(ticket.TicketAmount ?? 0, ccy) },
      ],
    };
    // The stake of a game is left out when it equals the ticket's total, with a missing amount
    // counted as 0. Otherwise it has three decimals: 0.1 reads "0.100".
    const games = items.map((item) => ({
      lines: [
        {
          label: text('l_transaction.BINGO.ticketDetails.ROUND_NUMBER'),
          value: `${shown(item.ItemGameID)}/${shown(item.tempID_Today)}`,
        },
        ...pickOf(item, application === 'LuckyGreek', text),
        ...((item.ItemAmount ?? 0) === (item.TicketAmount ?? 0)
          ? []
          : [{ label: text('ticket_details_stake_per_game'), value: money(item.ItemAmount ?? 0, ccy, 3) }]),
      ],
    }));
    return [head, ...games];
  },
};

function pickOf({ OddType, Odd, Numbers }: DezavTicketItem, isGreek: boolean, text: Text): TicketLine[] {
  const label = text('ticket_details_game');
  if (OddType === 1) return Numbers ? [{ label, value: Numbers.split('|').filter(Boolean).join(', ') }] : [];
  if (OddType == null || Odd == null) return [];
  // Odd is rounded down for the key: OddType 2 with Odd 4.9 ends in "2_4", after "luckyGreek_"
  // when isGreek is set.
  const key = `${isGreek ? 'luckyGreek_' : ''}${OddType}_${Math.floor(Odd)}`;
  // A digit from 1 to 8 anywhere in Numbers adds its colour, in the order of COLORS and not of the
  // text: "81" gives red, then black.
  const dots = COLORS.filter((_, index) => Numbers?.includes(String(index + 1)));
  return [{ label, value: text(`dezav_ticket_details_description_${key}`), dots }];
}
