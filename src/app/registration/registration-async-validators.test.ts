/*
 * Drives the registration validators through real form controls, with services that answer from
 * prepared observables instead of the network. The first two tests look at what ends up in the
 * control's errors and at how often the platform is asked. The last one reads the country list
 * from the client's parameters and needs no control.
 */
import { FormControl } from '@angular/forms';
import { NEVER, Observable, of, throwError } from 'rxjs';
import { startClient } from '../../testing/core';
import { moveClock } from '../../testing/moved-clock';
import { parameters } from '../../testing/ticket';
import type { ZorbResponse } from '../core/http/zorb-response';
import { RegistrationAsyncValidators } from './registration-async-validators';

const ok = of<ZorbResponse>({ zorbResponseStatus: 'OK' });
const refused = (message?: string) => of<ZorbResponse>({ zorbResponseStatus: 'ERROR', message });
const down = throwError(() => new Error('The line is down'));

// Each row holds a name, the reply on the format, the reply on availability, and the errors
// expected. When both refuse, the format wins; when the format check breaks down, the number
// passes even though the other check says it is taken.
it.each<[string, Observable<ZorbResponse>, Observable<ZorbResponse>, object | null]>([
  ['good', ok, ok, null],
  ['malformed before all else', refused('Too short'), refused('Taken'), { notValid: 'Too short' }],
  ['taken', ok, refused('Taken'), { notAvailable: 'Taken' }],
  ['refused without words', refused(), ok, { notValid: true }],
  ['good as long as nobody can tell', down, refused('Taken'), null],
])('finds a personal number %s', async (_, format, available, errors) => {
  moveClock();
  const asked: string[] = [];
  const ask = (reply: Observable<ZorbResponse>) => (personalNumber: string, country: string) => {
    asked.push(`${personalNumber} ${country}`);
    return reply;
  };
  const service = { checkPersonalNumberFormat: ask(format), checkIfPersonalNumberAvailable: ask(available) };
  const control = new FormControl('', {
    asyncValidators: RegistrationAsyncValidators.personalNumberFormatValidator(service, 'KE'),
  });
  control.setValue('1');
  control.setValue('12');
  expect(control.pending).toBe(true);
  await vi.waitFor(() => {
    expect(control.pending).toBe(false);
  });
  // Two values were set in a row, yet "1" was never asked about. "12" appears twice because the
  // format and the availability are separate requests.
  expect([control.errors, asked]).toEqual([errors, ['12 KE', '12 KE']]);
});

it('drops the check of a password that has changed since', async () => {
  moveClock();
  // The first check never gets an answer, so the control can only become valid if the second value
  // starts a check of its own. A third request would be refused and show up as an error.
  const replies = [NEVER, ok];
  const service = { checkPasswordFormat: () => replies.shift() ?? refused('Asked once too often') };
  const control = new FormControl('first', {
    asyncValidators: RegistrationAsyncValidators.passwordFormatValidator(service),
  });
  // Waits until the first request is really out, with one reply left. Changing the value earlier
  // would only test that an unsent check is skipped.
  await vi.waitFor(() => {
    expect(replies).toHaveLength(1);
  });
  control.setValue('second');
  await vi.waitFor(() => {
    expect(control.valid).toBe(true);
  });
});

// "M" is part of the text "KE;MA" but not an entry of it, so whole entries have to be compared. An
// empty list splits into one empty entry, which an empty country would match if it weren't ruled
// out first.
it.each([
  ['KE;MA', 'MA', true],
  ['KE;MA', 'M', false],
  ['', '', false],
  [null, 'KE', false],
])('with the list %o, the number of %o has 13 digits: %j', (list, country, expected) => {
  startClient({ parameterValueMap: parameters({ PERSONAL_NUMBER_CHECK_COUNTRY_LIST: list }) });
  expect(RegistrationAsyncValidators.isJMBG(country)).toBe(expected);
});
