/*
 * Takes requests for payouts in four ways and keeps them until they are paid out or cancelled.
 * Each handler first asks refusal whether the player may withdraw the amount, then calls
 * Withdrawals.ask, and words the reply in the shape its client expects. Withdrawals holds the open
 * list, which the payout desk reads as well. Depending on the configuration, the money is set
 * aside at the request or taken only at the payout.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import {
  BetLocation,
  NOT_VERIFIED,
  PartnerRequest,
  WithdrawalLocation,
  WithdrawalReply,
  WithdrawalRequest,
} from '../../src/app/payments/withdrawals/withdrawal-records';
import { languageOf, Words, wordsIn } from '../language';
import type { Player } from '../people/accounts';
import { Call, forPlayer, PLATFORM, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';
import { ordered } from './orders';

/** To a bank account, in a betting shop, at the partner's, to a phone. */
type Way = 'BACC' | 'AGENT' | 'ACKRILA' | 'MPAY';

interface Details {
  way: Way;
  amount: number;
  /** Where the money goes, for whoever pays it out. */
  to: string;
  /**
   * Set only for the partner's places. The cancel route compares its id, and the route for the
   * active request hands it back.
   */
  location?: WithdrawalLocation;
}

export interface Withdrawal extends Details {
  uuid: string;
  player: Player;
  /** What the player shows in the betting shop. */
  code: string;
  /** Else the money stays on the account until it is paid out. */
  isReserved: boolean;
}

/**
 * Besides complaints and notices there is a text under the name of each way, so a handler can pass
 * the way itself to say.
 */
const words = {
  noAmount: ['Enter an amount above 0.', 'Unesite iznos veći od 0.'],
  notEnough: ['You can withdraw # at most.', 'Možete da podignete najviše #.'],
  oneAtATime: ['Another withdrawal is still open.', 'Druga isplata je još u toku.'],
  wrongAnswer: ['This isn’t the answer to your secret question.', 'Ovo nije odgovor na vaše tajno pitanje.'],
  noShop: ['Choose a betting shop.', 'Izaberite isplatno mesto.'],
  noAccount: ['Enter your bank account.', 'Unesite broj računa.'],
  notVerified: ['Your account isn’t verified yet.', 'Vaš nalog još nije verifikovan.'],
  BACC: ['We will send # to your bank account.', 'Poslaćemo # na vaš bankovni račun.'],
  AGENT: ['# waits for you in the betting shop.', '# vas čeka na isplatnom mestu.'],
  ACKRILA: ['# waits for you at our partner’s.', '# vas čeka kod našeg partnera.'],
  MPAY: ['We will send # to your phone number.', 'Poslaćemo # na vaš broj telefona.'],
  atOnce: ['You can collect the money at once.', 'Novac možete odmah da podignete.'],
  nothingOpen: ['There is no withdrawal to cancel.', 'Nema isplate koju možete da otkažete.'],
  cancelled: ['Your withdrawal of # is cancelled.', 'Vaša isplata od # je otkazana.'],
  paidOut: ['Your withdrawal of # is paid out.', 'Vaša isplata od # je izvršena.'],
  title: ['Withdrawal', 'Isplata'],
  document: ['Bring your identity card.', 'Ponesite ličnu kartu.'],
  ownAccount: ['The bank account has to be your own.', 'Bankovni račun mora da bude vaš.'],
} satisfies Record<string, Words>;

type Text = keyof typeof words;

/** Takes what players ask to be paid out: one at a time, and none for more than they have. */
export class Withdrawals {
  /**
   * Holds only what is neither paid out nor cancelled: ask adds to it and end removes. Readonly
   * protects the array from being replaced, not its contents.
   */
  readonly open: Withdrawal[] = [];

  constructor(private readonly world: World) {}

  /**
   * There is at most one for each player as long as callers heed complaint before ask.
   */
  of(player: Player): Withdrawal | undefined {
    return this.open.find((withdrawal) => withdrawal.player === player);
  }

  /** Why a player can't withdraw so much; null when nothing is against it. */
  complaint(player: Player, amount: number): Text | null {
    // The order decides which reason the player hears when several apply.
    if (!player.info.documentStatus) return 'notVerified';
    // Refuses NaN as well, which would slip through a test for "0 or less".
    if (!(amount > 0)) return 'noAmount';
    // Comes before the balance. With 60.5 of 100 set aside, a request for 50 hears of the open
    // withdrawal, not that 39.5 is the most.
    if (this.of(player)) return 'oneAtATime';
    // The whole balance may be withdrawn: 100 of 100 passes, 100.01 doesn't.
    return amount > player.balance ? 'notEnough' : null;
  }

