/*
 * Shows one field labelled with the question itself, and nothing while there is no question. The
 * question comes from the withdrawal service, while the control belongs to the form that passes it
 * in.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { FieldComponent } from '../../core/forms/field.component';
import { texts } from '../../core/texts/texts';
import { WithdrawalService } from './withdrawal.service';

/** The answer to the player's secret question, where the platform asks for it before money leaves. */
@Component({
  selector: 'wz-secret-answer',
  imports: [FieldComponent],
  template: `
    @if (label(); as label) {
      <wz-field [control]="control()" [label]="label" [reasons]="{ required: 'user.choose_secret_answer' }" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecretAnswerComponent {
  readonly control = input.required<FormControl<string>>();

  private readonly text = texts();
  private readonly withdrawals = inject(WithdrawalService);

  /**
   * Null without a question, which hides the field in the template; otherwise the translated
   * words, a colon and the question.
   */
  protected readonly label = computed(() => {
    const question = this.withdrawals.secretQuestion();
    return question && `${this.text('registration.dialog_header.answerToSecretQuestion')}: ${question}`;
  });
}
