/*
 * Splits the coded text of each bet into its parts and shows those that are there, one block per
 * bet, below a block that holds only the application's name. leapBet does the splitting, and read
 * adds the labels and drops the empty lines.
 */
import { ProviderTicket, TicketLine } from './provider-ticket';

interface LeapTicketReply {
  /** "12:30:H:1:X@2.50" */
  bets?: { gameDescription?: string | null }[] | null;
}

export interface LeapBetLine {
  time?: string;
  /** The side of the pick. */
  ha?: string;
  tip?: string;
  tipType?: string;
  odds?: string;
}

export function leapBet(gameDescription: string): LeapBetLine {
  const [bet = '', odds] = gameDescription.split('@');
  const parts = bet.split(':');
  // The time has a colon of its own and so takes up two parts; it is used only with four or five
  // parts. "12:30:1:X@2" gives the time 12:30, tip 1, type X and odds 2.
  const time = `${parts[0] ?? ''}:${parts[1] ?? ''}`;
  switch (parts.length) {
    case 1:
      return { tip: parts[0], odds };
    case 2:
      return { tip: parts[0], tipType: parts[1], odds };
    case 4:
      return { time, tip: parts[2], tipType: parts[3], odds };
    case 5:
      return { time, ha: parts[2], tip: parts[3], tipType: parts[4], odds };
    // Three parts, or more than five, fit no form above, so just the odds are kept: "a:b:c@3"
    // shows 3.
    default:
      return { odds };
  }
}

export const leap: ProviderTicket<LeapTicketReply> = {
  ask: (service, transaction) => service.getTicketDetails(transaction),
  read: ({ bets }, { transaction, text }) => {
    const blocks = (bets ?? []).map(({ gameDescription }) => {
      const { time, ha, tip, tipType, odds } = leapBet(gameDescription ?? '');
      const lines: TicketLine[] = [
        { label: text('play.date'), value: time },
        { label: `${text('global.home')}-${text('global.away')}`, value: ha },
        { label: text('ticket_details_game'), value: tip && [tip, tipType].filter(Boolean).join('\u00a0') },
        { label: text('global.odd'), value: odds },
      ];
      return { lines: lines.filter(({ value }) => value) };
    });
    return [{ title: transaction.application ?? '', lines: [] }, ...blocks];
  },
};
