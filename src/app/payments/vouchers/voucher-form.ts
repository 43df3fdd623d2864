/*
 * Builds a form with a control for each possible field, then disables those that the voucher has
 * no use for. The code is needed for each kind. Disabled controls are missing from `form.value`,
 * but `getRawValue()` still has them.
 */
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { DIGITS, TEXT, Typing } from '../../core/forms/typing';
import { Voucher } from './vouchers';

export const typingOf = ({ isNumber }: { isNumber?: true }): Typing<string> =>
  isNumber ? DIGITS : (TEXT as Typing<string>);

const text = (...rules: ValidatorFn[]) => new FormControl('', { nonNullable: true, validators: rules });

/** All that vouchers can ask for. What one doesn't ask for is switched off, and so neither judged nor shown. */
export function voucherForm(voucher: Voucher) {
  // `Validators.pattern` lets an empty text pass, so `required` stands beside `codeRule`. The
  // terms need `requiredTrue`, as `required` would accept false.
  const form = new FormGroup({
    code: text(Validators.required, voucher.codeRule),
    pin: text(Validators.required),
    amount: new FormControl<number | null>(null, Validators.required),
    terms: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
    captcha: text(Validators.required),
  });
  const { pin, amount, terms, captcha } = form.controls;
  if (!voucher.pin) pin.disable();
  if (!voucher.hasAmount) amount.disable();
  if (!voucher.terms) terms.disable();
  if (!voucher.isGuarded) captcha.disable();
  return form;
}
