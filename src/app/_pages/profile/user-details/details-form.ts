import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import type { UserForm } from '../../../core/session/user-info';

const text = (...validators: ValidatorFn[]) => new FormControl('', { nonNullable: true, validators });

const neededWith =
  (other: string): ValidatorFn =>
  ({ value, parent }) =>
    !value && parent?.get(other)?.value ? { required: true } : null;

/** What can be changed of a player's data, and the password that confirms it. */
export class DetailsForm {
  readonly controls = {
    bankAccount: text(),
    /** A question needs an answer, and an answer a question. */
    question: text(neededWith('answer')),
    answer: text(neededWith('question')),
    password: text(),
  };
  readonly group = new FormGroup(this.controls);

  /** `noQuestion` stands last among the questions: whoever chooses it wants none any more. */
  constructor(private readonly noQuestion: string) {
    const { question, answer } = this.controls;
    question.valueChanges.subscribe((chosen) => {
      if (chosen === noQuestion) {
        answer.reset('', { emitEvent: false });
        answer.disable({ emitEvent: false });
      } else if (answer.disabled) answer.enable({ emitEvent: false });
      else answer.updateValueAndValidity({ emitEvent: false });
    });
    answer.valueChanges.subscribe(() => {
      question.updateValueAndValidity({ emitEvent: false });
    });
  }

  /** What has been entered, and no other field of the record. */
  changes(): UserForm {
    const { question, answer, bankAccount } = this.group.getRawValue();
    const secret =
      question === this.noQuestion
        ? { secretQuestion: null, secretAnswer: null }
        : question && { secretQuestion: question, secretAnswer: answer };
    return { ...secret, ...(bankAccount && { bankAccount }) };
  }
}
