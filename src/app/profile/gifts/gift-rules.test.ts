/*
 * Checks the arithmetic of a bonus, the state of a gift's button and the deadline that is shown
 * for it. Two small builders fill in a plain bonus and a plain gift, so that a row of a table
 * names just the fields that matter to it. The fixtures between the tests are shared and must stay
 * unchanged, as the rows refer to the same objects.
 */
import { Gift, GiftBonus } from './gift';
import { calculateBonus, deadlineOf, giftButton } from './gift-rules';

const bonus = (details: Partial<GiftBonus> = {}): GiftBonus => ({ id: 1, title: '', ...details });
const gift = (details: Partial<Gift> = {}): Gift => ({
  uuid: 'a',
  status: 'GRANTED',
  bonuses: [],
  ...details,
});

// 120 gives 5 + 12 = 17, while 600 gives 5 + 60 = 65, which the maximum cuts to 50. A deposit that
// equals the minimum counts; one cent less gives nothing.
it.each([
  [{ bonusAmount: 5, bonusPercent: 10, maxBonus: 50 }, 120, 17],
  [{ bonusAmount: 5, bonusPercent: 10, maxBonus: 50 }, 600, 50],
  [{ bonusPercent: 10 }, 600, 60],
  [{ bonusPercent: 10, minDeposit: 50 }, 49.99, 0],
  [{ bonusPercent: 10, minDeposit: 50 }, 50, 5],
  // As plain numbers 1.00499…
  [{ bonusPercent: 10 }, 10.05, 1.01],
  [{}, 100, 0],
])('makes of the bonus %j and a deposit of %j: %j', (details, deposit, expected) => {
  expect(calculateBonus(bonus(details), deposit)).toBe(expected);
});

/**
 * The last deposit of 50 is below the 100 that bonus 1 asks for, and bonus 2 sets no minimum, so
 * the choice alone decides between "off" and "on".
 */
const two = [bonus({ id: 1, minDeposit: 100 }), bonus({ id: 2 })];
const spins = [bonus({ freeSpins: 20, fsCampaignId: 'x' })];
const lastDeposit = { amount: 50, depositDate: 1 };

it.each([
  ['a ticket', {}, undefined, 'on'],
  ['an activated ticket', { status: 'ACTIVATED' }, undefined, 'done'],
  ['no choice yet', { bonuses: two }, undefined, 'off'],
  ['a choice', { bonuses: two }, 1, 'on'],
  ['no deposit', { giftType: 'LD', bonuses: [bonus()] }, undefined, 'off'],
  ['a deposit too small for the choice', { giftType: 'LD', bonuses: two, lastDeposit }, 1, 'off'],
  ['a deposit large enough for it', { giftType: 'LD', bonuses: two, lastDeposit }, 2, 'on'],
  ['spins that are not ready', { bonuses: spins }, undefined, 'off'],
  ['spins', { status: 'ACTIVATED', bonuses: spins }, undefined, 'on'],
  ['used spins', { status: 'USED', bonuses: spins }, undefined, 'done'],
] as const)('offers the right button for %s', (_, details, chosen, expected) => {
  // `as const` makes the lists of the table readonly, so they are copied into a new array that a
  // gift accepts.
  expect(
    giftButton(
      gift({ ...details, bonuses: [...('bonuses' in details ? details.bonuses : [])] }),
      chosen,
      false,
    ),
  ).toBe(expected);
});

it('holds back only free spins until the identity is verified, and names the day that counts', () => {
  const ready = gift({ status: 'ACTIVATED', bonuses: spins, activateBefore: 1, useBefore: 2 });
  expect([giftButton(ready, undefined, true), giftButton(gift(), undefined, true)]).toEqual(['off', 'on']);
  // An activated gift counts until `useBefore`, here 2, and a granted one until `activateBefore`,
  // here 1.
  expect([ready, { ...ready, status: 'GRANTED' as const }].map((one) => deadlineOf(one)?.time)).toEqual([
    2, 1,
  ]);
});
