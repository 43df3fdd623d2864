/*
 * Checks `depositLabel` on both sides of its two-minute limit, with dates as numbers and as text,
 * and how `readProviderMap` takes its text apart.
 */
import type { UserInfo } from '../core/session/user-info';
import { depositLabel, readProviderMap } from './deposits';

/**
 * A fixed clock, passed in, so the cases don't depend on the time of the run.
 */
const NOW = 1_800_000_000_000;

it.each([
  [{ firstDepositDate: null }, 'first deposit'],
  [{}, 'first deposit'],
  [{ firstDepositDate: NOW - 90_000 }, 'first deposit'],
  [{ firstDepositDate: String(NOW - 90_000) }, 'first deposit'],
  [{ firstDepositDate: NOW - 180_000 }, 'new deposit'],
  [{ firstDepositDate: String(NOW - 180_000) }, 'new deposit'],
  [null, 'new deposit'],
])('names the deposit of %j', (user, label) => {
  expect(depositLabel(user as UserInfo | null, NOW)).toBe(label);
});

it('reads the names of channels', () => {
  // The leading line break goes; "broken" has no colon and the last piece is empty, so both are
  // left out.
  const names = readProviderMap('\nCARD:Bank card#VOUCHER:Shop voucher#broken#');
  expect([...names]).toEqual([
    ['CARD', 'Bank card'],
    ['VOUCHER', 'Shop voucher'],
  ]);
  expect(readProviderMap(undefined).size).toBe(0);
});
