import { effect, inject } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { amountWithin } from '../../core/forms/amount/amount-within';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { WithdrawalService } from './withdrawal.service';

/** What every withdrawal at the platform asks for. The answer counts only while there is a question. */
export function withdrawalControls() {
  const withdrawals = inject(WithdrawalService);
  const amount = new FormControl<number | null>(null, amountWithin());
  const answer = new FormControl('', { nonNullable: true, validators: Validators.required });
  effect(() => {
    if (withdrawals.secretQuestion()) answer.enable();
    else answer.disable();
  });
  whenSessionEnds(() => {
    amount.reset();
    answer.reset();
  });
  return { amount, answer };
}
