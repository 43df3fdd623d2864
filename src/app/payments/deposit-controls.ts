import { FormControl, Validators } from '@angular/forms';
import { numberParameter } from '../core/config/parameter-helper';
import { AmountLimits, amountWithin } from '../core/forms/amount/amount-within';

/** The limits of a way to pay, as these parameters of the platform's have them now. */
export const limitsBy = (least: string, most?: string) => (): AmountLimits => ({
  least: numberParameter(least),
  most: most === undefined ? null : numberParameter(most),
});

export const cardLimits = limitsBy('ZORB_MIN_EMS_REQUEST_AMOUNT', 'ZORB_MAX_EMS_REQUEST_AMOUNT');

interface Start {
  amount?: number | null;
  /** Whether the terms are accepted from the start. */
  terms?: boolean;
}

/** The controls of `wz-deposit-form`, for a group that also holds the page's own. Leave out what a way to pay doesn't ask for. */
export const depositControls = (
  limits: () => AmountLimits,
  { amount = null, terms = false }: Start = {},
) => ({
  amount: new FormControl<number | null>(amount, amountWithin(limits)),
  promoCode: new FormControl('', { nonNullable: true }),
  terms: new FormControl(terms, { nonNullable: true, validators: Validators.requiredTrue }),
});

export type DepositControls = ReturnType<typeof depositControls>;
