/*
 * Checks the label and the signed amount of a movement together, since both depend on the same few
 * fields. Each row changes a default movement, and the text function hands back its key, so the
 * expected labels show which key was chosen.
 */
import { amountWithSign, isGain, transactionLabel } from './transaction-text';
import { UserTransaction } from './user-transaction';

/**
 * Rows that name no type are "WT", so they go through the provider branch of the label.
 */
const moved = (change: Partial<UserTransaction>): UserTransaction => ({
  transactionDate: 0,
  transactionType: 'WT',
  amount: 1234.5,
  ...change,
});

const ns7 = { provider: 'NS7', application: 'LuckySix', transactionSubType: 'BET' };

// ODDIN keeps its own code although the map says SPORT, and NEW keeps its code because the map
// lacks it.
it.each<[Partial<UserTransaction>, string, string]>([
  [{ transactionType: 'BET' }, 'l_transaction.type.BET - BET', '−1,234.50'],
  [{ transactionType: 'WIN' }, 'l_transaction.type.BET - WIN', '+1,234.50'],
  [{ transactionType: 'BON' }, 'l_transaction.type.T - BON', '+1,234.50'],
  [{ transactionType: 'BON', amount: -5 }, 'l_transaction.type.T - BON', '−5.00'],
  [{ transactionType: 'T', amount: -5 }, 'l_transaction.type.T - T', '−5.00'],
  [{ transactionType: 'ERR', amount: 0 }, '', '0.00'],
  [ns7, 'application_LuckySix - BET', '−1,234.50'],
  [{ provider: 'ODDIN', transactionSubType: 'BET' }, 'provider_ODDIN - BET', '−1,234.50'],
  [{ provider: 'NEW', canceled: true }, 'provider_NEW', '+1,234.50'],
  [{ provider: 'KALAMBA', transactionSubType: 'WIN' }, 'provider_CASINO - WIN', '−1,234.50'],
  [{ provider: 'QUILLON', reservationType: 'OUT' }, 'provider_POKER - OUT', '−1,234.50'],
  [{ provider: 'QUILLON', reservationType: 'IN' }, 'provider_POKER - IN', '+1,234.50'],
])('says of %o what it was, and whether money came', (change, label, amount) => {
  const providers = { KALAMBA: 'CASINO', QUILLON: 'POKER', ODDIN: 'SPORT', NS7: 'VIRTUAL' };
  const transaction = moved(change);
  const text = transactionLabel(transaction, providers, false, (key) => key);
  expect([text.replaceAll('\u00a0', ' '), amountWithSign(transaction)]).toEqual([label, amount]);
  // The "ERR" row is left out of the sign rule: its zero has no minus, yet it is no gain.
  expect(isGain(transaction)).toBe(!amount.startsWith('−') && change.transactionType !== 'ERR');
});

it('names the kind of a game where the operator groups them', () => {
  expect(transactionLabel(moved(ns7), { NS7: 'VIRTUAL' }, true, (key) => key)).toMatch(/^provider_VIRTUAL/);
});
