import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { reasonAgainst, Reasons } from './reason';
import { TEXT, typedText, Typing } from './typing';

/** The kit takes its own classes from those of Angular's forms whenever it looks, so both are needed. */
const WRONG = 'vx-field ion-invalid ion-touched ng-invalid ng-touched';

/**
 * A line to type in, bound to a control. Below it stands why its value can't be taken: once the user has
 * changed and left it, or has tried to send the form. Icons and units go into `slot="start"` and `"end"`.
 */
@Component({
  selector: 'wz-field',
  imports: [IonInput, TranslatePipe],
  template: `
    <ion-input
      [class]="reason() ? wrong : 'vx-field'"
      [name]="name()"
      [type]="type()"
      [inputmode]="inputmode()"
      [autocomplete]="autocomplete()"
      [attr.aria-label]="label() | translate"
      [placeholder]="label() | translate"
      [errorText]="reason()?.text ?? '' | translate: reason()?.details"
      [disabled]="isDisabled()"
      [value]="text()"
      (ionInput)="onInput($event.target)"
      (ionBlur)="onBlur($event.target)"
    >
      <ng-content />
    </ion-input>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldComponent<T = string> {
  readonly control = input.required<FormControl<T>>();
  /** A text key. */
  readonly label = input.required<string>();
  readonly reasons = input<Reasons>({});
  readonly typing = input(TEXT as unknown as Typing<T>);
  readonly name = input<string>();
  readonly type = input<IonInput['type']>('text');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly autocomplete = input<IonInput['autocomplete']>('off');

  /** A control is no signal: whatever it says is read again after each of its events. */
  private readonly event = toSignal(toObservable(this.control).pipe(switchMap(({ events }) => events)));
  private readonly latest = <R>(read: (control: FormControl<T>) => R) =>
    computed(() => {
      this.event();
      return read(this.control());
    });

  protected readonly wrong = WRONG;
  protected readonly isDisabled = this.latest(({ disabled }) => disabled);
  protected readonly reason = this.latest((control) =>
    reasonAgainst(control, this.reasons(), this.typing().name),
  );
  protected readonly text = typedText(
    this.latest(({ value }) => value),
    this.typing,
  );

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
