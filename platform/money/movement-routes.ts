/*
 * Answers what has moved a player's money, for one account at a time. Two views share `list`:
 * `pageOf` counts pages over a number of days, while the history route moves by the position of a
 * record through a week, 30 days or a chosen month. `list` filters the movements, cuts out one
 * page and has `recordOf` turn each into a record. Both views take `numOfPages` out of its result
 * and pass it on in their own form.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type {
  TransactionFilter,
  TransactionHistoryFilter,
} from '../../src/app/_pages/profile/user-transactions/transaction-filter';
import type {
  ProviderMap,
  TransactionsReply,
  UserTransaction,
} from '../../src/app/_pages/profile/user-transactions/user-transaction';
import { casinoGames } from '../games/casino-games';
import { virtualGames } from '../games/virtual';
import type { Player } from '../people/accounts';
import { Call, forPlayer, PLATFORM, Routes } from '../routing';
import { daysOfMonth, midnight } from '../tickets/days';
import type { World } from '../world';
import type { Account, Movement } from './movements';

const PER_PAGE = 20;

/**
 * Later entries win: a provider of both casino and virtual games counts as VIRTUAL.
 */
const providerMap: ProviderMap = {
  ...Object.fromEntries(casinoGames(0).map(({ provider }) => [provider, 'CASINO'])),
  ...Object.fromEntries(virtualGames.map(({ provider }) => [provider, 'VIRTUAL'])),
  QUILLON: 'POKER',
};

/**
 * The sign becomes a direction: -20 is shown as 20 with "OUT". The checks narrow `kind` one by
 * one, so what is left at the end is a ticket.
 */
function recordOf({ tickets }: World, { at, amount, kind }: Movement): UserTransaction {
  const isIn = amount > 0;
  const common = {
    transactionDate: at,
    amount: Math.abs(amount),
    reservationType: isIn ? 'IN' : 'OUT',
  } as const;
  // One edition shows the record that its betting shops keep of a payment.
  if ('payment' in kind) return { ...common, transactionType: kind.payment, rasUuid: `payment-${at}` };
  if ('transfer' in kind) return { ...common, transactionType: 'WT', provider: 'QUILLON' };
  if ('game' in kind) {
    const transactionSubType = isIn ? 'WIN' : 'BET';
    return { ...common, ...kind.game, transactionType: 'WT', transactionSubType, domain: 'vexlor' };
  }
  // What was refused in the end is no ticket.
  const isTicket = tickets.find(kind.ticket)?.state !== 'refused';
  // A refused ticket's movements stay in the list, but without a uuid to open. A ticket that isn't
  // found has no state, so its uuid is kept.
  return { ...common, transactionType: isIn ? 'WIN' : 'BET', ticketUUID: isTicket ? kind.ticket : null };
}

/**
 * `from` is included and `until` is not, so spans that adjoin share no movement. `start` is a
 * position in the reversed list, counted from 0.
 */
interface Choice {
  account: Account;
  from: number;
  until?: number;
  start: number;
}

function list(
  { world, player }: Call & { player: Player },
  { account, from, until = Infinity, start }: Choice,
) {
  const found = world.past
    .movementsOf(player)
    .filter((movement) => movement.account === account && movement.at >= from && movement.at < until)
    .toReversed();
  // With 45 found, `start` 40 gives the last 5 records of 3 pages. A start beyond the end gives an
  // empty page.
  const transactions = found.slice(start, start + PER_PAGE).map((movement) => recordOf(world, movement));
  return {
    transactionsWithCount: { transactions },
    providerMap,
    ccy: 'EUR',
    numOfPages: Math.ceil(found.length / PER_PAGE),
  };
}

const accountOf = (type: TransactionFilter['accountType']): Account =>
  type === 'FB' ? 'freeBets' : 'balance';

function pageOf(
  call: Call & { player: Player },
  { page, days, accountType }: Pick<TransactionFilter, 'page' | 'days' | 'accountType'>,
): TransactionsReply {
  const from = midnight(call.world.clock.now(), -Number(days));
  // Pages count from 1, so page 3 starts at position 40.
  const choice = { account: accountOf(accountType), from, start: (page - 1) * PER_PAGE };
  const { numOfPages, ...reply } = list(call, choice);
  return { ...reply, transactionFilterForm: { numOfPages } };
}

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/transactions.json`]: forPlayer((call) =>
    pageOf(call, { page: 1, days: '7', accountType: 'INTERNET' }),
  ),
  [`PUT ${PLATFORM}/profile/transactions.html`]: forPlayer((call) =>
    pageOf(call, call.body as TransactionFilter),
  ),

  [`POST ${PLATFORM}/profile/transactionHistory.html`]: forPlayer((call): TransactionsReply => {
    const { transactionHistoryView, month, accountType, startId } = call.body as TransactionHistoryFilter;
    const now = call.world.clock.now();
    // A chosen month wins over the view. Without one the span has no end, and any view but "WEEK"
    // reaches back 30 days.
    const [from, until] = month
      ? daysOfMonth(month)
      : [midnight(now, transactionHistoryView === 'WEEK' ? -7 : -30), Infinity];
    const start = Number(startId ?? 0);
    const { numOfPages, ...reply } = list(call, { account: accountOf(accountType), from, until, start });
    // `list` tells pages, not records, so `hasNext` compares with the full pages. With 45 found, 3
    // pages make 60: from 20 on there is more (40 < 60), from 40 on there isn't (60 < 60). This
    // holds as long as `start` is a multiple of `PER_PAGE`.
    return {
      ...reply,
      hasNext: start + PER_PAGE < numOfPages * PER_PAGE,
      hasPrevious: start > 0,
      startIdNext: start + PER_PAGE,
      startIdPrevious: Math.max(0, start - PER_PAGE),
    };
  }),
};

export const byHand = ({ accounts }: World): string =>
  `${accounts.players[0]?.info.username ?? ''} has played before: there are tickets since yesterday, and movements of three months.`;

export const parameters = (): IcParams => ({
  useTicketHistory: 'true',
  useTransactionHistory: 'true',
  numberOfMonthsInFilter: '12',
});
