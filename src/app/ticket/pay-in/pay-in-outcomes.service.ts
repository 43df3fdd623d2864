import { inject, Injectable, Injector } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { map, switchMap, tap } from 'rxjs';
import { PlatformTime } from '../../core/platform-time';
import { AuthStateService } from '../../core/session/auth-state.service';
import { playerChanges } from '../../core/session/player-changes';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { ITicket } from '../../played-tickets/played-ticket';
import { emptyTicket, leastPayin, withoutStarted } from '../slip/edits';
import { withPayin } from '../slip/stake';
import { getMatchesAsArray, holdsBet, Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { Slips } from '../slips.service';
import { TicketEvents } from '../ticket-events';
import { OpenPayIn, openPayIns } from './open-pay-ins';
import { PaidInSlips } from './paid-in-slips.service';
import { AwaitedBet, TICKET_ALERTS, TICKET_AUTHORIZATION, TicketAuthorization } from './pay-in-neighbours';
import { FoundTicket, PayInRequests } from './pay-in-requests.service';
import { isSameBet, isSamePlay, SentBet, takenBet } from './sent-bet';

/** What the platform's reply says, or would have said. */
interface Answer {
  found: FoundTicket;
  /** The bet that the player has just asked for. */
  asked?: SentBet;
  isAccepted?: boolean;
}

export const SLIP_MENU = 'ticketMenu';

/** Sees to it that the player hears what became of every pay-in, and that only what was paid in leaves the slip. */
@Injectable({ providedIn: 'root' })
export class PayInOutcomes {
  private readonly authState = inject(AuthStateService);
  private readonly events = inject(TicketEvents);
  private readonly injector = inject(Injector);
  private readonly menu = inject(MenuController);
  private readonly paidIn = inject(PaidInSlips);
  private readonly requests = inject(PayInRequests);
  private readonly slips = inject(Slips);
  private readonly text = texts();
  private readonly time = inject(PlatformTime);
  private readonly users = inject(UserService);

  constructor() {
    const connections = inject(LiveMessageProcessorService).getInitMessageProceededObservable();
    playerChanges()
      .pipe(
        tap(() => {
          for (const processor of this.slips.processors) processor.copyTicketToLast(null);
        }),
        // At once, and again after every break of the line.
        switchMap((player) => connections.pipe(map((_, breaks) => ({ player, isLineBack: breaks > 0 })))),
      )
      .subscribe(({ player, isLineBack }) => {
        if (player === null || openPayIns.of(player).length === 0) return;
        this.slips.whenFree(() => void this.slips.whilePaying(() => this.settle(player, isLineBack)));
      });
  }

  /** Goes by the platform's record of the ticket: a reply that is missing, or about another bet, says nothing. */
  async handleMissingReply(processor: TicketProcessor, payIn: OpenPayIn, answer: Answer): Promise<void> {
    const { found } = answer;
    if (found) {
      await this.handleFound(processor, payIn, { ...answer, found });
    } else if (!payIn.isAnswered) {
      await this.warn(payIn, found);
    } else {
      const bet = { ...betOf(payIn), isEarlier: payIn.isWarned === true || holdsBet(processor.ticket()) };
      // The platform forgets what it has refused.
      if (found === false) await this.awaitOutcome(payIn, { ...bet, decision: 'PAYIN_DENIED' });
      else {
        if (!payIn.isWarned) await this.warn(payIn, found);
        await this.awaitOutcome({ ...payIn, isWarned: true }, bet);
      }
    }
  }

  /**
   * Finds out what became of the pay-ins that a player left without a reply. While the page is open, it follows by
   * itself those that the platform has answered.
   */
  private async settle(player: string, isLineBack: boolean): Promise<void> {
    for (const open of openPayIns.of(player)) {
      const processor = this.slips.processors[open.ticketIndex];
      if (!processor || (isLineBack && open.isAnswered)) continue;
      const found = await this.requests.find(open.uuid);
      // Once is enough, or every start would begin with the same warning.
      const isKnown = found || open.isAnswered;
      if (isKnown || !(open.isWarned || isLineBack))
        await this.handleMissingReply(processor, open, { found });
    }
  }

  private async handleFound(
    processor: TicketProcessor,
    payIn: OpenPayIn,
    { found, asked, isAccepted }: Answer & { found: ITicket },
  ): Promise<void> {
    const { uuid, player, sent, isAnswered = false } = payIn;
    const held = processor.ticket();
    const taken = takenBet(found, sent);
    const isSame = taken
      ? this.isStillHeld(taken, held) && (!asked || isSameBet(taken, asked))
      : held.uuid === uuid;
    // A slip that was played again looks the same, but has not been sent.
    const isPaidIn = isSame && (!isAnswered || held.uuid === uuid);
    const isWarned = isAnswered && payIn.isWarned === true;
    const ticket = taken?.ticket ?? (isPaidIn ? held : emptyTicket(found.payIn ?? null));
    // With the warning, this ticket had its outcome.
    if (isPaidIn) this.renew(processor, payIn, ticket);
    else if (!isWarned) this.paidIn.report(uuid, player, ticket);
    await this.awaitOutcome(
      { ...payIn, isWarned },
      {
        ...betOf(payIn, found),
        isEarlier: isWarned || (!isPaidIn && holdsBet(held)),
        decision: isAccepted || (found.status ?? 0) > 0 ? 'BET' : undefined,
      },
    );
  }

  /** The platform has the ticket: what was paid in leaves the slip. */
  renew(processor: TicketProcessor, { uuid, player, betBuilder }: OpenPayIn, ticket: Ticket): void {
    this.paidIn.report(uuid, player, ticket);
    if (betBuilder) {
      processor.edit((held) => withPayin({ ...held, betBuilder: null }, leastPayin() ?? undefined));
      this.events.betBuilderNewTicket.next();
    } else {
      // Played again, it is another pay-in.
      processor.copyTicketToLast({ ...ticket, uuid: undefined });
      // Another tab may have put another bet in its place meanwhile.
      if (!this.isStillHeld({ ticket, freeBet: false }, processor.ticket())) return;
      processor.newTicket();
      this.events.newTicket();
    }
  }

  /** Stays on the device until the player has been told: a restart takes up the wait again. */
  async awaitOutcome(payIn: OpenPayIn, bet: AwaitedBet = betOf(payIn)): Promise<void> {
    openPayIns.keep({ ...payIn, isAnswered: true });
    const authorization = this.injector.get(await this.injector.get(TICKET_AUTHORIZATION)());
    if (await this.hasLeft(payIn)) return;
    void this.follow(payIn, bet, authorization);
    if (!bet.isEarlier) void this.menu.close(SLIP_MENU);
  }

  /** Whoever is here now, it is none of their business. The player is told after the next sign-in. */
  async hasLeft({ player }: OpenPayIn): Promise<boolean> {
    const user = (await this.users.getIUserInfo()) ?? this.users.getUserInfo();
    return !this.authState.isAuthenticated() || (user !== null && user.uuid !== player);
  }

  private async follow(payIn: OpenPayIn, bet: AwaitedBet, authorization: TicketAuthorization): Promise<void> {
    const { uuid, betBuilder } = payIn;
    const hasRead = payIn.isWarned && !bet.decision;
    const isTold = !hasRead && (await authorization.handleAuthorizationRequired(uuid, betBuilder, bet));
    if (!isTold) {
      openPayIns.keep({ ...payIn, isAnswered: true, isWarned: true });
      await authorization.tellOnceKnown(uuid, betBuilder, bet);
    }
    openPayIns.remove(uuid);
  }

  /** A page that is opened later leaves out what has started since. */
  private isStillHeld(sent: SentBet, held: Ticket): boolean {
    const left = { ...sent, ticket: withoutStarted(sent.ticket, this.time.now()) };
    return isSamePlay(sent, held) || isSamePlay(left, held);
  }

  /** The slip stays, and can only be sent under the same uuid. */
  private async warn(payIn: OpenPayIn, found: false | null): Promise<void> {
    openPayIns.keep({ ...payIn, isWarned: found === false });
    if (await this.hasLeft(payIn)) return;
    const alerts = this.injector.get(await this.injector.get(TICKET_ALERTS)());
    alerts.setTicketUuidInProcessing(null); // Whatever the platform says of it later is news.
    const isUnsure = found === null && !payIn.isAnswered;
    const message = isUnsure ? 'ticket.payin_unknown' : 'nx_ticket.authorization.timeout';
    alerts.ticketAlert(this.text('global.ticket'), this.text(message), 'warning');
  }
}

/** The platform knows best what it took; a refused ticket it doesn't know any more. */
function betOf({ sent }: OpenPayIn, found?: Partial<ITicket>): AwaitedBet {
  const ticket = sent.at(-1)?.ticket;
  const matches =
    found?.ticketStatusSystem?.flatMap(({ ticketStatusMatch }) => ticketStatusMatch) ??
    (ticket && !ticket.betBuilder ? getMatchesAsArray(ticket) : []);
  return {
    matches: matches.map(({ home = '', away = '' }) => `${home} – ${away}`),
    stake: found?.payIn ?? ticket?.payin ?? 0,
  };
}
