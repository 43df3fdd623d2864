/*
 * Values open tickets and pays them out early. A request is checked against the ticket's present
 * worth, then paid or refused at once, or left pending until a timer brings the outcome. An
 * outcome may be an offer, which waits for `answerOffer` or its own deadline, whichever comes
 * first. Pending tickets and open offers are shared by all these steps, and `end` clears both
 * together.
 */
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { Player } from '../people/accounts';
import type { Language } from '../language';
import type { World } from '../world';
import { CashOutAnswer, cashOutHabits } from './by-hand';
import { inMoney, MessageKey, say } from './messages';
import { moneyOf, rounded } from './money';
import { Bet, outcomeOf, playOf, Ticket } from './ticket';
import type { Tickets } from './tickets';

export interface CashOutRequest {
  ticketUuid: string;
  requestUuid: string;
  /** What the player was offered. */
  value: number;
  token: string;
  /**
   * Used just for refusing a ticket that isn't found or isn't the player's; otherwise the ticket's
   * own language counts.
   */
  language?: Language;
}

/** What a test wants to happen to the next cash-out. */
export interface CashOutPlan {
  answer: CashOutAnswer;
  /** What is offered in the place of what was asked for. */
  amount?: number;
  /** Milliseconds until the notification. */
  after?: number;
  /** Milliseconds for which an offer is good. */
  lasts?: number;
}

/** The operator's part of what a ticket is worth. */
const FEE = 0.05;

type NotifiedAnswer = Exclude<CashOutAnswer, 'pay' | 'refuse' | 'silence'>;

/** Pays tickets out before their matches are over. */
export class CashOuts {
  /**
   * Taken from the front, one for each request that reaches `answer`, even if that request is then
   * denied for another reason.
   */
  readonly plans: CashOutPlan[] = [];
  private readonly answers = new Map<string, ZorbResponse<string>>();
  /** Requests without an outcome, by ticket. */
  private readonly pending = new Set<Ticket>();
  private readonly offers = new Map<string, { ticket: Ticket; amount: number }>();

  constructor(
    private readonly world: World,
    private readonly tickets: Tickets,
  ) {}

  /**
   * A pending ticket has no value either, so a second request under another uuid is denied until
   * the first has ended.
   */
  isAllowed(ticket: Ticket): boolean {
    const { state, betBuilder, purse } = ticket;
    return state === 'open' && !betBuilder && purse === 'balance' && !this.pending.has(ticket);
  }

  /** What a ticket is worth now, by the odds of what is still open; null while one of them isn't offered. */
  valueOf(ticket: Ticket): number | null {
    const { world } = this;
    if (!this.isAllowed(ticket)) return null;
    const closed: Bet[] = [];
    // Each bet gets a factor in the place of its odd: 0 if lost, 1 if void, its full odd if won,
    // and the old odd over the present one while open. Taken at 2.00 and now at 1.60, a bet counts
    // 1.25.
    const play = playOf(ticket.slip, (fixture, bet) => {
      const outcome = outcomeOf(world, fixture, bet);
      if (outcome) return outcome === 'lost' ? 0 : outcome === 'void' ? 1 : bet.odd;
      const now = world.offer.odd(fixture.matchCode, bet.tipType, bet.value);
      // The factor made with `?? 1` is never used, since one closed bet makes the whole value
      // null.
      if (now === null) closed.push(bet);
      return bet.odd / (now ?? 1);
    });
    const rules = world.configuration.parameter;
    const money = closed.length === 0 ? moneyOf(play, rules, Infinity) : null;
    if (!money) return null;
    // With a stake of 100, one combination and a maximum odd of 1.25 this gives 100 * 1.25 * 0.95
    // = 118.75. The limit below is the most the ticket could win at its original odds.
    const worth = (play.stake / money.combinations) * money.maxOdd * (1 - FEE);
    const most = moneyOf(playOf(ticket.slip), rules, Infinity)?.maxWin ?? 0;
    // A worth that rounds to 0 becomes null, so a lost ticket can't be cashed out.
    return rounded(Math.min(worth, most), rules) || null;
  }

  /** The same request sent again gets its first answer. */
  request(player: Player, request: CashOutRequest): ZorbResponse<string> {
    const known = this.answers.get(request.requestUuid);
    if (known) return known;
    const ticket = this.tickets.find(request.ticketUuid);
    const answer: ZorbResponse<string> =
      ticket?.player === player
        ? this.answer(ticket, request)
        : { zorbResponseStatus: 'ERROR', message: say(request.language ?? 'en', 'cashOutDenied') };
    // Refusals are remembered too: a new try needs a new uuid. Without a uuid nothing is kept.
    if (request.requestUuid) this.answers.set(request.requestUuid, answer);
    return answer;
  }

  /** The player's answer to an offer. */
  answerOffer(
    player: Player,
    requestUuid: string,
    accepts: boolean,
    language: Language = 'en',
  ): ZorbResponse {
    const offer = this.offers.get(requestUuid);
    if (offer?.ticket.player !== player || offer.ticket.state !== 'open')
      return { zorbResponseStatus: 'ERROR', message: say(language, 'cashOutOver') };
    const { ticket, amount } = offer;
    // Comes before the payment, so that the timer set in `offer` finds nothing left to expire.
    // After a refusal the ticket can be cashed out again.
    this.end(ticket, requestUuid);
    if (!accepts) return { zorbResponseStatus: 'OK', message: say(ticket.language, 'cashOutDeclined') };
    this.tickets.pay(ticket, amount, { cashOut: true });
    return { zorbResponseStatus: 'OK', message: this.paidText(ticket, amount) };
  }

