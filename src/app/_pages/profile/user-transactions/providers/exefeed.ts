/*
 * Asks for a translated ticket, takes it out of its wrapper and reads it into an optional head
 * block and one block per bet. The application of the transaction, not the one in ticketInfo,
 * decides whether a bet is read as keno or as a list of selections. The currency, on the other
 * hand, comes from ticketInfo and not from the reading that is passed in.
 */
import { map } from 'rxjs';
import { notEmpty } from '../../../../core/http/not-empty';
import { Text } from '../../../../core/texts/texts';
import { ProviderTicket, Sent, shown, TicketBlock, TicketLine } from './provider-ticket';

interface ExefeedTicketInfo {
  application?: string | null;
  status?: string | null;
  ticket_id?: Sent;
  ticket_code?: string | null;
  created?: string | null;
  amount?: Sent;
  max_payout?: Sent;
  payout?: Sent;
  ccy?: string | null;
}

interface ExefeedSelection {
  market_code?: string | null;
  band?: string | null;
  selection_code?: string | null;
  odd?: Sent;
  amount?: Sent;
}

interface ExefeedBet {
  round?: Sent;
  /** A date or time. */
  kot?: string | null;
  selections?: ExefeedSelection[] | null;
  /** The rest is a bet of keno. */
  selectedNumbers?: string | null;
  fixes?: Sent;
  systems?: string | null;
  number_of_combinations?: Sent;
  stake_per_combination?: Sent;
}

interface ExefeedTicket {
  ticketInfo?: ExefeedTicketInfo | null;
  bets?: ExefeedBet[] | null;
}

interface ExefeedTicketReply {
  ticketTranslation?: ExefeedTicket | null;
}

export const exefeed: ProviderTicket<ExefeedTicket> = {
  // A missing ticket becomes null before notEmpty() sees it, and read is given the ticket itself
  // instead of the reply around it.
  ask: (service, transaction) =>
    service.getTranslatedExefeedTicketDetails<ExefeedTicketReply>(transaction).pipe(
      map(({ ticketTranslation }) => ticketTranslation ?? null),
      notEmpty(),
    ),
  read: ({ ticketInfo, bets }, { transaction: { application }, text }) => {
    const isKeno = application === 'greek-keno' || application === 'e-keno';
    const ccy = ticketInfo?.ccy ?? '';
    // The round and the date are dropped when empty, and a round of 0 counts as empty. The index
    // is raised by one so that keno bets are numbered from 1.
    const blocks = (bets ?? []).map((bet, index) => ({
      lines: [
        ...withValue([
          { label: text('l_transaction.BINGO.ticketDetails.ROUND_NUMBER'), value: shown(bet.round || '') },
          { label: text('payment.date'), value: bet.kot ?? '' },
        ]),
        ...(isKeno ? kenoLines(bet, index + 1, text) : selectionLines(bet, ccy, text)),
      ],
    }));
    // Without ticketInfo there is no head, and the amounts of the selections stand without a
    // currency.
    return [...(ticketInfo ? [headOf(ticketInfo, ccy, text)] : []), ...blocks];
  },
};

/**
 * It is the text that counts: "0" is kept, while '' and undefined are dropped with their label.
 */
const withValue = (lines: TicketLine[]): TicketLine[] => lines.filter(({ value }) => value);

function headOf(ticket: ExefeedTicketInfo, ccy: string, text: Text): TicketBlock {
  // A numeric 0 gives no text, so withValue drops its line and a payout of 0 shows no win. The
  // text "0" is truthy and would read "0 RSD".
  const amount = (value: Sent): string => (value ? `${value} ${ccy}` : '');
  return {
    title: ticket.application?.toUpperCase(),
    lines: withValue([
      { label: text('nsoft7.ticket.status'), value: ticket.status ?? '' },
      { label: text('nsoft7.ticket.barcode'), value: ticket.ticket_id ? (ticket.ticket_code ?? '') : '' },
      { label: text('nsoft7.ticket.paymentDate'), value: ticket.created ?? '' },
      { label: text('profile_t_history.total_stake'), value: amount(ticket.amount) },
      { label: text('max_withdraw_all'), value: amount(ticket.max_payout) },
      { label: text('nsoft7.ticket.win'), value: amount(ticket.payout) },
    ]),
  };
}

/**
 * Missing parts fall out before the join: market "Place" with band "top" and code "1", but no odd
 * or amount, gives "Place - top;" and "1;" on two lines. Odd and amount are tested against null,
 * so a 0 is still shown.
 */
const selectionLines = ({ selections }: ExefeedBet, ccy: string, text: Text): TicketLine[] =>
  (selections ?? []).map(({ market_code, band, selection_code, odd, amount }, index) => ({
    label: `${text('global.bet')} ${index + 1}`,
    value: [
      market_code && (band ? `${market_code} - ${band};\n` : `${market_code} `),
      selection_code && `${selection_code};\n`,
      odd != null && `${text('global.odd')} ${odd};\n`,
      amount != null && `${text('nsoft7.ticket.amount')}: ${`${amount} ${ccy}`.trim()};`,
    ]
      .filter(Boolean)
      .join(''),
  }));

/**
 * These lines don't pass through withValue, so a label stays even where the bet has nothing for
 * it.
 */
const kenoLines = (bet: ExefeedBet, place: number, text: Text): TicketLine[] => [
  { label: `${text('global.bet')} ${place}` },
  { label: text('ticket_status.eTicket.alea.type.0.name'), value: bet.selectedNumbers ?? '' },
  { label: text('profile.info.ticket.match.fix'), value: shown(bet.fixes) },
  { label: text('nx_tickets.preview.system'), value: bet.systems ?? '' },
  { label: text('nx_profile.info.ticket.match.combinations'), value: shown(bet.number_of_combinations) },
  { label: text('ticket_details_stake_per_combination'), value: shown(bet.stake_per_combination) },
];
