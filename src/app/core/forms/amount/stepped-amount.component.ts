import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import addOutline from 'icons/add-outline.svg';
import removeOutline from 'icons/remove-outline.svg';
import { AppConfig } from '../../config/app-config';
import { UtilsService } from '../../device/utils.service';
import { CurrencyFormatPipe } from '../../texts/currency-format.pipe';
import { IconComponent } from '../../ui/icon.component';
import { stepAbove, stepBelow } from './amount-steps';
import { AMOUNT } from './amount-typing';
import { fieldState, newReasonId } from '../field-state';
import { Reasons } from '../reason';
import { typedText } from '../typing';

/**
 * An amount of money, typed or moved in steps. `showSteps` offers each step as a button too. The limits are told below;
 * what enforces them are validators of the control.
 */
@Component({
  selector: 'wz-stepped-amount',
  imports: [CurrencyFormatPipe, IconComponent, TranslatePipe],
  template: `
    <div class="amount-strip" [class.no-steps]="steps().length === 0">
      @if (steps().length > 0) {
        <button type="button" [attr.aria-label]="'form.amount_lower' | translate" (click)="set(below())">
          <wz-icon [svg]="icons.minus" />
        </button>
      }
      <label>
        <input
          #field
          inputmode="decimal"
          autocomplete="off"
          [attr.aria-label]="label() | translate"
          [attr.aria-invalid]="state.reason() !== null"
          [attr.aria-describedby]="state.reason() ? reasonId : null"
          [style.width.ch]="text().length + 0.5"
          [value]="text()"
          [disabled]="state.isDisabled()"
          (click)="utils.selectAll($event)"
          (input)="type(field)"
          (blur)="leave()"
        />
        <span>{{ config.ccyForDisplay }}</span>
      </label>
      @if (steps().length > 0) {
        <button type="button" [attr.aria-label]="'form.amount_higher' | translate" (click)="set(above())">
          <wz-icon [svg]="icons.plus" />
        </button>
      }
    </div>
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
          <span
            >{{ 'form.least' | translate }} <b>{{ least | currencyFormat }}</b></span
          >
        }
        @if (most(); as most) {
          <span class="most"
            >{{ 'form.most' | translate }} <b>{{ most | currencyFormat }}</b></span
          >
        }
      </div>
    }
  `,
  styleUrls: ['./amount-strip.css', './stepped-amount.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'state.reason() !== null' },
})
export class SteppedAmountComponent {
  readonly control = input.required<FormControl<number | null>>();
  /** A text key. */
  readonly label = input.required<string>();
  /** In the operator's order: `amountSteps(parameter)`. Without any, the amount can only be typed. */
  readonly steps = input<number[]>([]);
  readonly showSteps = input(false, { transform: booleanAttribute });
  readonly least = input<number | null>();
  readonly most = input<number | null>();
  readonly reasons = input<Reasons>({});

  protected readonly utils = inject(UtilsService);
  protected readonly config = AppConfig;
  protected readonly icons = { minus: removeOutline, plus: addOutline };
  protected readonly reasonId = newReasonId();
  protected readonly state = fieldState(this.control, this.reasons, () => AMOUNT.name);
  protected readonly text = typedText(this.state.value, () => AMOUNT);
  protected readonly above = computed(() => stepAbove(this.steps(), this.state.value()));
  protected readonly below = computed(() => stepBelow(this.steps(), this.state.value()));

  protected set(amount: number | null | undefined): void {
    if (amount === undefined || amount === this.control().value) return;
    this.control().markAsDirty();
    this.control().setValue(amount);
  }

  protected type(field: HTMLInputElement): void {
    const text = AMOUNT.clean(field.value);
    field.value = text;
    this.text.set(text);
    this.set(AMOUNT.read(text));
  }

  protected leave(): void {
    const control = this.control();
    this.text.set(AMOUNT.write(control.value));
    if (control.dirty) control.markAsTouched();
  }
}
