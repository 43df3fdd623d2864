/*
 * Takes a posted slip through to a written ticket, or to a refusal that says why. A repeat is
 * answered from memory; otherwise the slip is read, checked against the limits and paid for, then
 * written and either placed or handed to the trader. The checks run before the stake is booked, so
 * a NotTaken thrown by them leaves nothing to give back. Queued plans and a few special stakes
 * bring about chosen outcomes on purpose.
 */
import type { Player } from '../people/accounts';
import { blockedOf } from '../people/bonuses';
import type { Language } from '../language';
import type { World } from '../world';
import { CHANGED_ODD_STAKE, REFUSED_STAKE, TRADERS_STAKE } from './by-hand';
import { inMoney, MessageKey, say } from './messages';
import { Money, moneyOf } from './money';
import { codes, NotTaken, PayInReply } from './pay-in-reply';
import { ReadSlip, SlipReader, uuidOf } from './slip-reader';
import { matchesOf, playOf, Purse, Slip, Ticket } from './ticket';
import type { Tickets } from './tickets';

/**
 * Flags that are left out count as false, and the language as English.
 */
export interface PayIn {
  /**
   * Null when nobody is signed in, which is accepted only for an express ticket.
   */
  player: Player | null;
  /** The slip as it was posted. */
  posted: string;
  betBuilder?: boolean;
  /** Whether changed odds are all right. */
  takesChanges?: boolean;
  /**
   * Has no effect on an express ticket or on a slip that names a gift, since both come first when
   * the purse is chosen.
   */
  freeBet?: boolean;
  /** Paid at the counter, by anybody. */
  express?: boolean;
  language?: Language;
}

/** What a test wants to happen to the next pay-in. */
export type Plan = { answer: 'accept' | 'trader' } | ({ answer: 'refuse' } & Partial<PayInReply>);

/** Takes tickets in, or says why not. */
export class PayIns {
  /**
   * Used up from the front, one for each pay-in that gets as far as accept. A repeated ticket
   * takes none.
   */
  readonly plans: Plan[] = [];
  /**
   * By the uuid of the slip. Refusals are kept too, so a refused slip needs a new uuid to be tried
   * again.
   */
  private readonly answers = new Map<string, { player: Player | null; reply: PayInReply }>();
  /** Matches whose odd has been moved by hand. */
  private readonly moved = new Set<number>();

  constructor(
    private readonly world: World,
    private readonly tickets: Tickets,
  ) {}

  /** The same ticket sent again gets its first answer, and costs nothing more. */
  take(request: PayIn): PayInReply {
    const { player, posted, express = false, language = 'en' } = request;
    if (!player && !express) return { payInResponse: 'REFUSED', message: say(language, 'signedOut') };
    const uuid = uuidOf(posted);
    const known = this.answers.get(uuid);
    // The player has to match as well: a uuid that somebody else has used goes on to be refused as
    // unreadable and doesn't reveal the first answer.
    if (known?.player === player) return known.reply;
    const reply = this.answer(request, language, known !== undefined);
    // Without a uuid nothing is kept, or unrelated slips would share one answer. The first entry
    // is never replaced.
    if (uuid && !known) this.answers.set(uuid, { player, reply });
    return reply;
  }

  private answer(request: PayIn, language: Language, isTaken: boolean): PayInReply {
    try {
      if (isTaken) throw new NotTaken(say(language, 'unreadable'));
      return this.accept(request, language);
    } catch (error) {
      // Only a refusal becomes a reply. Any other error goes up to the caller, and take then
      // remembers no answer.
      if (!(error instanceof NotTaken)) throw error;
      return { payInResponse: 'REFUSED', message: error.message, ...error.reply };
    }
  }

  private accept(request: PayIn, language: Language): PayInReply {
    const { player, express = false, freeBet = false, betBuilder = false } = request;
    const plan = this.plans.shift();
    if (plan?.answer === 'refuse') {
      const { message = say(language, 'refused'), ...reply } = plan;
      throw new NotTaken(message, reply);
    }
    let read = this.read(request, language);
    // The first reading was made before the odd moved, so the slip is read again to be judged by
    // the new one.
    if (!plan && this.refusesByHand(read.slip, language)) read = this.read(request, language);

    const { uuid, giftUuid, slip } = read;
    const money = this.checkLimits(slip, language);
    const purse = express ? 'counter' : giftUuid ? 'gift' : freeBet ? 'freeBets' : 'balance';
    // For an express ticket charge does nothing even when a player is given, because the purse is
    // then the counter.
    if (player) this.charge(player, purse, read, money, language);
    const ticket = this.tickets.write({
      uuid,
      player: express ? null : player,
      purse,
      giftUuid,
      language,
      betBuilder,
      slip,
    });
    return this.goOn(ticket, language, plan);
  }

