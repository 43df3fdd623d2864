/*
 * Lets players pay in at a counter in two ways. Either the player opens an order and the desk
 * takes the money for it, or the desk sells a link first and a player redeems its token. Orders
 * live in world.orders, tokens in MoneyLinks. Only the second step of each way brings money to the
 * account.
 */
import { randomUUID } from 'node:crypto';
import type { IcParams } from '../../src/app/core/config/app-config';
import { escaped } from '../html';
import { languageOf, Words, wordsIn } from '../language';
import type { Player } from '../people/accounts';
import { siteOf } from '../people/mails';
import { Call, PLATFORM, Refusal, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { Desk } from './betting-shop';
import { ordered } from './orders';

/**
 * Orders are opened, listed and found under this name, so all three have to use the same one.
 */
const FIRM = 'betting-shop';

/**
 * English first, then Serbian. "unknown" and "used" are also what MoneyLinks.use returns, so its
 * result can pick the text directly.
 */
const words = {
  amount: ['Enter an amount above 0.', 'Unesite iznos veći od 0.'],
  unknown: ['This link is not valid.', 'Ovaj link nije važeći.'],
  used: ['The money of this link has been taken already.', 'Novac sa ovog linka je već preuzet.'],
} satisfies Record<string, Words>;

/** Money that was paid at a counter, for whoever opens the link with its token. */
export class MoneyLinks {
  /**
   * Entries stay after use. That is how a spent token is told apart from one that never existed.
   */
  private readonly amounts = new Map<string, number>();
  private readonly used = new Set<string>();

  create(amount: number): string {
    const token = randomUUID();
    this.amounts.set(token, amount);
    return token;
  }

  /**
   * Marks the token before handing over the amount, so a second call gets "used". The caller has
   * to book the amount, as the token won't give it again.
   */
  use(token: string): number | 'unknown' | 'used' {
    const amount = this.amounts.get(token);
    if (amount === undefined) return 'unknown';
    if (this.used.has(token)) return 'used';
    this.used.add(token);
    return amount;
  }
}

/** Takes money for the codes on players' screens. */
export const qrCodes: Desk = {
  title: 'QR codes on players’ screens',

  show: ({ orders }, address) =>
    orders
      .openAt(FIRM)
      .map(
        ({ uuid, player, amount }) =>
          `<form method="post" action="${address}"><input type="hidden" name="uuid" value="${uuid}">
          ${escaped(player.info.firstname)}: ${inMoney(amount)} <button>Take the money</button></form>`,
      )
      .join('') || '<p>None is open.</p>',

  serve: ({ world }, { uuid }) => {
    const order = world.orders.find(uuid, FIRM);
    // A uuid that isn't found and an order that is no longer open get the same answer.
    if (order?.state !== 'open') return 'This code is no longer open.';
    world.orders.pay(order);
    return `${inMoney(order.amount)} is paid in.`;
  },
};

/** Hands out links worth money. */
export const moneyLinks: Desk = {
  title: 'A link worth money',

  show: (_world, address) =>
    `<form method="post" action="${address}"><input name="amount" type="number" min="1" value="20" aria-label="Amount">
    <button>Take the money and print a link</button></form>`,

  serve: (call, { amount }) => {
    // Written as "not above 0" so that NaN, from a missing or unreadable amount, is refused too.
    if (!(Number(amount) > 0)) return 'The link needs an amount.';
    const token = call.world.moneyLinks.create(Number(amount));
    // The amount at the end of the link is not what gets booked: takeLink goes by the token and
    // the amount stored with it.
    const link = escaped(`${siteOf(call)}/qrdeposit/${token}/${Number(amount)}`);
    return `<a href="${link}">${link}</a>`;
  },
};

type Asked = Call & { player: Player };

const refusal = ({ query }: Call, reason: keyof typeof words): Refusal =>
  new Refusal(400, wordsIn(languageOf(query.locale), words[reason]));

/**
 * Books nothing. The uuid returned is the one under which the desk finds the order and takes the
 * money.
 */
function openCode(call: Asked): { string: string } {
  const amount = Number((call.body as { amount?: string }).amount);
  if (!(amount > 0)) throw refusal(call, 'amount');
  const details = { player: call.player, firm: FIRM, amount, channel: 'TERMINAL', site: siteOf(call) };
  return { string: call.world.orders.open(details).uuid };
}

/** Without a "DEPOSIT": the client counts this one by the answer. */
function takeLink(call: Asked): number {
  const amount = call.world.moneyLinks.use((call.body as { qrtkn?: string }).qrtkn ?? '');
  // A string is the reason for refusing, a number is the money. Throwing here keeps the booking
  // below from running.
  if (typeof amount === 'string') throw refusal(call, amount);
  call.world.accounts.book(call.player, 'balance', amount, { payment: 'TERMINAL' });
  return amount;
}

export const routes: Routes = {
  [`POST ${PLATFORM}/qrdeposit/mobile/generate.json`]: ordered(openCode),
  [`POST ${PLATFORM}/qrdeposit/deposit.json`]: ordered(takeLink),
};

export const parameters = (): IcParams => ({ increseAmountQrDepositPayin: '10, 20, 50, 100, 200' });
