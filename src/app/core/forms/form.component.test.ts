/*
 * Drives a drawn form through DOM events and compares what it shows with what it sends. A small
 * host component owns the controls and records each value sent; opening it yields the page, its
 * two inputs and helpers that type or submit and then wait for the drawing. Sending leaves the
 * host busy until a test resets the signal, as if an answer were still due.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { startClient } from '../../../testing/core';
import { AmountFieldComponent } from './amount/amount-field.component';
import { FieldComponent } from './field.component';
import { FormComponent } from './form.component';
import { refuse } from './reason';

@Component({
  imports: [AmountFieldComponent, FieldComponent, FormComponent],
  template: `
    <wz-form button="deposit" [group]="form" [isSending]="isSending()" (send)="send()">
      <wz-field label="code" [control]="form.controls.code" [reasons]="{ required: 'code_missing' }" />
      <wz-amount-field label="amount" [control]="form.controls.amount" [reasons]="{ min: 'least' }" />
    </wz-form>
  `,
})
class DepositForm {
  readonly form = new FormGroup({
    code: new FormControl('', { nonNullable: true, validators: Validators.required }),
    amount: new FormControl<number | null>(2, Validators.min(5)),
  });
  readonly isSending = signal(false);
  readonly sent: unknown[] = [];

  send(): void {
    this.sent.push(this.form.value);
    // From here on the form counts as busy, so a further submit returns early until a test sets
    // this back to false.
    this.isSending.set(true);
  }
}

/** Lets the kit draw its fields too, which it does by itself. */
const drawn = () => new Promise((resolve) => setTimeout(resolve, 50));

async function open() {
  startClient({ ccyForDisplay: 'EUR' });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', { code_missing: 'Enter the code.', least: 'The least deposit is {{min}}.' });
  translate.use('en');
  const fixture = TestBed.createComponent(DepositForm);
  const element = fixture.nativeElement as HTMLElement;
  // An element takes the focus only while it is in the document, and the tests read
  // `document.activeElement`.
  document.body.append(element);
  await drawn();
  const [code, amount] = element.querySelectorAll('input') as unknown as [HTMLInputElement, HTMLInputElement];
  return {
    page: fixture.componentInstance,
    code,
    amount,
    reasons: () => [...element.querySelectorAll('.error-text')].map(({ textContent }) => textContent),
    type: async (field: HTMLInputElement, text: string) => {
      field.focus();
      field.value = text;
      // Setting `value` from a script fires no event, so the field would not hear of the new text
      // without this one.
      field.dispatchEvent(new Event('input', { bubbles: true }));
      await drawn();
    },
    submit: async () => {
      element.querySelector('form')?.dispatchEvent(new Event('submit', { cancelable: true }));
      await drawn();
    },
  };
}

it('sends only what its fields can take, once, and leads to the first that is wrong', async () => {
  const { page, code, amount, reasons, type, submit } = await open();
  code.focus();
  amount.focus();
  await drawn();
  // Passing through the empty code field without typing gives no reason yet, and neither does the
  // 2 that is below the minimum of 5.
  expect([reasons(), amount.value]).toEqual([[], '2.00']);

  await submit();
  // The error of `Validators.min(5)` holds `min: 5`. That number is written out as an amount
  // before it goes into `{{min}}`, hence "5.00 EUR".
  expect(reasons()).toEqual(['Enter the code.', 'The least deposit is 5.00 EUR.']);
  expect(document.activeElement).toBe(code);
  expect(code.getAttribute('aria-describedby')).toBe(code.id + '-error-text');

  await type(amount, '1,234.5');
  // The comma is dropped at once, but the second decimal is not added while the field has the
  // focus: "1234.5" becomes "1234.50" after the blur.
  expect([reasons(), amount.value]).toEqual([['Enter the code.'], '1234.5']);
  amount.blur();
  code.value = 'A1'; // As some browsers fill it in: without a word.
  await submit();
  // The first submit has set `isSending`, so this one must add nothing to `sent`.
  await submit();
  expect([page.sent, reasons(), amount.value]).toEqual([[{ code: 'A1', amount: 1234.5 }], [], '1234.50']);
});

it('shows what a reply has against a value, and lets the platform judge it again', async () => {
  const { page, code, amount, reasons, type, submit } = await open();
  await type(code, 'A1');
  await type(amount, '10');
  await submit();

  refuse(page.form.controls.code, 'This code is for 20.00 EUR.');
  // The focus moves only once the form is no longer busy. The reason can show because submitting
  // has marked the controls as touched.
  page.isSending.set(false);
  await drawn();
  expect(reasons()).toEqual(['This code is for 20.00 EUR.']);
  expect(document.activeElement).toBe(code);

  // The refusal stands on the code, and a new amount doesn't lift it. Submitting validates the
  // refused control again, which drops the error and lets the same code go out.
  await type(amount, '20');
  await submit();
  expect([page.sent.at(-1), reasons()]).toEqual([{ code: 'A1', amount: 20 }, []]);
});
