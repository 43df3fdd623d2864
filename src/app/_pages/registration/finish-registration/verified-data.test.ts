/*
 * Checks which platform data comes back as verified, and in which form.
 */
import { expect, it } from 'vitest';
import { verifiedData } from './verified-data';

it('locks only what the platform holds', () => {
  const form = { country: 'RS', city: '', birthYear: 1990, birthMonth: 9, birthDay: 4, gender: 'F' as const };
  expect(verifiedData(form)).toEqual({ country: 'RS', dateOfBirth: '1990-09-04' });
  // Without the day there is no full date, so none is returned.
  expect(verifiedData({ birthYear: 1990, birthMonth: 9 })).toEqual({});
});

// A leading plus is dropped, while a leading zero stays.
it.each([
  ['+381641234567', '381641234567'],
  ['0641234567', '0641234567'],
])('shows the phone number %s as %s', (phoneNumber, shown) => {
  expect(verifiedData({ phoneNumber })).toEqual({ phoneNumber: shown });
});