  /**
   * Checks nothing itself. Callers have to run complaint first, or a player could get a second
   * withdrawal or one above the balance.
   */
  ask(player: Player, details: Details): Withdrawal {
    // Kept on the withdrawal, so one that is already open ends the way it began even if the
    // parameter changes. Only a strict true turns the reserve off.
    const isReserved =
      this.world.configuration.parameter('ENABLE_WITHDRAWAL_WITHOUT_BLOCKING_FUNDS') !== true;
    // Eight digits without a leading zero, as the upper bound is excluded: 10000000 to 99999999.
    const code = String(randomInt(10_000_000, 100_000_000));
    const withdrawal = { uuid: randomUUID(), player, code, isReserved, ...details };
    this.open.push(withdrawal);
    if (isReserved) this.world.accounts.reserve(player, details.amount, { payment: details.way });
    return withdrawal;
  }

  cancel(withdrawal: Withdrawal): void {
    const { player, amount, isReserved, way } = withdrawal;
    // The negative amount undoes the reserve made in ask. Without a reserve the money never left
    // the balance, so there is nothing to return.
    if (isReserved) this.world.accounts.reserve(player, -amount, { payment: way });
    this.end(withdrawal);
  }

  /** False when the money has been spent meanwhile. */
  payOut(withdrawal: Withdrawal): boolean {
    const { player, amount, isReserved, way } = withdrawal;
    // Only money that wasn't set aside can be missing. The withdrawal then stays open and can be
    // tried again.
    if (!isReserved && player.balance < amount) return false;
    // Reserved money has already left the balance, so only the reserve shrinks. Otherwise the
    // balance is charged now.
    if (isReserved) this.world.accounts.spendReserved(player, amount);
    else this.world.accounts.book(player, 'balance', -amount, { payment: way });
    this.end(withdrawal);
    // No player's request is at hand here to tell the language, so the texts are the first ones,
    // in English.
    this.world.notifications.notify(player, {
      notificationType: 'WITHDRAWAL',
      title: words.title[0],
      body: words.paidOut[0].replace('#', inMoney(amount)),
      data: { accountType: 'INTERNET', amount },
    });
    return true;
  }

  private end(withdrawal: Withdrawal): void {
    // The withdrawal must still be in the list. For one that isn't, indexOf gives -1, and splice
    // would remove the last entry, somebody else's.
    this.open.splice(this.open.indexOf(withdrawal), 1);
  }
}

const shops: BetLocation[] = [
  { betLocationCode: 'PH-1', place: 'Port Halden', address: '4 Quay Street' },
  { betLocationCode: 'PH-2', place: 'Port Halden', address: '1 Station Square' },
  { betLocationCode: 'OM-1', place: null, address: '27 Mill Road, Old Mill' },
];

/** The partner's places, and what each can pay out at once. */
const places: { most: number; place: WithdrawalLocation }[] = [
  { most: 200, place: { id: 11, name: 'Harbour Kiosk', address: '9 Quay Street', city: 'Port Halden' } },
  { most: 400, place: { id: 12, name: 'Station Post', address: '2 Station Square', city: 'Port Halden' } },
  { most: 400, place: { id: 13, name: 'Mill Exchange', address: '30 Mill Road', city: 'Old Mill' } },
];

type PlayerCall = Call & { player: Player };

/**
 * Texts without a "#" ignore the amount, so callers may leave it out.
 */
const say = ({ query }: Call, text: Text, amount = 0): string =>
  wordsIn(languageOf(query.locale), words[text]).replace('#', inMoney(amount));

/** What is against it; null when it was taken. */
function refusal(call: PlayerCall, amount: number): { code?: number; msg: string } | null {
  const complaint = call.world.withdrawals.complaint(call.player, amount);
  if (!complaint) return null;
  // The balance is passed for every complaint, but only "notEnough" has a place for it.
  const msg = say(call, complaint, call.player.balance);
  return complaint === 'notVerified' ? { code: NOT_VERIFIED, msg } : { msg };
}

/**
 * Asks for an answer only when the configuration says so and the player has set both question and
 * answer. The comparison is exact, so upper and lower case matter.
 */
function answerFault({ world, player }: PlayerCall, answer: string | undefined): Text | null {
  const { secretQuestion, secretAnswer } = player.form;
  const isAsked = world.configuration.parameter('ENABLE_SECRET_QUESTION_FOR_WITHDRAWAL') === true;
  return isAsked && secretQuestion && secretAnswer && answer !== secretAnswer ? 'wrongAnswer' : null;
}

function askPlatform(call: PlayerCall): WithdrawalReply {
  const { wdType, locationCode, bankAcc, answer, ...sent } = call.body as Partial<Record<string, string>>;
  const amount = Number(sent.amount);
  const shop = shops.find(({ betLocationCode }) => betLocationCode === locationCode);
  const isInShop = wdType === 'AGENT';
  // Comes first, so a player who can't withdraw at all isn't asked to choose a shop or enter an
  // account.
  const refused = refusal(call, amount);
  if (refused) return { status: 'ERROR', ...refused };
  // False when the needed detail is there. A known shop is required for AGENT, a bank account for
  // anything else.
  const fault = isInShop ? !shop && 'noShop' : !bankAcc && 'noAccount';
  // A wrong answer is reported before a missing detail. Since ?? replaces only null, a fault of
  // false passes through and counts as none.
  const complaint = answerFault(call, answer) ?? fault;
  if (complaint) return { status: 'ERROR', msg: say(call, complaint) };

  // Any other wdType is treated as a bank transfer.
  const way = isInShop ? 'AGENT' : 'BACC';
  const to = isInShop ? 'in the shop' : `to the account ${bankAcc ?? ''}`;
  const { code } = call.world.withdrawals.ask(call.player, { way, amount, to });
  const msg = say(call, way, amount);
  // Every withdrawal has a code, but only the shop asks for it, so the reply for a bank account
  // leaves it out.
  return isInShop ? { status: 'OK', code, msg, delayMsg: say(call, 'atOnce') } : { status: 'OK', msg };
}

