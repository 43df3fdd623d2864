import { FormControl, FormGroup } from '@angular/forms';
import { FormMatchValidators } from './form-match-validators';

it('wants both controls equal', () => {
  const group = new FormGroup({ email: new FormControl('a@b'), reEmail: new FormControl('a@c') });
  expect(FormMatchValidators.emailMatchValidator('email', 'reEmail')(group)).toEqual({ noEmailMatch: true });
  group.controls.reEmail.setValue('a@b');
  expect(FormMatchValidators.emailMatchValidator('email', 'reEmail')(group)).toBeNull();
});

describe('the age', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 5, 15) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    [new Date(2008, 5, 15), true],
    [new Date(2008, 5, 16), false],
    [new Date(2008, 6, 1), false],
    [new Date(1980, 11, 31), true],
    [null, false],
  ])('born %s: may play %j', (birth, allowed) => {
    const errors = FormMatchValidators.dateOfBirthValidator(new FormControl(birth));
    expect(errors === null).toBe(allowed);
  });
});
