/*
 * Takes a long form with a select, two text fields and a checkbox through being held back,
 * corrected and sent. The host records what is sent and counts how often the form was held back.
 * Its email control asks the shared `check` whenever it is validated, so a test decides how that
 * check ends by replacing the variable before it changes the value.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AsyncValidatorFn, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { NEVER, of, Subject } from 'rxjs';
import { startClient } from '../../../testing/core';
import { CheckboxFieldComponent } from './checkbox-field.component';
import { FieldComponent } from './field.component';
import { FormComponent } from './form.component';
import { FormMatchValidators } from './form-match-validators';
import { SelectFieldComponent } from './select-field.component';

/**
 * Read anew at each validation: a new observable has no effect on a control until its value is set
 * or it is validated again.
 */
let check: ReturnType<AsyncValidatorFn>;

@Component({
  imports: [CheckboxFieldComponent, FieldComponent, FormComponent, SelectFieldComponent],
  template: `
    <wz-form long button="save" [group]="form" (send)="sent.push(form.value)" (heldBack)="held = held + 1">
      <wz-select-field
        label="country"
        [choices]="countries"
        [control]="controls.country"
        [reasons]="reasons"
      />
      <wz-field label="email" [control]="controls.email" />
      <wz-field label="again" [control]="controls.again" [reasons]="{ noEmailMatch: 'They differ.' }" />
      <wz-checkbox-field label="I accept the [terms]" page="/terms" [control]="controls.terms" />
    </wz-form>
  `,
})
class AccountForm {
  readonly controls = {
    country: new FormControl('', { nonNullable: true, validators: Validators.required }),
    email: new FormControl('a@b', { nonNullable: true, asyncValidators: () => check }),
    again: new FormControl('', { nonNullable: true }),
    terms: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
  };
  /**
   * The mismatch is an error of the group, not of a control. It shows below `again` alone, because
   * only that field has a reason named `noEmailMatch`.
   */
  readonly form = new FormGroup(this.controls, FormMatchValidators.emailMatchValidator('email', 'again'));
  readonly countries = [
    { value: 'KE', text: 'Kestria' },
    { value: 'MA', text: 'Marisk' },
  ];
  readonly reasons = { required: 'Choose one.' };
  readonly sent: unknown[] = [];
  held = 0;
}

const drawn = () => new Promise((resolve) => setTimeout(resolve, 50));

async function open() {
  startClient();
  const fixture = TestBed.createComponent(AccountForm);
  const element = fixture.nativeElement as HTMLElement;
  document.body.append(element);
  await drawn();
  // The result is in document order, so the select comes first and the checkbox second.
  const chosen = element.querySelectorAll('select, [type=checkbox]');
  const [country, terms] = chosen as unknown as [HTMLSelectElement, HTMLInputElement];
  return {
    page: fixture.componentInstance,
    country,
    terms,
    reasons: () =>
      [...element.querySelectorAll('.error-text, .field-reason')].map(({ textContent }) => textContent),
    ticks: () => element.querySelectorAll('.good').length,
    submit: async () => {
      element.querySelector('form')?.dispatchEvent(new Event('submit', { cancelable: true }));
      await drawn();
    },
  };
}

// Answers at once without an error, so that no check is open unless a test replaces it.
beforeEach(() => (check = of(null)));
it('says below each field what is wrong with it, and leads from one to the next', async () => {
  const { page, country, terms, reasons, ticks, submit } = await open();
  expect([reasons(), country.value]).toEqual([[], '']);
  await submit();
  // "a@b" differs from the empty second address, so the group's error shows along with those of
  // the two required fields. The last entry is a bare text key, as no translation is loaded here.
  expect(reasons()).toEqual(['Choose one.', 'They differ.', 'form.tick_missing']);
  expect(document.activeElement).toBe(country);

  country.value = 'MA';
  // The select passes its value to the control on `input`, which a script must fire itself.
  country.dispatchEvent(new Event('input'));
  page.controls.again.setValue('a@b');
  await drawn();
  await submit();
  expect(reasons()).toEqual(['form.tick_missing']);
  expect(document.activeElement).toBe(terms);

  terms.click();
  await submit();
  expect(page.sent).toEqual([{ country: 'MA', email: 'a@b', again: 'a@b', terms: true }]);
  // Two submits were held back and the third went through, so `held` is 2.
  expect([reasons(), ticks(), page.held]).toEqual([[], 1, 2]);
});

it('waits for an open check before it sends, and for one that never ends 5 seconds', async () => {
  const { page, reasons, submit } = await open();
  const answer = new Subject<ValidationErrors | null>();
  // Must come before `setValue`, which runs the validator and leaves the control pending on this
  // subject.
  check = answer;
  page.form.setValue({ country: 'KE', email: 'c@d', again: 'c@d', terms: true });
  await drawn();
  await submit();
  // Nothing is wrong so far, but the group is pending, so the submit waits instead of sending.
  expect(page.sent).toEqual([]);
  answer.next({ notAvailable: 'Taken.' });
  answer.complete();
  await drawn();
  // The answer ends the waiting, and the form then looks for errors again: it finds this one and
  // sends nothing. As the error holds a text, it is shown in these words.
  expect([page.sent, reasons()]).toEqual([[], ['Taken.']]);

  check = NEVER;
  // The value is the same as before, yet setting it validates again: the old error goes and the
  // check that never ends begins.
  page.controls.email.setValue('c@d');
  vi.useFakeTimers();
  // Not awaited, since the helper itself waits on a timer that stands still until the next line
  // moves it. The fake timers must be in place before this call, or the form's 5 seconds would run
  // in real time.
  void submit();
  await vi.advanceTimersByTimeAsync(4900);
  expect(page.sent).toEqual([]);
  // Now 5100 ms have passed, more than the 5000 the form waits, so it sends although the check is
  // still open.
  await vi.advanceTimersByTimeAsync(200);
  expect(page.sent).toHaveLength(1);
});