  private answer(ticket: Ticket, { requestUuid, value, token }: CashOutRequest): ZorbResponse<string> {
    const { language } = ticket;
    const now = this.valueOf(ticket);
    const plan = this.plans.shift() ?? this.habit(ticket, value, now ?? 0);
    if (now === null || token !== ticket.token || !(value > 0) || plan.answer === 'refuse')
      return { zorbResponseStatus: 'ERROR', message: say(language, 'cashOutDenied') };
    if (plan.answer === 'pay') {
      this.tickets.pay(ticket, value, { cashOut: true });
      return { zorbResponseStatus: 'OK', message: this.paidText(ticket, value), data: 'payout' };
    }
    // Must follow `valueOf`, which gives null for pending tickets.
    this.pending.add(ticket);
    const { answer } = plan;
    if (answer !== 'silence')
      this.tickets.later(plan.after ?? 2000, () => {
        this.notify(ticket, requestUuid, answer, plan.amount ?? value, plan.lasts);
      });
    else
      this.tickets.later(60_000, () => {
        this.end(ticket, requestUuid);
      });
    return { zorbResponseStatus: 'OK', message: say(language, 'cashOutWaits'), data: 'authorization' };
  }

  /** Small amounts are paid at once, unless the ticket has lost worth since the player saw it. */
  private habit({ slip }: Ticket, value: number, now: number): CashOutPlan {
    // The order decides: a listed stake goes before the comparison of values, and that before the
    // limit for small amounts. At a present worth of 100, a stake of 71 is offered 90; with an
    // unlisted stake, asking 104 brings an offer of 100, while 102 is accepted as asked.
    const rules = this.world.configuration.parameter;
    const least = rules('B_PREPAYMENT_MIN_AUTHORIZATION_AMOUNT');
    const habit = cashOutHabits.find(({ stake }) => stake === slip.stake);
    const offer = { answer: 'PREPAYMENT_CONFIRM_REQUIRED', amount: rounded(0.9 * now, rules) } as const;
    if (habit?.answer === offer.answer) return offer;
    if (habit) return habit;
    // Odds move while the player decides; small differences are the operator’s.
    if (value > now * 1.03) return { ...offer, amount: now };
    const isSmall = least === null || value <= Number(least);
    return { answer: isSmall && rules('B_USE_AUTOMATIC_PREPAYMENT') ? 'pay' : 'PREPAYMENT_APPROVED' };
  }

  private notify(
    ticket: Ticket,
    requestUuid: string,
    planned: NotifiedAnswer,
    amount: number,
    lasts = 20_000,
  ): void {
    // Its matches may have ended in the meantime.
    const answer = ticket.state === 'open' ? planned : 'PREPAYMENT_EXPIRED';
    // Returns without `end`, so the ticket stays pending for as long as the offer is open.
    if (answer === 'PREPAYMENT_CONFIRM_REQUIRED') {
      this.offer(ticket, requestUuid, amount, lasts);
      return;
    }
    this.end(ticket, requestUuid);
    const pay = (): void => {
      // Looks at the state again at the moment of paying, so that a ticket which is no longer open
      // isn't paid.
      if (ticket.state === 'open') this.tickets.pay(ticket, amount, { cashOut: true, requestUuid });
    };
    if (answer === 'PAYOUT') pay();
    else if (answer === 'PREPAYMENT_APPROVED') {
      this.tell(ticket, requestUuid, answer, 'cashOutApproved');
      pay();
    } else this.tell(ticket, requestUuid, answer, 'cashOutDenied');
  }

  private offer(ticket: Ticket, requestUuid: string, amount: number, lasts: number): void {
    this.offers.set(requestUuid, { ticket, amount });
    const requestDeadline = this.world.clock.now() + lasts;
    this.tell(ticket, requestUuid, 'PREPAYMENT_CONFIRM_REQUIRED', 'cashOutOffer', {
      proposedPayout: amount,
      requestDeadline,
    });
    this.tickets.later(lasts, () => {
      // The offer is gone once the player has answered it, and then no expiry is told.
      if (!this.offers.has(requestUuid)) return;
      this.end(ticket, requestUuid);
      this.tell(ticket, requestUuid, 'PREPAYMENT_CONFIRM_EXPIRED', 'cashOutOver');
    });
  }

  private end(ticket: Ticket, requestUuid: string): void {
    this.pending.delete(ticket);
    this.offers.delete(requestUuid);
  }

  private tell(
    ticket: Ticket,
    prepaymentUuid: string,
    type: NotifiedAnswer,
    text: MessageKey,
    data: { proposedPayout?: number; requestDeadline?: number } = {},
  ): void {
    // Only an offer puts an amount into its text; the other notifications have no values to fill
    // in.
    const values = data.proposedPayout === undefined ? [] : [inMoney(data.proposedPayout)];
    this.tickets.tell(ticket, type, text, values, { prepaymentUuid, ...data });
  }

  private paidText({ language, code }: Ticket, amount: number): string {
    return say(language, 'cashedOut', code, inMoney(amount));
  }
}
