import { effect, inject } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { AmountLimits, amountWithin } from '../../core/forms/amount/amount-within';
import { WithdrawalService } from './withdrawal.service';

/** What every withdrawal at the platform asks for. The answer counts only while there is a question. */
export function withdrawalControls(limits?: () => AmountLimits) {
  const withdrawals = inject(WithdrawalService);
  const amount = new FormControl<number | null>(null, amountWithin(limits));
  const answer = new FormControl('', { nonNullable: true, validators: Validators.required });
  effect(() => {
    if (withdrawals.secretQuestion()) answer.enable();
    else answer.disable();
  });
  return { amount, answer };
}
