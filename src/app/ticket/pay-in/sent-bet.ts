import { ITicket } from '../../played-tickets/played-ticket';
import { getMatchesAsArray, Ticket, TicketMatch, tipKeyOf } from '../slip/ticket';

/** A slip as it was sent. Of one with `betBuilder`, only that and the stake are the bet. */
export interface SentBet {
  readonly ticket: Ticket;
  readonly freeBet: boolean;
}

/** Whether a slip plays what was sent: tips, system and stake. An odd that has moved makes no other bet. */
export const isSamePlay = ({ ticket: sent }: SentBet, held: Ticket): boolean =>
  playOf(sent, !!sent.betBuilder) === playOf(held, !!sent.betBuilder);

/** The same, and paid from the same purse. */
export const isSameBet = (one: SentBet, other: SentBet): boolean =>
  isSamePlay(one, other.ticket) &&
  one.freeBet === other.freeBet &&
  (one.ticket.giftUuid ?? null) === (other.ticket.giftUuid ?? null);

const playOf = ({ betBuilder, payin, systems }: Ticket, ofBuilder: boolean): string =>
  JSON.stringify([
    payin,
    ofBuilder ? betBuilder : systems.map(({ id, hits, matches }) => [id, hits, tipsOf(matches)]).sort(),
  ]);

/** In one order, whatever the order of the taps was. */
const tipsOf = (matches: readonly TicketMatch[]): string[] =>
  matches
    .flatMap(({ code, tipTypes }) =>
      tipTypes.map((tip) => [code, tipKeyOf(tip), tip.isLive, tip.specialValue].join(' ')),
    )
    .sort();

/**
 * The one that the platform took of the bets that were sent under one uuid: it has most in common with the
 * platform's record, and was sent last of those that have.
 */
export function takenBet(record: ITicket, sent: readonly SentBet[]): SentBet | undefined {
  const facts = new Set(factsOfRecord(record));
  const inCommon = ({ ticket }: SentBet): number => factsOf(ticket).filter((fact) => facts.has(fact)).length;
  return [...sent].reverse().sort((one, other) => inCommon(other) - inCommon(one))[0];
}

const factsOf = (ticket: Ticket): string[] => {
  if (ticket.betBuilder) {
    const { betBuilderData, matchCode } = ticket.betBuilder;
    const { BetBuilder } = (betBuilderData ?? {}) as { BetBuilder?: { Price?: unknown } };
    return [`stake ${ticket.payin}`, `match ${matchCode}`, `odd ${String(BetBuilder?.Price)}`];
  }
  const matches = getMatchesAsArray(ticket);
  const tips = matches.flatMap(({ code, tipTypes }) => tipTypes.map((tip) => `${code} ${tipKeyOf(tip)}`));
  return [`stake ${ticket.payin}`, `of ${ticket.noOfCombinations}`, `all ${matches.length}`, ...tips];
};

const factsOfRecord = (record: Partial<ITicket>): string[] => {
  const { payIn, numOfCombinations, maxTotalOdd, ticketStatusSystem = [] } = record;
  const matches = ticketStatusSystem.flatMap(({ ticketStatusMatch }) => ticketStatusMatch);
  const tips = matches.flatMap(({ code, ticketStatusTipType }) =>
    ticketStatusTipType.map((tip) => `${code} ${tip.code}`),
  );
  return [
    `stake ${payIn}`,
    `of ${numOfCombinations}`,
    `all ${matches.length}`,
    ...tips,
    ...matches.map(({ code }) => `match ${code}`),
    `odd ${maxTotalOdd}`,
  ];
};
