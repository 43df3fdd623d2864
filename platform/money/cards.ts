/*
 * Takes card deposits through three firms, from the moment an order is opened to the reply that
 * says how it ended. The platform's routes check the amount and open an `Order`, and the browser
 * then goes on to a page under `FIRM`, except with card data sent straight to the platform, which
 * are decided at once. For Monri and the hosted page, `signedFields` keeps what was handed out, so
 * that `shownAt` can pass it to the firm's page beside what the browser posts. The routes that
 * open orders go through `ordered`, so a repeated `requestUuid` gets the first reply again and
 * opens no second order.
 */
import { createDecipheriv, createHmac, randomBytes } from 'node:crypto';
import type { IcParams, ServerProperties } from '../../src/app/core/config/app-config';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type {
  AsoftCheckResult,
  AsoftInitData,
  MonriFormData,
  MotoPaymentResult,
  PaymentFormData,
  PaymentOrderReply,
  TransactionCheckReply,
} from '../../src/app/payments/cards/card-records';
import type { CardPaymentRequest } from '../../src/app/payments/deposit-records';
import { languageOf, Words, wordsIn } from '../language';
import { pageAddress } from '../outside/pages';
import { partnerOrigin } from '../outside/partners';
import type { Player } from '../people/accounts';
import { siteOf } from '../people/mails';
import { Call, forPlayer, PLATFORM, Refusal, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';
import { ASOFT_PAGE, CardFirm, FIRM, firmPage } from './card-firm';
import { Order, ordered, STATUS } from './orders';

/** More is refused, as if by a limit that the player has set. */
const MOST_AT_MONRI = 1000;

/**
 * `#` marks the place of an amount, which is filled in after the language has been chosen.
 */
const words = {
  limit: [
    'You have set yourself a limit. At most # can be paid in by card now.',
    'Postavili ste limit. Karticom se sada može uplatiti najviše #.',
  ],
  amount: ['This amount can’t be paid by card.', 'Ovaj iznos se ne može uplatiti karticom.'],
} satisfies Record<string, Words>;

/**
 * Drawn anew at every start, so a digest from an earlier run can't be reproduced. The values are
 * joined in the order given, ['a', 'b'] as "a|b", which makes the order of properties in the
 * signed objects part of the signature.
 */
const SECRET = randomBytes(32);
const signature = (fields: string[]): string =>
  createHmac('sha256', SECRET).update(fields.join('|')).digest('hex');

/** For the data of cards on their way to the platform. */
const MOTO_KEY = randomBytes(32);

/**
 * `payWithCardData` compares with `paid` and `unclear` alone. Any other number is refused there,
 * so `refused` is just one example of such a card.
 */
const DINACARDS = { paid: '9891000000000001', refused: '9891000000000002', unclear: '9891000000000003' };

/** What firms were told of an order, to compare with what a browser brings them. */
const signedFields = new WeakMap<Order, Record<string, string>>();

/**
 * An open order has neither an answer nor details, so both are null. A paid one has status 0,
 * "Approved" and response code 00, a refused one status 2, "Declined" and 05.
 */
const asRequest = ({ uuid, amount, state, createdTime }: Order): CardPaymentRequest => ({
  uuid,
  amount,
  status: STATUS[state],
  requestDate: createdTime,
  currency: { ccy: 'EUR' },
  additionalInfo: state === 'paid' ? 'Approved' : state === 'refused' ? 'Declined' : null,
  orderDetails:
    state === 'open' ? null : `?approval_code=A1B2C3,response_code=${state === 'paid' ? '00' : '05'}`,
});

/** As firms write it: "2026-09-21 19:41:07". */
const timeOf = ({ createdTime }: Order): string =>
  new Date(createdTime).toISOString().slice(0, 19).replace('T', ' ');

/**
 * Builds the handler for one firm's list. The orders come newest first from `Orders.of`, and a
 * player without any gets an empty list.
 */
const listed = (firm: CardFirm) =>
  forPlayer(({ world, player }) => world.orders.of(player, firm).map(asRequest));

/** What the platform's own limits for cards let pass, and those of the player. */
function isAllowed({ configuration, limits }: World, player: Player, amount: number): boolean {
  // Just whether there is an objection counts here, not its wording, so the language can be fixed.
  if (limits.againstDeposit(player, amount, 'en')) return false;
  // A parameter that isn't set becomes NaN, which stands for "no limit on this side" in the
  // comparisons below.
  const [least, most] = ['ZORB_MIN_EMS_REQUEST_AMOUNT', 'ZORB_MAX_EMS_REQUEST_AMOUNT'].map((name) =>
    Number(configuration.parameter(name) ?? NaN),
  ) as [number, number];
  // The negated form matters: any comparison with NaN is false, so `!(amount < NaN)` lets the
  // amount pass, while `amount >= NaN` would refuse everything. An amount that is itself NaN fails
  // at `amount > 0`.
  return amount > 0 && !(amount < least) && !(amount > most);
}

const open = (call: Call & { player: Player }, firm: CardFirm, amount: number): Order =>
  call.world.orders.open({ player: call.player, firm, amount, channel: 'CARD', site: siteOf(call) });

/**
 * Unlike the other two ways to open an order for a firm's page, this one throws its refusals, with
 * the text in `order_info`. `Orders.once` keeps nothing when the answer throws, so the same
 * `requestUuid` is judged afresh the next time.
 */
function orderAtMonri(call: Call & { player: Player }): MonriFormData {
  const { world, query, player } = call;
  // A missing or unreadable amount becomes NaN. It doesn't count as above the maximum, and
  // `isAllowed` stops it at the latest.
  const amount = Number(query.amount);
  const say = (text: Words) => wordsIn(languageOf(query.locale), text).replace('#', inMoney(MOST_AT_MONRI));
  // The fixed maximum comes first: 1000 still passes, 1000.01 gets the text of `words.limit`. The
  // player's own limits are asked about smaller amounts.
  const limit =
    amount > MOST_AT_MONRI
      ? say(words.limit)
      : world.limits.againstDeposit(player, amount, languageOf(query.locale));
  if (limit) throw new Refusal(500, 'Limit', { order_info: limit });
  // The player's limits have been asked by now, so this catches amounts outside the platform's
  // range, zero, negative ones and NaN. Both checks stand before `open`, so a refused request
  // leaves no order in the list.
  if (!isAllowed(world, player, amount)) throw new Refusal(500, 'Amount', { order_info: say(words.amount) });

  const order = open(call, 'monri', amount);
  const { info, form } = player;
  // The amount goes out in cents: 12.5 becomes "1250". Rounding is needed because 19.99 * 100
  // gives 1998.9999999999998. The order of these properties decides the digest.
  const fields = {
    transaction_type: 'purchase',
    amount: String(Math.round(amount * 100)),
    authenticity_token: 'vexlor-merchant',
    order_info: 'Vexlor deposit',
    ch_address: form.street ?? '',
    ch_city: form.city ?? '',
    ch_country: info.country,
    ch_email: info.email,
    ch_full_name: `${info.firstname} ${info.lastname}`,
    ch_phone: form.phoneNumber ?? '',
    ch_zip: form.zip ?? '',
    currency: 'EUR',
    order_number: order.uuid,
    tokenize_pan_offered: query.useSavedCard ?? 'false',
  };
  // The digest covers the values of `fields` alone. The language and the null tokens added to the
  // reply further down are neither signed nor kept.
  const signed = { ...fields, digest: signature(Object.values(fields)) };
  // The key is the very object that `Orders` holds, so `shownAt` finds the entry again through
  // `orders.find`.
  signedFields.set(order, signed);
  return {
    ...signed,
    language: 'en',
    whitelisted_pan_tokens: null,
    tokenize_pan: null,
    tokenize_brands: null,
  };
}

/**
 * A refused amount comes back as an ordinary reply here, so `Orders.once` keeps it, and the same
 * `requestUuid` gets the same refusal again.
 */
function orderOnHostedPage(call: Call & { player: Player }): PaymentOrderReply {
  const amount = Number(call.params.amount);
  if (!isAllowed(call.world, call.player, amount)) return { betResponse: { zorbResponseStatus: 'ERROR' } };
  const order = open(call, 'hosted', amount);
  // Success and failure lead back to the same address. What became of the order has to be asked
  // with `reqUuid`, which `checkTransaction.json` looks up.
  const back = `${order.site}/payment-card?reqUuid=${order.uuid}`;
  // The amount always has two decimals, 12.5 as "12.50". The hash is taken over these values in
  // this order.
  const fields = {
    amountStr: amount.toFixed(2),
    clientid: '100200',
    storetype: '3d_pay_hosting',
    trantype: 'Auth',
    currency: '978',
    oid: order.uuid,
    okUrl: back,
    failUrl: back,
    lang: languageOf(call.query.locale),
    rnd: randomBytes(8).toString('hex'),
  };
  const payment: PaymentFormData = { ...fields, hash: signature(Object.values(fields)) };
  // The kept record differs from the reply: `amountStr` is filed as `amount`, and three more
  // fields join it. The hash was made before that and doesn't cover the three.
  const { amountStr, ...others } = payment;
  const added = { instalment: '', DimCriteria1: 'MOBILE', hashAlgorithm: 'ver2' };
  signedFields.set(order, { ...others, amount: amountStr, ...added });
  return { betResponse: { zorbResponseStatus: 'OK', message: 'OK' }, payment };
}

/** The amount, the channel and the promotion code, which may be empty. */
function orderAtAsoft(call: Call & { player: Player }): Record<'ZorbResponse', ZorbResponse<AsoftInitData>> {
  // The wildcard holds the whole rest of the path, and the part before the first slash is the
  // amount: "25/x/y" gives 25. An empty rest gives 0, which `isAllowed` refuses.
  const amount = Number((call.params['*'] ?? '').split('/')[0]);
  if (!isAllowed(call.world, call.player, amount)) {
    const message = wordsIn(languageOf(call.query.locale), words.amount);
    return { ZorbResponse: { zorbResponseStatus: 'ERROR', message } };
  }
  // Nothing goes into `signedFields` here, as the browser gets no signed form, just the address of
  // a page and the uuid as `paymentid`.
  const { uuid } = open(call, 'asoft', amount);
  const data = { browserRedirectionURL: partnerOrigin(call) + ASOFT_PAGE, paymentid: uuid };
  return { ZorbResponse: { zorbResponseStatus: 'OK', data } };
}

/**
 * What the decrypted text holds as JSON. `expMonth` counts from 1, on which the check of the
 * expiry relies.
 */
interface CardData {
  cardName: string;
  cardNumber: string;
  cvv2: string;
  expYear: number;
  expMonth: number;
}

/**
 * Undoes what was encrypted with the key in `cardProperties`. ECB mode takes no initialization
 * vector, hence the null. Text under another key or cut short makes `final` or `JSON.parse` throw,
 * and as the caller reads the card before it opens an order, none is left behind.
 */
function readCard(encrypted: string): CardData {
  const cipher = createDecipheriv('aes-256-ecb', MOTO_KEY, null);
  const text = Buffer.concat([cipher.update(encrypted, 'base64'), cipher.final()]).toString('utf8');
  return JSON.parse(text) as CardData;
}

/**
 * Settles the payment without a firm's page: the card number, the expiry and the limits decide
 * between paid, refused and pending.
 */
function payWithCardData(call: Call & { player: Player }): ZorbResponse<MotoPaymentResult> {
  const { amount, encryptedMessage } = call.body as { amount: number; encryptedMessage: string };
  const { cardNumber, expYear, expMonth } = readCard(encryptedMessage);
  const { orders, clock } = call.world;
  // `Date` counts months from 0, so a card for 9/2026 gives the first of October 2026, local time.
  // It is good through its last month and expired from that midnight on.
  const isExpired = new Date(expYear, expMonth).getTime() <= clock.now();
  // Opened before the amount is judged, so that a refused attempt appears in the player's list
  // too.
  const order = open(call, 'asoft', amount);
  if (cardNumber === DINACARDS.unclear) {
    // The order stays open for now. `Orders` pays it once a minute has passed, and until then
    // `checkAsoftRequest.json` calls it "open" and "NOT CAPTURED".
    orders.payLater(order);
    return { zorbResponseStatus: 'OK', data: { result: 'PENDING' } };
  }
  if (cardNumber !== DINACARDS.paid || isExpired || !isAllowed(call.world, call.player, amount)) {
    orders.refuse(order);
    return { zorbResponseStatus: 'ERROR', data: { result: 'NOT CAPTURED', responsecode: '51' } };
  }
  orders.pay(order);
  return { zorbResponseStatus: 'OK', data: { action: 1, result: 'CAPTURED', responsecode: '00' } };
}

/**
 * `number` is the name of the posted field that carries the uuid, which differs by firm. The
 * handler asks for no signed-in player, and an order of another firm isn't found.
 */
const shownAt = (firm: CardFirm, number: string) => (call: Call) => {
  const sent = call.body as Partial<Record<string, string>>;
  const order = call.world.orders.find(sent[number], firm);
  if (!order) throw new Refusal(404, `There is no order under ${number}`);
  return firmPage(order, signedFields.get(order) ?? {}, sent);
};

/**
 * Routes under `PLATFORM` need a player, through `ordered` or `forPlayer`. Those under `FIRM`
 * receive the forms that browsers post to a firm.
 */
export const routes: Routes = {
  [`POST ${PLATFORM}/bank/payin.json`]: ordered(orderAtMonri),
  [`GET ${PLATFORM}/bank/requests/all.json`]: listed('monri'),
  [`GET ${PLATFORM}/bank/removeSaved.json`]: forPlayer(() => true),
  [`POST ${FIRM}/monri`]: shownAt('monri', 'order_number'),

  [`GET ${PLATFORM}/initPayment/:amount/true.json`]: ordered(orderOnHostedPage),
  [`GET ${PLATFORM}/profile/requests/all.json`]: listed('hosted'),
  [`GET ${PLATFORM}/checkTransaction.json`]: forPlayer(({ world, player, query }): TransactionCheckReply => {
    const order = world.orders.find(query.reqUuid, 'hosted');
    // An unknown uuid gives undefined, which is no player either, so it gets the same 404 as
    // somebody else's order.
    if (order?.player !== player) throw new Refusal(404, 'No such payment');
    // An open order gets the same codes as a refused one here. The status in `depositRequest`
    // tells them apart, 1 for open and 2 for refused.
    const isPaid = order.state === 'paid';
    return {
      depositRequest: asRequest(order),
      transactionalInfo: {
        transId: order.uuid.slice(0, 8),
        authCode: isPaid ? 'A1B2C3' : '',
        trxDate: timeOf(order),
        response: isPaid ? 'Approved' : 'Declined',
        mdStatus: '1',
        procReturnCode: isPaid ? '00' : '05',
      },
    };
  }),
  [`POST ${FIRM}/hosted`]: shownAt('hosted', 'oid'),

  [`GET ${PLATFORM}/asoft/initUrl/*`]: ordered(orderAtAsoft),
  [`GET ${PLATFORM}/asoft/requests/all.json`]: listed('asoft'),
  [`POST ${PLATFORM}/checkAsoftRequest.json`]: forPlayer(({ world, player, query }): AsoftCheckResult => {
    const order = world.orders.find(query.reqUuid, 'asoft');
    if (order?.player !== player) throw new Refusal(404, 'No such payment');
    // Below, `tranid` and `ref` are the first two groups of the uuid, characters 0 to 7 and 9 to
    // 12, without the hyphen between them.
    const isPaid = order.state === 'paid';
    return {
      depositRequest: asRequest(order),
      orderDetails: {
        paymentid: order.uuid,
        type: order.state === 'open' ? 'open' : 'valid',
        amt: order.amount,
        tranid: order.uuid.slice(0, 8),
        ref: order.uuid.slice(9, 13),
        auth: isPaid ? 'A1B2C3' : '',
        msgDateTime: timeOf(order),
        result: isPaid ? 'CAPTURED' : 'NOT CAPTURED',
        responsecode: isPaid ? '00' : '05',
        errorTranslation: order.state === 'refused' ? 'The card was refused.' : '',
      },
    };
  }),
  [`POST ${PLATFORM}/asoft/createMotoPayment.json`]: ordered(payWithCardData),
};

/**
 * The same key that `readCard` uses, in base64. It changes with every start, so data encrypted for
 * an earlier run can't be read any more.
 */
export const cardProperties: ServerProperties = { asoftMotoPrivateKey: MOTO_KEY.toString('base64') };

/**
 * The two form addresses must match the `POST` routes under `FIRM` above. They depend on the call
 * because `partnerOrigin` does.
 */
export const parameters = (call: Call): IcParams => ({
  monriFormUrl: `${partnerOrigin(call)}${FIRM}/monri`,
  monriTokenizeCards: 'visa,master',
  payment_url: `${partnerOrigin(call)}${FIRM}/hosted`,
  enableCardPromoCode: 'true',
  asoftMotoPaymentEnable: 'true',
  asoftCardBrandsForDisplayInPayin: 'dinacard:DinaCard#visa:Visa#mastercard:Mastercard',
  'externalLinks.paymentGeneralConditions': pageAddress('terms'),
  'externalLinks.monriHelpPage': pageAddress('deposits'),
  'externalLinks.asoftHelpPage': pageAddress('deposits'),
});

/**
 * The card numbers come from `DINACARDS`, but the maximum is written out, so a change of
 * `MOST_AT_MONRI` needs one here too.
 */
export const byHand = (): string =>
  'By card, deposits above 1,000.00 EUR are refused at Monri. ' +
  `DinaCards at ASoft: ${DINACARDS.paid} is paid, ${DINACARDS.refused} is refused, ` +
  `${DINACARDS.unclear} gets no clear answer.`;
