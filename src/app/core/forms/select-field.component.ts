import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldNameComponent } from './field-name.component';
import { fieldState, newReasonId } from './field-state';
import { Reasons } from './reason';

export interface Choice {
  value: string;
  /** As it is shown; a text key is translated. */
  text: string;
}

/**
 * A field to choose from a list: the browser's own, so that keyboard, autofill and the pickers of phones work. While
 * its control holds none of the choices, nothing is chosen.
 */
@Component({
  selector: 'wz-select-field',
  imports: [FieldNameComponent, TranslatePipe],
  template: `
    <select
      [class.locked]="state.isDisabled()"
      [attr.name]="name()"
      [attr.autocomplete]="autocomplete()"
      [attr.aria-label]="label() | translate"
      [attr.aria-invalid]="state.reason() !== null"
      [attr.aria-describedby]="state.reason() ? reasonId : null"
      [disabled]="state.isDisabled()"
      (input)="choose($any($event.target).value)"
      (blur)="leave()"
    >
      <option hidden value="" [selected]="!isChosen()"></option>
      @for (choice of choices(); track choice.value) {
        <option [value]="choice.value" [selected]="choice.value === state.value()">
          {{ choice.text | translate }}
        </option>
      }
    </select>
    <wz-field-name [label]="label()" [mark]="state.isDisabled() ? 'locked' : 'choice'" />
    @if (state.reason(); as reason) {
      <div class="field-reason" [id]="reasonId">{{ reason.text | translate: reason.details }}</div>
    }
  `,
  styles: `
    :host {
      position: relative;
      isolation: isolate;
      display: block;
    }

    select {
      width: 100%;
      min-height: 52px;
      padding: calc(6px + 0.875rem) 40px 8px 14px;
      overflow: hidden;
      text-overflow: ellipsis;
      font: inherit;
      color: var(--vx-text);
      appearance: none;
      background: var(--vx-surface-sunken);
      border: 0;
      border-radius: var(--vx-radius-2);
      outline: 0;
      box-shadow: inset 0 0 0 1px var(--vx-line-strong);
    }

    select:focus {
      box-shadow: inset 0 0 0 2px var(--vx-accent-text);
    }

    :host(.wrong) select {
      box-shadow: inset 0 0 0 2px var(--vx-negative);
    }

    .locked {
      color: var(--vx-text-2);
      background: var(--vx-odd-locked-bg);
      opacity: 1;
      box-shadow: inset 0 0 0 1px var(--vx-line);
    }

    option {
      background: var(--vx-surface-overlay);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'state.reason() !== null' },
})
export class SelectFieldComponent {
  readonly control = input.required<FormControl<string | null>>();
  /** A text key. */
  readonly label = input.required<string>();
  readonly choices = input.required<readonly Choice[]>();
  readonly reasons = input<Reasons>({});
  readonly name = input<string>();
  readonly autocomplete = input('off');

  protected readonly reasonId = newReasonId();
  protected readonly state = fieldState(this.control, this.reasons);
  protected readonly isChosen = computed(() =>
    this.choices().some(({ value }) => value === this.state.value()),
  );

  protected choose(value: string): void {
    if (value === (this.control().value ?? '')) return;
    this.control().markAsDirty();
    this.control().setValue(value);
  }

  protected leave(): void {
    if (this.control().dirty) this.control().markAsTouched();
  }
}
