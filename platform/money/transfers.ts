/*
 * Moves money between two players by a six-digit code. The sender asks for an amount and gets the
 * code, and the receiver sends it in with a captcha, upon which both accounts are booked. Offers
 * wait in Transfers, which the handlers reach through the world. The separate TAN routes only
 * store and show a number for each player.
 */
import { randomInt } from 'node:crypto';
import type { TransferCodeReply, TransferReply } from '../../src/app/payments/transfer/transfer-records';
import { languageOf, Words, wordsIn } from '../language';
import type { Player } from '../people/accounts';
import { Call, forPlayer, PLATFORM, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';
import { ordered } from './orders';

/** Milliseconds in which a code can be activated. */
const GOOD_FOR = 180_000;

/**
 * "unknown", "own" and "senderTooPoor" are also the results of Transfers.take, which the handler
 * uses as keys here.
 */
const words = {
  amount: ['Enter an amount above 0.', 'Unesite iznos veći od 0.'],
  tooPoor: ['You have # to send.', 'Možete da pošaljete #.'],
  unknown: ['This code is wrong, or it has expired.', 'Kod nije tačan ili je istekao.'],
  own: ['This code is for somebody else.', 'Ovaj kod je za nekog drugog.'],
  senderTooPoor: ['The sender doesn’t have this money any more.', 'Pošiljalac više nema taj novac.'],
  title: ['Money from a friend', 'Novac od prijatelja'],
  received: ['# is on your account.', '# je na vašem računu.'],
} satisfies Record<string, Words>;

interface Transfer {
  sender: Player;
  amount: number;
  /**
   * The last moment at which the code still works, by the world's clock. Offered at 1,000,000, it
   * is good up to and including 1,180,000.
   */
  until: number;
}

/**
 * The upper bound is excluded, so the numbers run from 0 to 999999. Padding turns 42 into
 * "000042".
 */
const sixDigits = (): string => String(randomInt(1_000_000)).padStart(6, '0');

/** Money from player to player. It stays with its sender until somebody brings the code. */
export class Transfers {
  private readonly waiting = new Map<string, Transfer>();
  /**
   * Keyed by the player object itself, not by uuid.
   */
  private readonly tans = new Map<Player, string>();

  constructor(private readonly world: World) {}

  /**
   * Reserves nothing, so the sender can still spend the money. That is why take has to look at the
   * balance again.
   */
  offer(sender: Player, amount: number): string {
    const code = sixDigits();
    this.waiting.set(code, { sender, amount, until: this.world.clock.now() + GOOD_FOR });
    return code;
  }

  /** The amount that has moved, or why none has. */
  take(receiver: Player, code: string): number | 'unknown' | 'own' | 'senderTooPoor' {
    const transfer = this.waiting.get(code);
    // An expired offer isn't removed from the map, so this comparison is what turns it down.
    if (!transfer || transfer.until < this.world.clock.now()) return 'unknown';
    const { sender, amount } = transfer;
    if (sender === receiver) return 'own';
    if (sender.balance < amount) return 'senderTooPoor';
    // Every check comes before this, so a refused attempt leaves the code usable. With the code
    // gone, the same amount is taken from one player and given to the other.
    this.waiting.delete(code);
    this.world.accounts.book(sender, 'balance', -amount, { payment: 'TRANSFER' });
    this.world.accounts.book(receiver, 'balance', amount, { payment: 'TRANSFER' });
    return amount;
  }

  /** Null until the player has asked for one. */
  tanOf(player: Player): string | null {
    return this.tans.get(player) ?? null;
  }

  /**
   * Replaces the earlier number, which tanOf then no longer returns.
   */
  newTan(player: Player): string {
    const tan = sixDigits();
    this.tans.set(player, tan);
    return tan;
  }
}

type Asked = Call & { player: Player };

/**
 * Fills the first "#" only, and no text here has more than one.
 */
const say = ({ query }: Call, text: Words, amount = 0): string =>
  wordsIn(languageOf(query.locale), text).replace('#', inMoney(amount));

function offer(call: Asked): TransferCodeReply {
  const { world, player, params } = call;
  const amount = Number(params.amount);
  const refuse = (message: string): TransferCodeReply => ({
    zorbResponse: { zorbResponseStatus: 'ERROR', message },
  });
  // Has to come before the balance check: NaN is not greater than any balance and would pass that
  // one.
  if (!(amount > 0)) return refuse(say(call, words.amount));
  if (amount > player.balance) return refuse(say(call, words.tooPoor, player.balance));
  // On success the message is the bare code, not a sentence.
  return { zorbResponse: { zorbResponseStatus: 'OK', message: world.transfers.offer(player, amount) } };
}

function take(call: Asked): TransferReply {
  const { world, player, body } = call;
  const { tan = '', captcha } = body as Partial<Record<string, string>>;
  // A failed captcha ends the request before the code is tried.
  if (!world.captchas.use(captcha)) return { zorbResponse: { zorbResponseStatus: 'CAPTCHA_ERROR' } };
  // The field is called tan, but it is looked up among the offered codes, not among the numbers
  // from newTan.
  const amount = world.transfers.take(player, tan.trim());
  if (typeof amount === 'string') {
    return { zorbResponse: { zorbResponseStatus: 'ERROR', message: say(call, words[amount]) } };
  }
  world.notifications.notify(player, {
    notificationType: 'TRANSFER_RECEIVED',
    title: say(call, words.title),
    body: say(call, words.received, amount),
  });
  return {
    zorbResponse: { zorbResponseStatus: 'OK' },
    transferRequest: { amount, currency: { ccy: 'EUR' } },
  };
}

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/transfer/:amount.json`]: ordered(offer),
  [`POST ${PLATFORM}/profile/transfer/confirm.html`]: ordered(take),
  [`GET ${PLATFORM}/profile/getTan.json`]: forPlayer(({ world, player }) => {
    const tan = world.transfers.tanOf(player);
    // Null when the player has none yet, else the number wrapped in an object.
    return tan && { string: tan };
  }),
  [`GET ${PLATFORM}/profile/generateTan.json`]: forPlayer(({ world, player }) => ({
    string: world.transfers.newTan(player),
  })),
};
