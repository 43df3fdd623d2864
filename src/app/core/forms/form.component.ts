import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl, FormGroup } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, merge, take, timer } from 'rxjs';
import { ignoreHeldEnter } from '../overlays/held-key';
import { FieldGroupComponent } from './field-group.component';
import { forgetRefusal } from './reason';

/** Milliseconds to wait for a check that is still open. The platform judges what is sent anyway. */
const LONGEST_CHECK = 5000;

/**
 * Fields with the main button below them. Sends only what its fields can take, and one thing at a time.
 * When something holds it back, be it a validator or the platform, the keyboard goes to the first such field.
 *
 * The button can always be pressed. What is typed can't be changed from then on until the answer is there.
 */
@Component({
  selector: 'wz-form',
  imports: [IonButton, IonSpinner, TranslatePipe],
  template: `
    <form #form novalidate (submit)="submit($event)" (keydown)="ignoreHeldEnter($event)">
      <div class="fields" [inert]="isBusy()"><ng-content select="wz-field-group" /></div>
      <div class="end" [class.card]="groups().length > 0">
        <div class="fields" [inert]="isBusy()"><ng-content /></div>
        <ion-button type="submit" expand="block">
          @if (isBusy()) {
            <ion-spinner [attr.aria-label]="'global.please_wait' | translate" />
          } @else {
            {{ button() | translate }}
          }
        </ion-button>
      </div>
    </form>
  `,
  styles: `
    form,
    .end {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-3);
    }

    .fields {
      display: contents;
    }

    form:has(> .card) {
      gap: var(--vx-space-2);
    }

    .card {
      padding: var(--vx-space-4);
      background: var(--vx-surface-card);
      border-radius: var(--vx-radius-3);
    }

    ion-button {
      min-height: 52px;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(window:resize)': 'keepInView()' },
})
export class FormComponent {
  readonly group = input.required<FormGroup>();
  /** A text key. */
  readonly button = input.required<string>();
  readonly isSending = input(false);
  /** The names of its fields stand above their values, so that a long form can be read again. */
  readonly long = input(false, { transform: booleanAttribute });
  readonly send = output();
  /** Something in the form holds it back; what it is stands there. */
  readonly heldBack = output();

  private readonly destroyRef = inject(DestroyRef);
  private readonly form = viewChild.required<ElementRef<HTMLFormElement>>('form');
  private readonly timesHeldBack = signal(0);
  private readonly awaitsCheck = signal(false);
  protected readonly groups = contentChildren(FieldGroupComponent);
  protected readonly isBusy = computed(() => this.isSending() || this.awaitsCheck());
  protected readonly ignoreHeldEnter = ignoreHeldEnter;

  constructor() {
    afterRenderEffect(() => {
      this.timesHeldBack();
      if (this.isBusy()) return;
      const fields = '.wrong :is(input, select, textarea, [aria-haspopup])';
      this.form().nativeElement.querySelector<HTMLElement>(fields)?.focus();
    });
  }

  protected submit(event: Event): void {
    event.preventDefault();
    if (this.isBusy()) return;
    // Browsers don't always tell what they have filled in by themselves.
    for (const field of this.form().nativeElement.querySelectorAll('input, select, textarea'))
      field.dispatchEvent(new Event('input', { bubbles: true }));

    const group = this.group();
    Object.values(group.controls).forEach(forgetRefusal);
    group.markAllAsTouched();
    if (group.pending && !isWrong(group)) this.sendOnceChecked(group);
    else this.sendUnlessWrong();
  }

  /** The keyboard of a phone has opened: it may cover the field that it is for. */
  protected keepInView(): void {
    const field = document.activeElement;
    if (this.form().nativeElement.contains(field)) field?.scrollIntoView({ block: 'nearest' });
  }

  private sendOnceChecked(group: FormGroup): void {
    this.awaitsCheck.set(true);
    merge(group.statusChanges.pipe(filter(() => !group.pending)), timer(LONGEST_CHECK))
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.awaitsCheck.set(false);
        this.sendUnlessWrong();
      });
  }

  private sendUnlessWrong(): void {
    if (!isWrong(this.group())) {
      this.send.emit();
      return;
    }
    this.timesHeldBack.update((times) => times + 1);
    this.heldBack.emit();
  }
}

/** A group with an open check doesn't tell of what else is wrong in it. */
const isWrong = (control: AbstractControl): boolean =>
  control.errors !== null || (control instanceof FormGroup && Object.values(control.controls).some(isWrong));
