/*
 * Pins down how the two settings become milliseconds and when a closed promotion is due again.
 */
import { isPromotionDue, promotionTimes } from './promotion-times';

// 48 hours are 48 × 3,600,000 = 172,800,000 milliseconds. A period of 0 is kept, but a timeout of
// 0 becomes 5 seconds.
it.each([
  [undefined, undefined, 86_400_000, 5000],
  ['', '', 86_400_000, 5000],
  ['48', '10', 172_800_000, 10_000],
  ['0', '0', 0, 5000],
  ['soon', '-1', 86_400_000, 5000],
])('shown every "%s" hours, to be closed after "%s" seconds', (showing, close, period, timeout) => {
  const icParams = { commercialPopupShowingPeriod: showing, commercialPopupCloseTimeout: close };
  expect(promotionTimes(icParams)).toEqual({ period, timeout });
});

// Closed at 1000, exactly one period has passed and it isn't due yet; at 999 it is. 2001 lies
// ahead of now.
it.each([
  [null, true],
  ['yesterday', true],
  [1000, false],
  [999, true],
  [2001, true],
])('with %j on the device, at 2000 and with a period of 1000, it is due: %j', (lastClosed, expected) => {
  expect(isPromotionDue(lastClosed, 2000, 1000)).toBe(expected);
});
