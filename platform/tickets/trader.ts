import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { World } from '../world';
import { Change, tradersHabits, Verdict } from './by-hand';
import { say } from './messages';
import { BetMatch, BetSystem, isLive, Slip, Ticket } from './ticket';
import type { Tickets } from './tickets';

/** How long the trader thinks, by hand. */
const THINKS = 3000;

/** The client waits for as long as it may; only then is a ticket given up. */
const GRACE = 5000;

/** Looks at tickets that aren't taken at once. */
export class Trader {
  private readonly waiting: Ticket[] = [];

  constructor(
    private readonly world: World,
    private readonly tickets: Tickets,
  ) {}

  /** Leaves a ticket with the trader, who decides by habit or when a test says so. */
  ask(ticket: Ticket, byHabit: boolean): void {
    this.waiting.push(ticket);
    const patience = Number(this.world.configuration.parameter('BET_AUTHORIZATION_TIMEOUT')) || 30;
    this.tickets.later(patience * 1000 + GRACE, () => {
      if (ticket.state === 'waiting') this.decide({ verdict: 'run out' }, ticket);
    });
    if (!byHabit) return;
    const habit = tradersHabits.find(({ stake }) => stake === ticket.slip.stake);
    const verdict: Verdict = habit?.decide(ticket.slip) ?? { verdict: 'accept' };
    if (verdict.verdict !== 'run out')
      this.tickets.later(THINKS, () => {
        if (habit?.unheard) this.world.broker.cut();
        this.decide(verdict, ticket);
      });
  }

  /** Decides about a ticket, or about the one that has waited longest. False when none is waiting. */
  decide(decision: Verdict, ticket = this.waiting[0]): boolean {
    const place = ticket ? this.waiting.indexOf(ticket) : -1;
    if (!ticket || place < 0) return false;
    this.waiting.splice(place, 1);
    if (decision.verdict === 'accept') this.tickets.place(ticket);
    else if (decision.verdict === 'change') this.offerChange(ticket, decision);
    else {
      this.tickets.refuse(ticket);
      if (decision.verdict === 'run out') this.tickets.tell(ticket, 'TICKET_CONFIRM_TIMEOUT', 'tooLate');
      else {
        const again = decision.verdict === 'refuse for now';
        this.tickets.tell(ticket, again ? 'PAYIN_DENIED_TRY_AGAIN' : 'PAYIN_DENIED', 'denied');
      }
    }
    return true;
  }

  /** The player's answer to a changed ticket. An error says that there is no ticket in the end. */
  answerChange(ticket: Ticket, accepts: boolean): ZorbResponse {
    const { change, language, code, slip } = ticket;
    if (ticket.state !== 'changed' || !change)
      return { zorbResponseStatus: 'ERROR', message: say(language, 'noChange') };
    if (!accepts) {
      this.tickets.refuse(ticket);
      return { zorbResponseStatus: 'ERROR', message: say(language, 'declined') };
    }
    this.tickets.giveBack(ticket, slip.stake - change.slip.stake);
    ticket.slip = change.slip;
    delete ticket.change;
    this.tickets.place(ticket);
    return { zorbResponseStatus: 'OK', message: say(language, 'placed', code) };
  }

  private offerChange(ticket: Ticket, change: Change): void {
    const live = isLive(ticket.slip);
    const time = this.world.configuration.parameter(
      live ? 'ZORB_AUTH_CHANGED_LIVE_TICKET_IUSER_DURATION' : 'ZORB_AUTH_CHANGED_TICKET_IUSER_DURATION',
    );
    const seconds = live ? Number(time ?? 30) : Number(time ?? 1) * 60;
    const until = this.world.clock.now() + seconds * 1000;
    ticket.state = 'changed';
    ticket.paidIn = ticket.slip;
    ticket.change = { slip: changed(ticket.slip, change), until };
    this.tickets.tell(ticket, 'TICKET_ACCEPTED_WITH_CHANGES', 'changed');
    this.tickets.later(seconds * 1000, () => {
      if (ticket.state !== 'changed') return;
      this.tickets.refuse(ticket);
      this.tickets.tell(ticket, 'TICKET_CONFIRM_TIMEOUT', 'tooLate');
    });
  }
}

/** The slip as the trader would take it. A match that is taken out stays in it, marked. */
function changed({ stake, systems }: Slip, { odd, value, stake: lower, without }: Change): Slip {
  const changedMatch = (match: BetMatch, isFirst: boolean): BetMatch => ({
    ...match,
    bets: match.bets.map((bet, place) =>
      isFirst && place === 0 ? { ...bet, odd: odd ?? bet.odd, value: value ?? bet.value } : bet,
    ),
    ...(match.fixture.matchCode === without ? { removed: true } : {}),
  });
  return {
    stake: lower ?? stake,
    systems: systems.map(({ hits, matches }, system): BetSystem => {
      const left = matches.filter(({ fixture }) => fixture.matchCode !== without).length;
      return {
        matches: matches.map((match, place) => changedMatch(match, system + place === 0)),
        // All that had to win still has to.
        hits: [...new Set(hits.map((count) => Math.min(count, left)))],
      };
    }),
  };
}
