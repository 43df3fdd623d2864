/*
 * Loads the captcha script, draws its widget into the box and keeps the control in step with it.
 * `show` loads and `render` draws; an answer goes into the control, and an expired one empties it.
 * An effect watches for the empty value and resets the widget, whether the owner or the expiry
 * emptied it. If the script or the drawing fails, a button that calls `show` again takes the place
 * of the box.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../config/app-config';
import { loadScriptInTime } from '../outside/load-script';
import { fieldState } from './field-state';
import { Reasons } from './reason';

interface WidgetOptions {
  sitekey: string;
  theme: 'dark' | 'light';
  callback: (answer: string) => void;
  'expired-callback': () => void;
}

/**
 * The part of the vendor's interface that is used here. `render` returns the number by which
 * `reset` finds the widget.
 */
interface Captcha {
  ready(then: () => void): void;
  render(box: HTMLElement, options: WidgetOptions): number;
  reset(widget: number): void;
}

declare global {
  interface Window {
    /**
     * Absent until the script has run.
     */
    grecaptcha?: Captcha;
  }
}

/**
 * Asks whether somebody is a person. Its control holds the answer, which the platform takes once: set it to "" as
 * soon as the form has been sent, and the question is asked anew.
 */
@Component({
  selector: 'wz-captcha-field',
  imports: [IonButton, TranslatePipe],
  template: `
    @if (hasFailed()) {
      <p>{{ 'captcha.failed' | translate }}</p>
      <ion-button color="light" (click)="show()">{{ 'global.try_again' | translate }}</ion-button>
    }
    <div #box [hidden]="hasFailed()"></div>
    @if (state.reason(); as reason) {
      <div class="field-reason" role="alert">{{ reason.text | translate }}</div>
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 78px;
    }

    p {
      margin: 0 0 var(--vx-space-2);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'state.reason() !== null' },
})
export class CaptchaFieldComponent {
  readonly control = input.required<FormControl<string>>();
  /** What the operator is called at the vendor. */
  readonly siteKey = input.required<string | undefined>();
  /**
   * An owner that gives its own reasons replaces this one, as the two aren't merged.
   */
  readonly reasons = input<Reasons>({ required: 'profile_transfer.err_capctha' });

  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  /**
   * Null until the widget is drawn; compared with null because 0 is a valid number. Being no
   * signal, it doesn't set off the effect, so drawing alone causes no reset.
   */
  private widget: number | null = null;
  protected readonly state = fieldState(this.control, this.reasons);
  protected readonly hasFailed = signal(false);

  constructor() {
    // The inputs aren't set yet in the constructor. `show` reads none of them before it waits; the
    // key and the box are first needed in `render`.
    void this.show();
    effect(() => {
      // The value is read first on purpose: with `widget` in front, the first run would stop at
      // null, and the effect would not depend on the value and not run again.
      if (!this.state.value() && this.widget !== null) window.grecaptcha?.reset(this.widget);
    });
  }

  protected async show(): Promise<void> {
    this.hasFailed.set(false);
    const hasCome = await loadScriptInTime(AppConfig.icParams.recaptchaScriptUrl);
    // A script that came but left no `grecaptcha` behind counts as failed too.
    if (!hasCome || !window.grecaptcha) this.hasFailed.set(true);
    else
      window.grecaptcha.ready(() => {
        this.render();
      });
  }

  private render(): void {
    // Caught here because `ready` may call back after `show` has ended.
    try {
      this.widget =
        window.grecaptcha?.render(this.box().nativeElement, {
          sitekey: this.siteKey() ?? '',
          theme: document.documentElement.dataset.theme === 'light' ? 'light' : 'dark',
          callback: (answer) => {
            this.control().setValue(answer);
          },
          'expired-callback': () => {
            // Leads to the reset through the effect, so it isn't called here.
            this.control().setValue('');
          },
        }) ?? null;
    } catch (error) {
      // It throws for a key that it doesn't know.
      console.error('The captcha can’t be shown', error);
      this.hasFailed.set(true);
    }
  }
}
