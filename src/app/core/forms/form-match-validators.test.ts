import { FormControl, FormGroup } from '@angular/forms';
import { FormMatchValidators } from './form-match-validators';

it('wants both controls equal', () => {
  const group = new FormGroup({ email: new FormControl('a@b'), reEmail: new FormControl('a@c') });
  expect(FormMatchValidators.emailMatchValidator('email', 'reEmail')(group)).toEqual({ noEmailMatch: true });
  group.controls.reEmail.setValue('a@b');
  expect(FormMatchValidators.emailMatchValidator('email', 'reEmail')(group)).toBeNull();
});

it.each([
  ['2008-06-15', true],
  ['2008-06-16', false],
  ['2008-07-01', false],
  ['1980-12-31', true],
  ['', false],
  [null, false],
])('on 15 June 2026, lets whoever is born on %o play: %j', (birth, allowed) => {
  const validator = FormMatchValidators.dateOfBirthValidator(() => new Date(2026, 5, 15));
  expect(validator(new FormControl(birth)) === null).toBe(allowed);
});