  private goOn(ticket: Ticket, language: Language, plan: Plan | undefined): PayInReply {
    const { code, uuid, slip, purse } = ticket;
    const express = purse === 'counter';
    // A plan overrules the stake: "accept" lets even a high one past the trader. Without a plan, a
    // stake of exactly TRADERS_STAKE still goes straight through.
    const toTrader = plan ? plan.answer === 'trader' : slip.stake > TRADERS_STAKE;
    if (toTrader && !express) {
      this.tickets.trader.ask(ticket, plan === undefined);
      return { payInResponse: 'AUTHORIZATION_REQUIRED', message: say(language, 'waiting') };
    }
    // The answer comes first, so that the player doesn't read the same twice.
    this.tickets.place(ticket, 300);
    return {
      payInResponse: 'ACCEPTED',
      message: express ? `${code}#${say(language, 'express')}` : say(language, 'placed', code),
      expressTicket: express,
      ticket: { code, uuid },
    };
  }

  private read({ posted, betBuilder, takesChanges = false }: PayIn, language: Language): ReadSlip {
    const reader = new SlipReader(this.world, language, takesChanges);
    return betBuilder ? reader.readBetBuilder(posted) : reader.read(posted);
  }

  /** Some stakes are refused, so that this can be seen by hand. True when an odd has moved. */
  private refusesByHand(slip: Slip, language: Language): boolean {
    if (slip.stake === REFUSED_STAKE) this.refuse(language, 'refused');
    const [match] = matchesOf(slip);
    const bet = match?.bets[0];
    // Only the first bet of the first match is ever moved, and not when it is live.
    if (slip.stake !== CHANGED_ODD_STAKE || !match || !bet || bet.live) return false;
    // Only once, so that the player can go on with the new odd.
    if (this.moved.has(match.fixture.id)) return false;
    this.moved.add(match.fixture.id);
    // Adding 0.05 can leave stray binary digits, so the sum is cut back to two decimals: 1.85
    // becomes 1.9.
    const odd = Number((bet.odd + 0.05).toFixed(2));
    this.world.offer.records.change(match.fixture, bet.tipType, bet.value, odd);
    return true;
  }

  private checkLimits(slip: Slip, language: Language): Money {
    // A parameter that isn't set means no limit. For the least stake Infinity would refuse
    // everything, which is why that check leaves it out.
    const limit = (name: string): number => Number(this.world.configuration.parameter(name) ?? Infinity);
    const least = limit('BET_MINIMALNA_UPLATA');
    const most = limit('BET_MAKSIMALNA_UPLATA');
    const matches = limit('BET_MAX_BROJ_UTAKMICA');
    if (least !== Infinity && slip.stake < least) this.refuse(language, 'stakeTooLow', inMoney(least));
    if (slip.stake > most) this.refuse(language, 'stakeTooHigh', inMoney(most));
    if (matchesOf(slip).length > matches) this.refuse(language, 'tooManyMatches', String(matches));
    const money = moneyOf(playOf(slip), this.world.configuration.parameter);
    return money ?? this.refuse(language, 'tooManyCombinations', String(limit('BET_MAX_BROJ_KOMBINACIJA')));
  }

  /** Takes the stake. */
  private charge(player: Player, purse: Purse, read: ReadSlip, money: Money, language: Language): void {
    const { giftUuid, slip } = read;
    if (purse === 'gift') {
      const gift = this.world.gifts.of(player).find(({ uuid }) => uuid === giftUuid);
      if (!gift || !this.world.gifts.pays(gift, slip, money)) this.refuse(language, 'noGift');
      else this.world.gifts.mark(player, gift.uuid, 'USED');
    } else if (purse !== 'counter') {
      // Free bets that are blocked can't be staked, so they are taken off what the player holds.
      const held = purse === 'freeBets' ? player.freeBets - blockedOf(player) : player.balance;
      const missing = slip.stake - held;
      if (missing > 0 && purse === 'freeBets') this.refuse(language, 'noFreeBet');
      const limit = purse === 'balance' ? this.world.limits.againstStake(player, slip.stake, language) : null;
      // Comes before the check for missing money, so that a player who has reached a limit isn't
      // offered a deposit.
      if (limit) throw new NotTaken(limit, { messageCode: codes.general });
      if (missing > 0)
        throw new NotTaken(say(language, 'tooPoor', inMoney(missing)), { messageCode: codes.tooPoor });
      // Stays last, after everything here that can refuse. The uuid ties the booking to its
      // ticket.
      this.world.accounts.book(player, purse, -slip.stake, { ticket: read.uuid });
    }
  }

  /**
   * Returns never, which lets checkLimits use it after ?? and still promise a Money.
   */
  private refuse(language: Language, key: MessageKey, ...values: string[]): never {
    throw new NotTaken(say(language, key, ...values), { messageCode: codes.general });
  }
}
