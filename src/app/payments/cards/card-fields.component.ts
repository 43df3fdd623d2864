/*
 * Shows the inputs for a card and supplies the rules they are checked by. A parent creates the
 * form group with `cardControls`, keeps it, and passes its controls in, so values and validity
 * stay with the parent. Each field gets a control, a typing rule that cleans and converts its
 * text, and a text key for each error its validators can raise.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { FieldComponent } from '../../core/forms/field.component';
import { CARD_HOLDER, CARD_NUMBER, isVisaOrMastercard, MONTH, SECURITY_CODE, YEAR } from './card-typing';

const { required } = Validators;

/**
 * Waits for eight characters, the space included: "4111" passes, while "4111 111" gives the error
 * `brand`. That key must match the one in the template's reasons, which tells the player why the
 * card isn't taken.
 */
const takenHere: ValidatorFn = ({ value }) => (isVisaOrMastercard(String(value)) ? { brand: true } : null);

/**
 * A function, so that each call makes a group of its own and no two forms share typed data.
 * `required` alone accepts a holder of mere spaces, hence the pattern that asks for one visible
 * character. Month and year start as null, the same value their typing reads from an empty field.
 */
export const cardControls = () =>
  new FormGroup({
    number: new FormControl('', { nonNullable: true, validators: [required, takenHere] }),
    holder: new FormControl('', { nonNullable: true, validators: [required, Validators.pattern(/\S/)] }),
    month: new FormControl<number | null>(null, required),
    year: new FormControl<number | null>(null, required),
    securityCode: new FormControl('', { nonNullable: true, validators: required }),
  });

/** The data of a card. The browser is asked to keep none of them. */
@Component({
  selector: 'wz-card-fields',
  imports: [FieldComponent],
  template: `
    <wz-field
      named
      inputmode="numeric"
      label="moto.card.number.field"
      [control]="controls().number"
      [typing]="typing.number"
      [reasons]="{ required: 'moto.request.card.field.error', brand: 'moto.detect.card.error' }"
    />
    <wz-field
      named
      label="moto.card.holder.name.field"
      [control]="controls().holder"
      [typing]="typing.holder"
      [reasons]="{
        required: 'moto.request.card.name.field.error',
        pattern: 'moto.request.card.name.field.error',
      }"
    />
    <div class="field-row">
      <wz-field
        named
        inputmode="numeric"
        label="payment.card_month"
        [control]="controls().month"
        [typing]="typing.month"
        [reasons]="{ required: 'moto.request.exp.month.field.error' }"
      />
      <wz-field
        named
        inputmode="numeric"
        label="payment.card_year"
        [control]="controls().year"
        [typing]="typing.year"
        [reasons]="{ required: 'moto.request.exp.year.field.error' }"
      />
      <wz-field
        named
        inputmode="numeric"
        label="moto.ccv2.field"
        [control]="controls().securityCode"
        [typing]="typing.securityCode"
        [reasons]="{ required: 'moto.request.cvv2.field.error' }"
      />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardFieldsComponent {
  /**
   * The record of controls, not the group itself.
   */
  readonly controls = input.required<ReturnType<typeof cardControls>['controls']>();

  /**
   * The names mirror those of the controls. MONTH reads "07" as 7 and "00" as null, the value that
   * `required` refuses.
   */
  protected readonly typing = {
    number: CARD_NUMBER,
    holder: CARD_HOLDER,
    month: MONTH,
    year: YEAR,
    securityCode: SECURITY_CODE,
  };
}
