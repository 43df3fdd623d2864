/*
 * Joins the general `wz-field` to the money rules of `AMOUNT`, and puts the display currency at
 * the end of the line. What the user types is cleaned and read by `AMOUNT` inside `wz-field`,
 * which writes the number to the `control` given here. This component holds no value itself.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { AppConfig } from '../../config/app-config';
import { AMOUNT } from './amount-typing';
import { FieldComponent } from '../field.component';
import { Reasons } from '../reason';

/** An amount of money, typed and shown as this installation writes it. */
@Component({
  selector: 'wz-amount-field',
  imports: [FieldComponent],
  template: `
    <wz-field
      inputmode="decimal"
      [control]="control()"
      [label]="label()"
      [reasons]="reasons()"
      [typing]="typing"
    >
      <span slot="end">{{ config.ccyForDisplay }}</span>
    </wz-field>
  `,
  styles: `
    span {
      font: var(--vx-weight-text) var(--vx-type-meta) var(--vx-font);
      color: var(--vx-text-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountFieldComponent {
  readonly control = input.required<FormControl<number | null>>();
  /** A text key. */
  readonly label = input.required<string>();
  /**
   * Passed on as it is; `wz-field` looks up the words for the control's errors in it.
   */
  readonly reasons = input<Reasons>({});

  protected readonly config = AppConfig;
  /**
   * Without it `wz-field` would fall back to `TEXT` and not turn the line into a number.
   */
  protected readonly typing = AMOUNT;
}
