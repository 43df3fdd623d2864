import { inject, Injectable } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { map, switchMap, tap } from 'rxjs';
import { BalanceService } from '../../account/balance.service';
import { PlatformTime } from '../../core/platform-time';
import { AuthStateService } from '../../core/session/auth-state.service';
import { playerChanges } from '../../core/session/player-changes';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { ITicket } from '../../played-tickets/played-ticket';
import type { Outcome } from '../authorization/ticket-auth-helper.service';
import { decisionTime } from '../decision-time';
import { emptyTicket, leastPayin, withoutStarted } from '../slip/edits';
import { withPayin } from '../slip/stake';
import { getMatchesAsArray, holdsBet, Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { Slips } from '../slips.service';
import { TicketEvents } from '../ticket-events';
import { OpenPayIn, openPayIns } from './open-pay-ins';
import { PaidInSlips } from './paid-in-slips.service';
import { Held, isTaken, nextStep, Step, Word } from './pay-in-course';
import { NamedBet, PayInMessages, SLIP_MENU } from './pay-in-messages.service';
import { PayInParts } from './pay-in-parts.service';
import { PayinResponse } from './pay-in-reply';
import { FoundTicket, PayInRequests } from './pay-in-requests.service';
import { isSameBet, isSamePlay, SentBet, takenBet } from './sent-bet';

/** What has been heard of a pay-in, by whichever way. */
export interface News {
  word: Word;
  /** The platform's record of the ticket. Without it, the news is about the bet that was sent last. */
  record?: ITicket;
  reply?: PayinResponse;
  /** The platform's own words. */
  message?: string | null;
  /** The player has read them in a toast. */
  isToasted?: boolean;
  /** The bet that the player has just asked for. */
  asked?: SentBet;
}

/** Sees to it that the player hears what became of every pay-in, and that only what was paid in leaves the slip. */
@Injectable({ providedIn: 'root' })
export class PayInOutcomes {
  private readonly authState = inject(AuthStateService);
  private readonly balances = inject(BalanceService);
  private readonly events = inject(TicketEvents);
  private readonly menu = inject(MenuController);
  private readonly messages = inject(PayInMessages);
  private readonly paidIn = inject(PaidInSlips);
  private readonly parts = inject(PayInParts);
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

  /** Goes by the platform's record of the ticket, for a pay-in whose reply is missing. */
  async lookUp(processor: TicketProcessor, payIn: OpenPayIn): Promise<void> {
    const found = await this.requests.find(payIn.uuid);
    const { authorization } = await this.parts.load();
    const isRefused = found === false && authorization.isRefused(payIn.uuid);
    const news: News = isRefused ? { word: 'refused' } : newsOf(found);
    await this.hear(processor, payIn, { ...news, asked: payIn.sent.at(-1) });
  }

  /** Ends when the slip is free again. A decision that is still to come is then awaited beside it. */
  async hear(processor: TicketProcessor, payIn: OpenPayIn, news: News): Promise<void> {
    const { uuid, state, player } = payIn;
    const { word, record, reply, isToasted } = news;
    const taken = record ? takenBet(record, payIn.sent) : payIn.sent.at(-1);
    const held = heldBy(processor.ticket(), payIn, this.time.now(), taken, news.asked);
    const step = nextStep(state, word, held);
    const hasIt = word === 'placed' || word === 'deciding';
    // As long as the player hasn't been told, a restart finds it.
    const untold = isTaken(state) ? state : 'taken';
    const next = { ...payIn, state: step.keeps ?? untold, sent: hasIt && taken ? [taken] : payIn.sent };
    // Without a web socket, nobody tells what the stake has left, or what a refusal has given back.
    if (hasIt || isTaken(state)) this.balances.refresh();
    // Nothing follows from a refusal, which may have ended the session as well.
    const isRefusal = word === 'refused' && reply !== undefined;
    if (isRefusal) openPayIns.remove(uuid);
    else openPayIns.keep(next);
    if (hasIt) {
      const ticket =
        taken?.ticket ?? (step.leavesSlip ? processor.ticket() : emptyTicket(record?.payIn ?? null));
      // With the warning, this ticket had its outcome.
      if (state !== 'unconfirmed') this.paidIn.report(uuid, player, ticket);
      if (step.leavesSlip) this.clear(processor, payIn, ticket);
    }
    const { authorization } = await this.parts.load();
    if (step.keeps === null) authorization.stopListening(uuid);
    const isAnotherHere = await this.isAnotherHere(payIn);
    // Its player has yet to read it, once it is known that they are here.
    if (isAnotherHere === 'perhaps') openPayIns.keep(hasIt || word === 'refused' ? next : payIn);
    if (isAnotherHere) return;
    // Who has left is told after the next sign-in, and of a refusal at once: it may be what has signed them out.
    if (!isRefusal && !this.authState.isAuthenticated()) return;

    if (step.message) this.paidIn.settle(uuid, word === 'placed');
    if (hasIt || step.keeps === null) this.messages.withdrawWarning(uuid);
    if (isRefusal) {
      await this.messages.refuse(reply, processor, { ...processor.ticket(), uuid }, payIn.betBuilder);
    } else if (!isToasted) await this.tell(next, step, news);
    if (step.keeps === null) openPayIns.remove(uuid);
    else void this.follow(processor, next);
  }

  /**
   * Finds out what became of the pay-ins that a player left without a reply. While the page is open, it follows by
   * itself those that the platform has answered.
   */
  private async settle(player: string, isLineBack: boolean): Promise<void> {
    for (const open of openPayIns.of(player)) {
      const processor = this.slips.processors[open.ticketIndex];
      if (!processor || (isLineBack && isTaken(open.state))) continue;
      const found = await this.requests.find(open.uuid);
      // Once is enough, or every start would begin with the same warning.
      const isNews = found || isTaken(open.state) || (open.state === 'sent' && !isLineBack);
      if (isNews) await this.hear(processor, open, newsOf(found));
    }
  }

  /** Listens on until the outcome is known, however late. */
  private async follow(processor: TicketProcessor, payIn: OpenPayIn): Promise<void> {
    const { uuid, player, state } = payIn;
    const { authorization } = await this.parts.load();
    const outcome: Outcome =
      state === 'taken'
        ? await authorization.handleAuthorizationRequired(uuid)
        : await authorization.lateOutcome(uuid, isTaken(state));
    if (outcome.isToasted) this.messages.withdrawWarning(uuid);
    const isOpen = openPayIns.of(player).some((open) => open.uuid === uuid && open.state === state);
    // Another tap has found out, or another tab. Whoever looks at a spinner here is told all the same.
    if (!isOpen && (state !== 'taken' || outcome.word === 'no answer')) {
      this.paidIn.settle(uuid, outcome.word === 'placed');
      return;
    }
    if (isTaken(state)) {
      await this.hear(processor, payIn, outcome);
      return;
    }
    this.slips.whenFree(
      () =>
        void this.slips.whilePaying(async () => {
          const found = await this.requests.find(uuid);
          // Without the record nobody knows which of several bets it was: the next tap asks again.
          if (found === null && payIn.sent.length > 1) return;
          await this.hear(processor, payIn, { ...outcome, record: found || undefined });
        }),
    );
  }

  /** The platform has the ticket: what was paid in leaves the slip. */
  private clear(processor: TicketProcessor, { betBuilder }: OpenPayIn, ticket: Ticket): void {
    if (betBuilder) {
      processor.edit((held) => withPayin({ ...held, betBuilder: null }, leastPayin() ?? undefined));
      this.events.betBuilderNewTicket.next();
    } else {
      // Played again, it is another pay-in.
      processor.copyTicketToLast({ ...ticket, uuid: undefined });
      processor.newTicket();
      this.events.newTicket();
    }
    void this.menu.close(SLIP_MENU);
  }

  /**
   * Then it is none of their business, nor their money. "perhaps" while somebody is signed in and nobody can tell who:
   * the pay-in stays open then, and is asked about once its player is known to be here.
   */
  async isAnotherHere({ player }: OpenPayIn): Promise<boolean | 'perhaps'> {
    if (!this.authState.isAuthenticated()) return false;
    const user = await this.users.findIUserInfo(decisionTime());
    if (!this.authState.isAuthenticated()) return false;
    return user ? user.uuid !== player : 'perhaps';
  }

  private async tell(payIn: OpenPayIn, { isNamed, message }: Step, news: News): Promise<void> {
    if (!message) return;
    const { uuid, betBuilder, state, sent } = payIn;
    const canCopy = isTaken(state) && !betBuilder && !isNamed;
    const canShare = canCopy && !sent.at(-1)?.freeBet;
    const buttons = [
      { text: 'OK' },
      ...(canCopy ? this.messages.copyButton() : []),
      ...(canShare ? this.messages.shareButton(news.reply?.ticket) : []),
    ];
    const platformsWords = news.message || (!isNamed && news.reply?.message);
    const ownWords = (): Promise<string> | string =>
      isNamed ? this.naming(payIn, message.text, news) : this.text(message.text);
    const text = platformsWords || (await ownWords());
    const isSlipWaiting = isNamed && holdsBet(this.slips.ticket());
    const rest = isSlipWaiting ? `<br><br>${this.text('ticket.slip_not_placed')}` : '';
    await this.messages.tell(uuid, text + rest, message.kind, buttons);
  }

  /** The trader may have changed a bet that is placed: only the platform knows what it is now. */
  private async naming({ uuid, sent }: OpenPayIn, text: string, { word, record }: News): Promise<string> {
    if (word !== 'placed') return this.messages.naming(text, betOf(sent.at(-1)));
    const found = record ?? (await this.requests.find(uuid));
    return this.messages.naming(text, found ? recordedBet(found) : undefined);
  }
}

export function newsOf(found: FoundTicket): News {
  if (!found) return { word: found === false ? 'unknown' : 'no answer' };
  // An open ticket may still be with the trader: only a notification tells.
  return { word: (found.status ?? 0) > 0 ? 'placed' : 'deciding', record: found };
}

function heldBy(slip: Ticket, payIn: OpenPayIn, now: number, taken?: SentBet, asked?: SentBet): Held {
  const isSame = taken
    ? isStillHeld(taken, slip, now) && (!asked || isSameBet(taken, asked))
    : slip.uuid === payIn.uuid;
  // A slip that was played again looks the same, but has not been sent.
  if (isSame && (!isTaken(payIn.state) || slip.uuid === payIn.uuid)) return 'this bet';
  return (payIn.betBuilder ? slip.betBuilder : slip.systems.length > 0) ? 'another bet' : 'nothing';
}

/** A page that is opened later leaves out what has started since. */
const isStillHeld = (sent: SentBet, held: Ticket, now: number): boolean =>
  isSamePlay(sent, held) || isSamePlay({ ...sent, ticket: withoutStarted(sent.ticket, now) }, held);

const betOf = (sent: SentBet | undefined): NamedBet | undefined =>
  sent && {
    matches: sent.ticket.betBuilder ? [] : getMatchesAsArray(sent.ticket).map(nameOf),
    stake: sent.ticket.payin,
  };

const recordedBet = ({ ticketStatusSystem = [], payIn }: Partial<ITicket>): NamedBet => ({
  matches: ticketStatusSystem
    .flatMap(({ ticketStatusMatch }) => ticketStatusMatch)
    .filter(({ deleted }) => !deleted)
    .map(nameOf),
  stake: payIn,
});

const nameOf = ({ home = '', away = '' }: { home?: string; away?: string }): string => `${home} – ${away}`;
