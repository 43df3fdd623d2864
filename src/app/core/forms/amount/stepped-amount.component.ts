/*
 * Ties an amount strip to a form control and adds the reason, the step buttons and the limits
 * below it. Typing, lowering, raising and picking a step all go through `set`, which changes the
 * control; `fieldState` notices the control's event, and the new value flows back to the strip and
 * to the steps next to it. Leaving the input marks a changed control as touched.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CurrencyFormatPipe } from '../../texts/currency-format.pipe';
import { fieldState, newReasonId } from '../field-state';
import { Reasons } from '../reason';
import { stepAbove, stepBelow } from './amount-steps';
import { AmountStripComponent } from './amount-strip.component';
import { AMOUNT } from './amount-typing';

/**
 * An amount of money, typed or moved in steps. `showSteps` offers each step as a button too. The limits are told below;
 * `amountWithin` is the validator that keeps to them.
 */
@Component({
  selector: 'wz-stepped-amount',
  imports: [AmountStripComponent, CurrencyFormatPipe, TranslatePipe],
  template: `
    <wz-amount-strip
      [label]="label()"
      [amount]="state.value()"
      [hasSteps]="steps().length > 0"
      [disabled]="state.isDisabled()"
      [reasonId]="state.reason() && reasonId"
      (typed)="set($event)"
      (left)="leave()"
      (lower)="set(below())"
      (higher)="set(above())"
    />
    @if (state.reason(); as reason) {
      <div class="field-reason" [id]="reasonId">{{ reason.text | translate: reason.details }}</div>
    }
    @if (showSteps() && steps().length > 0) {
      <div class="steps">
        @for (step of steps(); track $index) {
          <button type="button" [attr.aria-pressed]="step === state.value()" (click)="set(step)">
            {{ step }}
          </button>
        }
      </div>
    }
    @if (least() || most()) {
      <div class="limits">
        @if (least(); as least) {
          <div>
            {{ 'form.least' | translate }} <b>{{ least | currencyFormat }}</b>
          </div>
        }
        @if (most(); as most) {
          <div class="most">
            {{ 'form.most' | translate }} <b>{{ most | currencyFormat }}</b>
          </div>
        }
      </div>
    }
  `,
  styleUrl: './stepped-amount.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'state.reason() !== null' },
})
export class SteppedAmountComponent {
  readonly control = input.required<FormControl<number | null>>();
  /** A text key. */
  readonly label = input.required<string>();
  /** In the operator's order: `amountSteps(parameter)`. Without any, the amount can only be typed. */
  readonly steps = input<number[]>([]);
  /**
   * The strip gets its lower and higher buttons whenever there are steps; this one adds the row
   * with a button for each.
   */
  readonly showSteps = input(false, { transform: booleanAttribute });
  /**
   * Shown, not enforced. A limit of 0 or null isn't shown, just as `amountWithin` doesn't apply
   * it.
   */
  readonly least = input<number | null>();
  readonly most = input<number | null>();
  readonly reasons = input<Reasons>({});

  /**
   * Shared by the element with the reason and the strip, which points to it while there is a
   * reason.
   */
  protected readonly reasonId = newReasonId();
  /**
   * `AMOUNT.name` goes along so that a number in a reason can be written as money.
   */
  protected readonly state = fieldState(this.control, this.reasons, () => AMOUNT.name);
  /**
   * With the steps 10, 20, 50 and an amount of 35, this is 50 and `below` is 20. An empty amount
   * counts as 0.
   */
  protected readonly above = computed(() => stepAbove(this.steps(), this.state.value()));
  protected readonly below = computed(() => stepBelow(this.steps(), this.state.value()));

  protected set(amount: number | null | undefined): void {
    // Undefined means that there is no further step, so nothing changes; null is a real value, the
    // emptied input. An equal amount is left alone too: "12." after "12" sends 12 again, which is
    // no change by the user.
    if (amount === undefined || amount === this.control().value) return;
    // Before the value is set, so that whoever listens to the value finds the control dirty
    // already.
    this.control().markAsDirty();
    this.control().setValue(amount);
  }

  protected leave(): void {
    // An input that was merely passed through stays untouched. A step taken by button makes the
    // control dirty, so leaving the input after it counts.
    if (this.control().dirty) this.control().markAsTouched();
  }
}
