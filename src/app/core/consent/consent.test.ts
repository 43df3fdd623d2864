/*
 * Checks when a cookie consent ends and when the visitor must be asked again, using a fake clock
 * and the real page store.
 */
import { consentExpiration, isConsentDue, storeConsent } from './consent';

// Months count from 0, so (2029, 2, 1) is 1 March.
it.each([
  [new Date(2025, 0, 31, 18), new Date(2026, 0, 31)],
  [new Date(2028, 1, 29, 18), new Date(2029, 2, 1)],
])('a consent of %s ends on %s', (given, end) => {
  expect(consentExpiration(given)).toEqual(end);
});

describe('asking for consent', () => {
  afterEach(() => {
    vi.useRealTimers();
  });

  it('is due again once the year is over, which also clears the old record', () => {
    localStorage.clear();
    vi.useFakeTimers({ now: new Date(2026, 4, 5, 12) });
    expect(isConsentDue()).toBe(true);
    storeConsent();
    // The consent ends at midnight as 5 May 2027 begins: an hour before is still covered, an hour
    // after is not.
    vi.setSystemTime(new Date(2027, 4, 4, 23));
    expect(isConsentDue()).toBe(false);
    vi.setSystemTime(new Date(2027, 4, 5, 1));
    expect(isConsentDue()).toBe(true);
    expect(localStorage.getItem('consent')).toBeNull();
  });

  // None of these gives a readable date. Only a record whose date has passed is removed.
  it.each(['yes', 'null', '{}'])('is due while the record reads %s, which stays', (stored) => {
    localStorage.setItem('consent', stored);
    expect(isConsentDue()).toBe(true);
    expect(localStorage.getItem('consent')).toBe(stored);
  });
});
