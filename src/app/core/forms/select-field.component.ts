import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  viewChild,
} from '@angular/core';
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
      #select
      class="choice"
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
      <option hidden value=""></option>
      @for (choice of choices(); track $index) {
        <option [value]="choice.value">{{ choice.text | translate }}</option>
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

    option {
      background: var(--vx-surface-overlay);
    }
  `,
  styleUrl: './choice.css',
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
  private readonly select = viewChild.required<ElementRef<HTMLSelectElement>>('select');

  constructor() {
    // A value can stand twice in the list, and then the one that the user has chosen stays chosen.
    afterRenderEffect(() => {
      const select = this.select().nativeElement;
      const value = this.state.value() ?? '';
      const chosen = this.choices().some((choice) => choice.value === value) ? value : '';
      if (select.value !== chosen) select.value = chosen;
    });
  }

  protected choose(value: string): void {
    if (value === (this.control().value ?? '')) return;
    this.control().markAsDirty();
    this.control().setValue(value);
  }

  protected leave(): void {
    if (this.control().dirty) this.control().markAsTouched();
  }
}