function askPartner(call: PlayerCall): ZorbResponse<PartnerRequest | number> {
  const { location, amount } = call.body as { location: WithdrawalLocation; amount: number };
  const refused = refusal(call, amount);
  if (refused) return { zorbResponseStatus: 'ERROR', message: refused.msg, data: refused.code };
  const to = `at ${location.name}, ${location.city}`;
  // The uuid goes to the client as ref_ext_tx_id, and the cancel route for the partner compares
  // transactionId with that same uuid.
  const { uuid } = call.world.withdrawals.ask(call.player, { way: 'ACKRILA', amount, to, location });
  return {
    zorbResponseStatus: 'OK',
    message: say(call, 'ACKRILA', amount),
    data: { location, ref_ext_tx_id: uuid },
  };
}

function askMpay(call: PlayerCall): { resp: number; msg: string } {
  const { phoneNumber, amount } = call.body as { phoneNumber: string; amount: string };
  const refused = refusal(call, Number(amount));
  // 0 means success, so a refusal without a code of its own gets 1.
  if (refused) return { resp: refused.code ?? 1, msg: refused.msg };
  const to = `to the phone ${phoneNumber}`;
  call.world.withdrawals.ask(call.player, { way: 'MPAY', amount: Number(amount), to });
  return { resp: 0, msg: say(call, 'MPAY', Number(amount)) };
}

/**
 * Undefined stands both for nothing open and for a request that names another withdrawal.
 */
function cancel(call: PlayerCall, withdrawal: Withdrawal | undefined): ZorbResponse {
  if (!withdrawal) return { zorbResponseStatus: 'ERROR', message: say(call, 'nothingOpen') };
  call.world.withdrawals.cancel(withdrawal);
  return { zorbResponseStatus: 'OK', message: say(call, 'cancelled', withdrawal.amount) };
}

/**
 * Requests that open or cancel a withdrawal go through ordered, those that only read go through
 * forPlayer.
 */
export const routes: Routes = {
  [`GET ${PLATFORM}/profile/infoForWithdrawal.json`]: forPlayer((call) => [
    say(call, call.query.withdrawalOnBankAccount === 'true' ? 'ownAccount' : 'document'),
  ]),
  [`GET ${PLATFORM}/profile/locationsForWithdrawal.json`]: forPlayer(() => shops),
  [`POST ${PLATFORM}/profile/withdrawalRequest.html`]: ordered(askPlatform),
  [`GET ${PLATFORM}/profile/withdrawalCancel.json`]: ordered((call) =>
    cancel(call, call.world.withdrawals.of(call.player)),
  ),
  [`GET ${PLATFORM}/profile/getActiveWithdrawalRequest.json`]: forPlayer(
    ({ world, player }): WithdrawalRequest | null => {
      const withdrawal = world.withdrawals.of(player);
      if (!withdrawal) return null;
      const { uuid, amount, way, location } = withdrawal;
      // For a bank account or a shop the field is null; the other two ways are given by name.
      const isOwn = way === 'BACC' || way === 'AGENT';
      const additionalInfo = location ? JSON.stringify({ location }) : null;
      return { uuid, amount, depositAccount: isOwn ? null : way, additionalInfo };
    },
  ),

  [`GET ${PLATFORM}/ackrila/locations/:amount`]: forPlayer(({ params }): ZorbResponse => {
    const amount = parseFloat(params.amount ?? '');
    // Keeps the places that can pay the whole amount: 200 leaves all three, 300 the two with 400,
    // and 500 none, which gives null instead of an empty list. An unreadable amount also fits
    // nowhere.
    const locationList = places.filter(({ most }) => amount <= most).map(({ place }) => place);
    return { zorbResponseStatus: 'OK', data: locationList.length > 0 ? { locationList } : null };
  }),
  [`POST ${PLATFORM}/ackrila/withdrawal/create/request.json`]: ordered(askPartner),
  [`POST ${PLATFORM}/ackrila/external/cancel/request.json`]: ordered((call) => {
    const { locationId, transactionId } = call.query;
    const withdrawal = call.world.withdrawals.of(call.player);
    // Both ids have to match the open withdrawal. The location's id is a number and the query
    // holds text, hence String.
    const isMeant = withdrawal?.uuid === transactionId && String(withdrawal?.location?.id) === locationId;
    return cancel(call, isMeant ? withdrawal : undefined);
  }),

  [`POST ${PLATFORM}/mpay/withdrawal/create.json`]: ordered(askMpay),
};
