import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldNameComponent } from './field-name.component';
import { fieldState } from './field-state';
import { FormComponent } from './form.component';
import { Reasons } from './reason';
import { TEXT, typedText, Typing } from './typing';

/** The kit takes its own classes from those of Angular's forms whenever it looks, so both are needed. */
const WRONG = 'ion-invalid ion-touched ng-invalid ng-touched';

/**
 * A line to type in, bound to a control. Below it stands why its value can't be taken: once the user has
 * changed and left it, or has tried to send the form. Icons and units go into `slot="start"` and `"end"`.
 *
 * In a long form, for a date, and where it is `named`, the name of the field stands above its value. With `type="date"`
 * the value is a day as "2008-06-15", empty until it is whole.
 */
@Component({
  selector: 'wz-field',
  imports: [FieldNameComponent, IonInput, TranslatePipe],
  template: `
    <ion-input
      [class]="look()"
      [name]="name()"
      [type]="type()"
      [inputmode]="inputmode()"
      [autocomplete]="autocomplete()"
      [attr.aria-label]="label() | translate"
      [placeholder]="isNamed() ? '' : (label() | translate)"
      [helperText]="hint() | translate"
      [errorText]="reason()?.text ?? '' | translate: reason()?.details"
      [readonly]="isDisabled()"
      [value]="text()"
      (ionInput)="onInput($event.target)"
      (ionBlur)="onBlur($event.target)"
    >
      <ng-content />
    </ion-input>
    @if (isNamed()) {
      <wz-field-name [label]="label()" [mark]="mark()" />
    }
  `,
  styleUrl: './field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'reason() !== null' },
})
export class FieldComponent<T = string> {
  readonly control = input.required<FormControl<T>>();
  /** A text key. */
  readonly label = input.required<string>();
  readonly reasons = input<Reasons>({});
  /** A text key: what to know before typing. A reason takes its place. */
  readonly hint = input('');
  readonly typing = input(TEXT as unknown as Typing<T>);
  readonly name = input<string>();
  readonly type = input<IonInput['type']>('text');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly autocomplete = input<IonInput['autocomplete']>('off');
  readonly named = input(false, { transform: booleanAttribute });

  private readonly form = inject(FormComponent, { optional: true });
  private readonly state = fieldState(this.control, this.reasons, () => this.typing().name);
  protected readonly isDisabled = this.state.isDisabled;
  protected readonly reason = this.state.reason;
  protected readonly isNamed = computed(() => this.named() || this.form?.long() || this.type() === 'date');
  protected readonly mark = computed(() => {
    if (this.isDisabled()) return 'locked';
    if (this.reason()) return 'wrong';
    // Whether it is the player's password, only the answer to the form tells.
    return this.state.isGood() && this.autocomplete() !== 'current-password' ? 'good' : null;
  });
  protected readonly look = computed(() =>
    ['vx-field', this.isNamed() && 'named', this.isDisabled() && 'locked', this.reason() && WRONG]
      .filter(Boolean)
      .join(' '),
  );
  protected readonly text = typedText(this.state.value, this.typing);

  protected onInput(field: HTMLIonInputElement): void {
    const text = this.typing().clean(String(field.value ?? ''));
    const isNew = text !== this.text();
    this.show(text, field);
    if (!isNew) return;
    this.control().markAsDirty();
    this.control().setValue(this.typing().read(text));
  }

  protected onBlur(field: HTMLIonInputElement): void {
    const control = this.control();
    this.show(this.typing().write(control.value), field);
    // Nobody is told off for passing an empty field.
    if (control.dirty) control.markAsTouched();
  }

  /** At once, because the form reads its fields again when it is sent. */
  private show(text: string, field: HTMLIonInputElement): void {
    field.value = text;
    this.text.set(text);
  }
}
