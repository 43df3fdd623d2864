/*
 * Shows a boolean control as a checkbox, with a label that may hold a button to a page. The
 * translated label is split into the text before, inside and after the brackets, and the middle
 * part becomes the button when there is a `page`. Ticking goes through `tick` to the control, and
 * `fieldState` brings its value and reason back to the template.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { InAppBrowserService } from '../outside/in-app-browser.service';
import { texts } from '../texts/texts';
import { fieldState, newReasonId } from './field-state';
import { Reasons } from './reason';

/**
 * A checkbox beside its text. With a `page`, the part of the text in brackets opens it: "I accept the [terms]"; without
 * brackets all of it does. `Validators.requiredTrue` makes the tick a must.
 */
@Component({
  selector: 'wz-checkbox-field',
  imports: [TranslatePipe],
  template: `
    <label>
      <input
        type="checkbox"
        [attr.name]="name()"
        [attr.aria-invalid]="state.reason() !== null"
        [attr.aria-describedby]="state.reason() ? reasonId : null"
        [checked]="state.value()"
        [disabled]="state.isDisabled()"
        (input)="tick($any($event.target).checked)"
      />
      <span>
        {{ parts().before }}
        @if (page()) {
          <button type="button" (click)="open()">{{ parts().link }}</button>
        } @else {
          {{ parts().link }}
        }
        {{ parts().after }}
      </span>
    </label>
    @if (state.reason(); as reason) {
      <div class="field-reason" [id]="reasonId">{{ reason.text | translate: reason.details }}</div>
    }
  `,
  styleUrl: './checkbox-field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'state.reason() !== null' },
})
export class CheckboxFieldComponent {
  readonly control = input.required<FormControl<boolean>>();
  /** A text key. */
  readonly label = input.required<string>();
  /** The address of a page of the operator's. */
  readonly page = input<string | null>();
  /**
   * Replaced as a whole when the owner gives its own reasons.
   */
  readonly reasons = input<Reasons>({ required: 'form.tick_missing' });
  readonly name = input<string>();

  private readonly browser = inject(InAppBrowserService);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);

  protected readonly reasonId = newReasonId();
  protected readonly state = fieldState(this.control, this.reasons);
  protected readonly parts = computed(() => {
    // Read for its effect alone: it makes the parts depend on the language, so that they are
    // worked out again when it changes.
    this.translate.currentLang();
    const text = this.text(this.label());
    // Without brackets `exec` gives null, the empty array takes its place, and the defaults make
    // the whole text the link. The first pair of brackets counts; later ones stay in `after`. The
    // `s` flag lets the text contain line breaks.
    const [, before = '', link = text, after = ''] = /^(.*?)\[(.+?)\](.*)$/s.exec(text) ?? [];
    return { before, link, after };
  });

  protected tick(isTicked: boolean): void {
    // Setting the value it already has would make the control dirty without a change.
    if (isTicked === this.control().value) return;
    // Ahead of the value, so that listeners to it see a dirty control.
    this.control().markAsDirty();
    this.control().setValue(isTicked);
  }

  /**
   * The button lies inside the label, but a click on it doesn't tick the box, since HTML leaves
   * clicks on interactive content in a label to that content.
   */
  protected open(): void {
    // The linked words go along with the address. The button exists only with a `page`, so the
    // empty string merely satisfies the type.
    this.browser.openOperatorPage(this.page() ?? '', this.parts().link);
  }
}
