/*
 * Takes deposits by phone in two steps. `create` checks the number and the amount, opens an order
 * and notes the phone in `phones`; `confirm` compares the code with that phone and pays the order.
 * The code itself isn't stored, as it follows from the number. Refusals are replies with a text,
 * not errors, so `ordered` repeats them as well: a new try after a wrong code needs a new
 * `requestUuid`, if it sends one.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { MpayDepositRequest, MpayReply } from '../../src/app/payments/mpay.service';
import { languageOf, Words, wordsIn } from '../language';
import { pageAddress } from '../outside/pages';
import type { Player } from '../people/accounts';
import { siteOf } from '../people/mails';
import { Call, forPlayer, PLATFORM, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import { Order, ordered, STATUS } from './orders';

/** Milliseconds in which a deposit can be confirmed. */
const CONFIRM_WITHIN = 300_000;

/**
 * Any refusal has this `resp`; success has 0.
 */
const REFUSED = 1;

const words = {
  sent: [
    'We have sent a code to #. Confirm the deposit with it within five minutes.',
    'Poslali smo kod na #. Potvrdite uplatu njime u roku od pet minuta.',
  ],
  phone: ['This is no phone number.', 'Ovo nije broj telefona.'],
  amount: ['This amount can’t be paid in.', 'Ovaj iznos se ne može uplatiti.'],
  wrong: [
    'This code is wrong. Check the message on your phone.',
    'Kod nije tačan. Proverite poruku na telefonu.',
  ],
  late: [
    'This deposit can’t be confirmed any more. Ask for a new one.',
    'Uplata se više ne može potvrditi. Zatražite novu.',
  ],
  paid: ['# is on your account.', '# je na vašem računu.'],
} satisfies Record<string, Words>;

/** The phone that was sent the code of an order. */
const phones = new WeakMap<Order, string>();

const say = ({ query }: Call, text: Words, value = ''): string =>
  wordsIn(languageOf(query.locale), text).replace('#', value);

function create(call: Call & { player: Player }): MpayReply {
  const { phoneNumber = '', amount = '' } = call.body as Partial<Record<string, string>>;
  const { configuration, orders } = call.world;
  const refuse = (text: Words): MpayReply => ({ resp: REFUSED, msg: say(call, text) });
  // Digits alone, 6 to 15 of them. A plus sign or spaces are refused.
  if (!/^\d{6,15}$/.test(phoneNumber)) return refuse(words.phone);
  const [least, most] = ['ZORB_MIN_MPAY_DEPOSIT_AMOUNT', 'ZORB_MAX_MPAY_DEPOSIT_AMOUNT'].map((name) =>
    Number(configuration.parameter(name) ?? NaN),
  ) as [number, number];
  const money = Number(amount);
  // A limit that isn't set is NaN, and as comparisons with it are false, it refuses nothing. The
  // amount is tested the other way round, so that NaN from unreadable text is refused, as is the 0
  // that an empty one gives.
  if (!(money > 0) || money < least || money > most) return refuse(words.amount);
  const order = orders.open({
    player: call.player,
    firm: 'mpay',
    amount: money,
    channel: 'MPAY',
    site: siteOf(call),
  });
  // An order has no place for a phone, and without this entry `confirm` would have nothing to
  // compare the code with.
  phones.set(order, phoneNumber);
  return { resp: 0, msg: say(call, words.sent, phoneNumber) };
}

function confirm(call: Call & { player: Player }): MpayReply {
  const { depositUuid, otp } = call.body as { depositUuid?: string; otp?: string };
  const { orders, clock } = call.world;
  const order = orders.find(depositUuid, 'mpay');
  // Another player's order counts as not open. It gets the same answer as an unknown, a paid or an
  // overdue one.
  const isOpen = order?.player === call.player && order.state === 'open';
  // Exactly 300,000 milliseconds after the order still passes; one more is too late.
  if (!isOpen || clock.now() > order.createdTime + CONFIRM_WITHIN) {
    return { resp: REFUSED, msg: say(call, words.late) };
  }
  // A number ending in 0042 wants "0042", and spaces around it are ignored. A wrong code leaves
  // the order open, so it can be tried again within the time.
  if (otp?.trim() !== phones.get(order)?.slice(-4)) return { resp: REFUSED, msg: say(call, words.wrong) };
  orders.pay(order);
  return { resp: 0, msg: say(call, words.paid, inMoney(order.amount)) };
}

export const routes: Routes = {
  [`POST ${PLATFORM}/mpay/deposit/create.json`]: ordered(create),
  [`POST ${PLATFORM}/mpay/deposit/confirm.json`]: ordered(confirm),
  [`GET ${PLATFORM}/mpay/deposit/all.json`]: forPlayer(({ world, player }): MpayDepositRequest[] =>
    world.orders.of(player, 'mpay').map(({ uuid, amount, state, createdTime }) => ({
      uuid,
      amount,
      status: STATUS[state],
      requestDate: createdTime,
    })),
  ),
};

export const parameters = (): IcParams => ({ 'externalLinks.mpayHelpPayin': pageAddress('deposits') });

/**
 * Has to agree with the `slice(-4)` in `confirm`.
 */
export const byHand = (): string => 'The code that mPay sends is the last four digits of the phone number.';
