/*
 * Collects a kind of document and up to two sides in one form group, and passes their contents to
 * the upload service. Subscriptions keep the slots consistent: a new kind empties both, and a PDF
 * in one empties the other, whose slot the template then hides. The sending state and the note
 * that a document is being checked live in the service, which is provided in root, so they outlast
 * this component.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl, FormControl, FormGroup, ValidationErrors } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { FormComponent } from '../../core/forms/form.component';
import { SelectFieldComponent } from '../../core/forms/select-field.component';
import { DOCUMENT_KINDS, kindOf } from './document-rules';
import { ChosenDocument, DocumentSlotComponent } from './document-slot.component';
import { DocumentUploads } from './document-uploads.service';

const slot = () => new FormControl<ChosenDocument | null>(null);

/**
 * Set on the group, as neither slot is required by itself. One filled slot is enough, even for a
 * kind with two sides, and the error belongs to the group and not to a control.
 */
const someDocument = ({ value }: AbstractControl): ValidationErrors | null => {
  const { first, second } = value as Partial<Record<'first' | 'second', ChosenDocument | null>>;
  return first || second ? null : { noDocument: true };
};

/** Where a player hands in a photo or a PDF of a document. */
@Component({
  selector: 'wz-document-upload',
  imports: [DocumentSlotComponent, FormComponent, SelectFieldComponent, TranslatePipe],
  template: `
    @if (uploads.isBeingChecked()) {
      <p class="sent">{{ 'profile.document-verification.checking' | translate }}</p>
    }
    <wz-form
      button="global.confirm"
      [group]="group"
      [isSending]="uploads.upload.isRunning()"
      (send)="uploadVerificationDocument()"
    >
      <p>
        {{ 'profile.identity-verification' | translate }}
        {{ 'user-profile.identity-verification-start-process' | translate }}
      </p>
      <wz-select-field
        label="user-profile.identity-verification,document-type"
        [control]="group.controls.kind"
        [choices]="choices"
      />
      @if (!chosen().second?.isPdf) {
        <wz-document-slot
          [control]="group.controls.first"
          [label]="kind().label"
          [reasons]="{ noDocument: 'profile.document-verification.missing' }"
        />
      }
      @if (kind().sides === 2 && !chosen().first?.isPdf) {
        <wz-document-slot
          label="profile.document-verification.other_side"
          [control]="group.controls.second"
        />
      }
    </wz-form>
  `,
  styles: `
    p {
      margin: 0;
      font: var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }

    .sent {
      padding: var(--vx-space-2) var(--vx-space-3);
      margin-bottom: var(--vx-space-3);
      color: var(--vx-text);
      background: var(--vx-surface-control);
      border-radius: var(--vx-radius-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentUploadComponent {
  protected readonly uploads = inject(DocumentUploads);
  protected readonly choices = DOCUMENT_KINDS.map(({ type, label }) => ({ value: type, text: label }));
  protected readonly group = new FormGroup(
    { kind: new FormControl<string>('ID', { nonNullable: true }), first: slot(), second: slot() },
    someDocument,
  );
  /**
   * The form's values as a signal, so that the kind and the template's conditions follow each
   * change under OnPush.
   */
  protected readonly chosen = toSignal(this.group.valueChanges, { initialValue: this.group.value });
  protected readonly kind = computed(() => kindOf(this.chosen().kind));

  constructor() {
    const { kind, first, second } = this.group.controls;
    // Without this, a second side chosen for an identity card would still be sent after a change
    // to a passport, whose form no longer shows that slot.
    kind.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.discardAll();
    });
    // A PDF holds all sides.
    for (const [control, other] of [
      [first, second],
      [second, first],
    ] as const)
      control.valueChanges
        .pipe(
          filter((document) => !!document?.isPdf && !!other.value),
          takeUntilDestroyed(),
        )
        .subscribe(() => {
          // This reset makes the other control emit null, which its own filter stops, so the two
          // subscriptions don't call each other endlessly. Example: a picture is in the first slot
          // and a PDF goes into the second; the first is emptied and the PDF stays.
          other.reset(null);
        });
  }

  protected uploadVerificationDocument(): void {
    const { first, second } = this.group.getRawValue();
    // Drops empty slots but keeps the order, first side before second, in which the pictures are
    // drawn one below the other. A PDF in the second slot becomes the only entry, and so the one
    // whose type the service looks at.
    const sides = [first, second].flatMap((document) => (document ? [document.content] : []));
    // The callback runs only when the platform has taken the document. After a failure the slots
    // stay filled for another try.
    void this.uploads.upload(this.kind(), sides, () => {
      this.discardAll();
    });
  }

  /**
   * The kind stays as chosen. Resetting the whole group here would make the kind emit, and its
   * subscription would call this method again without end.
   */
  private discardAll(): void {
    this.group.controls.first.reset(null);
    this.group.controls.second.reset(null);
  }
}
