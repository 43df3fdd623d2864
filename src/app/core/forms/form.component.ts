import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { ignoreHeldEnter } from '../overlays/held-key';
import { forgetRefusal } from './reason';

/**
 * Fields with the main button below them. Sends only what its fields can take, and one thing at a time.
 * When something holds it back, be it a validator or the platform, the keyboard goes to the first such field.
 */
@Component({
  selector: 'wz-form',
  imports: [IonButton, IonSpinner, TranslatePipe],
  template: `
    <form #form novalidate (submit)="submit($event)" (keydown)="ignoreHeldEnter($event)">
      <ng-content />
      <ion-button type="submit" expand="block">
        @if (isSending()) {
          <ion-spinner [attr.aria-label]="'global.please_wait' | translate" />
        } @else {
          {{ button() | translate }}
        }
      </ion-button>
    </form>
  `,
  styles: `
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-3);
    }

    ion-button {
      min-height: 52px;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent {
  readonly group = input.required<FormGroup>();
  /** A text key. */
  readonly button = input.required<string>();
  readonly isSending = input(false);
  readonly send = output();

  private readonly form = viewChild.required<ElementRef<HTMLFormElement>>('form');
  private readonly heldBack = signal(0);
  protected readonly ignoreHeldEnter = ignoreHeldEnter;

  constructor() {
    afterRenderEffect(() => {
      this.heldBack();
      if (this.isSending()) return;
      const wrong = this.form().nativeElement.querySelector<HTMLIonInputElement>('.ion-invalid.ion-touched');
      void wrong?.setFocus();
    });
  }

  protected submit(event: Event): void {
    event.preventDefault();
    if (this.isSending()) return;
    // Browsers don't always tell what they have filled in by themselves.
    for (const field of this.form().nativeElement.querySelectorAll('input, textarea'))
      field.dispatchEvent(new Event('input', { bubbles: true }));

    const group = this.group();
    Object.values(group.controls).forEach(forgetRefusal);
    group.markAllAsTouched();
    if (group.valid) this.send.emit();
    else this.heldBack.update((times) => times + 1);
  }
}
