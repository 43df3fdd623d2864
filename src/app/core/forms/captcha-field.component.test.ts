/*
 * Plays the life of one captcha with a fake in place of the vendor's script: the script fails, a
 * second try succeeds, an answer is used, and another one expires. `answerScript` puts the fake on
 * the window and ends the loading, after which the test calls the callbacks that the component
 * handed over.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators } from '@angular/forms';
import { settled, startClient } from '../../../testing/core';
import { CaptchaFieldComponent } from './captcha-field.component';

/** Plays the vendor's script as it comes, or doesn't. */
function answerScript(event: 'load' | 'error') {
  // The options of each `render` call, through which the test answers as the widget would.
  const asked: { callback: (answer: string) => void; 'expired-callback': () => void }[] = [];
  const reset = vi.fn();
  // In place before the event, because the component looks for it as soon as the script has come.
  window.grecaptcha = {
    ready: (then) => {
      then();
    },
    // `push` returns the new length, so the first widget has the number 1.
    render: (_, options) => asked.push(options),
    reset,
  };
  const script = document.head.querySelector('script[src*="captcha"]');
  script?.dispatchEvent(new Event(event));
  return { asked, reset };
}

it('holds an answer until it is used or too old, and offers another try when the vendor is away', async () => {
  startClient({ icParams: { recaptchaScriptUrl: 'https://captcha.example/api.js' } });
  const control = new FormControl('', { nonNullable: true, validators: Validators.required });
  const fixture = TestBed.createComponent(CaptchaFieldComponent);
  const element = fixture.nativeElement as HTMLElement;
  fixture.componentRef.setInput('control', control);
  fixture.componentRef.setInput('siteKey', 'site');
  await fixture.whenStable();

  answerScript('error');
  await settled();
  await fixture.whenStable();
  // Calls `show` again, which has to ask for the script before `answerScript` can report it as
  // loaded.
  element.querySelector('ion-button')?.click();
  const { asked, reset } = answerScript('load');
  await settled();
  await fixture.whenStable();
  expect([element.querySelector('ion-button'), asked.length]).toEqual([null, 1]);

  asked[0]?.callback('person');
  await fixture.whenStable();
  // Taking an answer doesn't reset the widget; only an empty value does.
  expect([control.value, reset.mock.calls.length]).toEqual(['person', 0]);
  control.setValue('');
  await fixture.whenStable();
  expect(reset).toHaveBeenCalledTimes(1);

  asked[0]?.callback('person again');
  // The effect has to see the answer before it expires. Going from "" to an answer and back
  // without a pause would leave the value equal for it, and the second reset wouldn't come.
  await fixture.whenStable();
  asked[0]?.['expired-callback']();
  await fixture.whenStable();
  expect([control.value, reset.mock.calls.length]).toEqual(['', 2]);
});
