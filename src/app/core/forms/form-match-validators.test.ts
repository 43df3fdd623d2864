/*
 * Checks what the validators return: null when the value passes, otherwise an object with one
 * error key. Controls are built by hand and no page is drawn.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { FormMatchValidators } from './form-match-validators';

it('wants both controls equal', () => {
  const group = new FormGroup({ email: new FormControl('a@b'), reEmail: new FormControl('a@c') });
  expect(FormMatchValidators.emailMatchValidator('email', 'reEmail')(group)).toEqual({ noEmailMatch: true });
  group.controls.reEmail.setValue('a@b');
  expect(FormMatchValidators.emailMatchValidator('email', 'reEmail')(group)).toBeNull();
});

it.each([
  ['2008-06-15', null],
  ['2008-06-16', 'noDateOfBirthMatch'],
  ['2008-07-01', 'noDateOfBirthMatch'],
  ['1980-12-31', null],
  ['1900-01-01', null],
  ['1899-12-31', 'noYearOfBirth'],
  ['0090-05-15', 'noYearOfBirth'],
  ['12008-05-15', 'noYearOfBirth'],
  ['', 'noDateOfBirthMatch'],
  [null, 'noDateOfBirthMatch'],
])('on 15 June 2026, has against a birth on %o: %j', (birth, error) => {
  // Months count from 0 here, so 5 is June. Eighteen years earlier gives "2008-06-15" as the
  // latest birth that passes; "2008-06-16" sorts after it and fails.
  const validator = FormMatchValidators.dateOfBirthValidator(() => new Date(2026, 5, 15));
  expect(validator(new FormControl(birth))).toEqual(error && { [error]: true });
});
