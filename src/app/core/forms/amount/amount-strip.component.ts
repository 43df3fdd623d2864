/*
 * Shows an amount as editable text and reports what the user does with it, without changing the
 * amount itself. Typing is cleaned by `AMOUNT`, put back into the input and emitted as a number;
 * the owner is expected to store it and hand it back through `amount`. When the input is left, the
 * text is written anew from that `amount`, so the owner's value has the last word. The two buttons
 * merely emit, and the owner works out the next amount.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import addOutline from 'icons/add-outline.svg';
import removeOutline from 'icons/remove-outline.svg';
import { AppConfig } from '../../config/app-config';
import { UtilsService } from '../../device/utils.service';
import { IconComponent } from '../../ui/icon.component';
import { typedText } from '../typing';
import { AMOUNT } from './amount-typing';

/** An amount to type, between the buttons that lower and raise it. What they do is the business of its owner. */
@Component({
  selector: 'wz-amount-strip',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (hasSteps()) {
      <button
        type="button"
        [attr.aria-label]="'form.amount_lower' | translate"
        [disabled]="disabled()"
        (click)="lower.emit()"
      >
        <wz-icon [svg]="icons.minus" />
      </button>
    }
    <label>
      <input
        #field
        inputmode="decimal"
        autocomplete="off"
        [attr.aria-label]="label() | translate"
        [attr.aria-invalid]="reasonId() !== null"
        [attr.aria-describedby]="reasonId()"
        [style.width.ch]="text().length + 0.5"
        [value]="text()"
        [disabled]="disabled()"
        [readOnly]="readOnly()"
        (click)="utils.selectAll($event)"
        (input)="onInput(field)"
        (blur)="onBlur()"
      />
      <span>{{ config.ccyForDisplay }}</span>
    </label>
    @if (hasSteps()) {
      <button
        type="button"
        [attr.aria-label]="'form.amount_higher' | translate"
        [disabled]="disabled()"
        (click)="higher.emit()"
      >
        <wz-icon [svg]="icons.plus" />
      </button>
    }
  `,
  styleUrl: './amount-strip.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.alone]': '!hasSteps()', '[class.wrong]': 'reasonId() !== null' },
})
export class AmountStripComponent {
  readonly amount = input.required<number | null>();
  /** A text key. */
  readonly label = input.required<string>();
  /**
   * A bare `hasSteps` attribute counts as true. When false, both buttons go and the host gets the
   * class `alone`.
   */
  readonly hasSteps = input(true, { transform: booleanAttribute });
  readonly disabled = input(false);
  /**
   * Locks the typing alone; `disabled` locks the buttons as well.
   */
  readonly readOnly = input(false);
  /** The id of the element that says what is wrong with the amount. */
  readonly reasonId = input<string | null>(null);
  /**
   * Comes with each input event, even if the number is the same: "12" and then "12." both emit 12.
   * An emptied input emits null.
   */
  readonly typed = output<number | null>();
  readonly left = output();
  readonly lower = output();
  readonly higher = output();

  protected readonly utils = inject(UtilsService);
  protected readonly config = AppConfig;
  protected readonly icons = { minus: removeOutline, plus: addOutline };
  /**
   * Kept apart from `amount`, so that a half-typed "12." can stand while the amount is 12.
   */
  protected readonly text = typedText(this.amount, () => AMOUNT);

  protected onInput(field: HTMLInputElement): void {
    const text = AMOUNT.clean(field.value);
    // Written straight to the element, because the `[value]` binding acts only on a changed text.
    // With "12.34" in place, another 9 is cleaned back to "12.34": the signal stays the same, and
    // the 9 would remain visible.
    field.value = text;
    this.text.set(text);
    this.typed.emit(AMOUNT.read(text));
  }

  protected onBlur(): void {
    // Brings the text into its full form, "12." to "12.00", and drops a typed amount that the
    // owner hasn't taken.
    this.text.set(AMOUNT.write(this.amount()));
    this.left.emit();
  }
}
