/*
 * Fills a form control that the parent owns with one side of a document, read from a file or taken
 * by the camera. Both ways end in the same private method, which stores the content as a data URL
 * and notes whether it is a PDF. Failures empty the control and put an error on it, whose text
 * comes from the reasons here merged with the parent's.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import cameraOutline from 'icons/camera-outline.svg';
import closeOutline from 'icons/close-outline.svg';
import cloudUploadOutline from 'icons/cloud-upload-outline.svg';
import documentTextOutline from 'icons/document-text-outline.svg';
import { UtilsService } from '../../core/device/utils.service';
import { fieldState, newReasonId } from '../../core/forms/field-state';
import { Reasons } from '../../core/forms/reason';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { readFile } from './document-picture';
import { fileTypeOf } from './document-rules';
import { NoPhoto, takePhoto } from './take-photo';

export interface ChosenDocument {
  /** A data URL. */
  content: string;
  /**
   * Empty for a photo, which has no file name.
   */
  name: string;
  isPdf: boolean;
}

const REASONS: Reasons = {
  unreadable: 'profile.document-verification.unreadable',
  noCamera: 'profile.document-verification.no_camera',
};

/** The place for one side of a document, by photo or file. */
@Component({
  selector: 'wz-document-slot',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './document-slot.component.html',
  styleUrl: './document-slot.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'state.reason() !== null' },
})
export class DocumentSlotComponent {
  readonly control = input.required<FormControl<ChosenDocument | null>>();
  /** What belongs there, a text key. */
  readonly label = input.required<string>();
  /** For what the group has against it. */
  readonly reasons = input<Reasons>({});

  protected readonly icons = { cameraOutline, closeOutline, cloudUploadOutline, documentTextOutline };
  protected readonly isApplication = inject(UtilsService).isApplication();
  protected readonly viewType = inject(ViewTypeService);
  /**
   * The parent's reasons are spread last, so they win over the ones above under the same key.
   */
  protected readonly state = fieldState(
    this.control,
    computed(() => ({ ...REASONS, ...this.reasons() })),
  );
  protected readonly reasonId = newReasonId();
  protected readonly nameId = `${this.reasonId}-name`;

  protected async choose({ target }: Event): Promise<void> {
    const picker = target as HTMLInputElement;
    const [file] = picker.files ?? [];
    // No file means that the picker was left without a choice; the control then keeps what it
    // held.
    if (!file) return;
    try {
      this.hold(await readFile(file), file.name);
    } catch {
      this.complain('unreadable');
    }
    // The same file can be chosen again.
    picker.value = '';
  }

  protected async photograph(): Promise<void> {
    try {
      this.hold(await takePhoto(), '');
    } catch (error) {
      // A NoPhoto that isn't a refusal is passed over in silence, and an earlier document stays in
      // place. Only a refused camera or a real failure replaces it with an error.
      if (!(error instanceof NoPhoto)) this.complain('unreadable');
      else if (error.isRefused) this.complain('noCamera');
    }
  }

  protected discard(): void {
    // A reset also makes the control untouched and validates it anew, which removes an error set
    // by hand.
    this.control().reset(null);
  }

  /**
   * The order matters: setValue runs the validators and overwrites the errors, so setErrors has to
   * come last. Any later change of the value clears the error in the same way.
   */
  protected complain(error: 'unreadable' | 'noCamera'): void {
    const control = this.control();
    control.setValue(null);
    control.markAsTouched();
    control.setErrors({ [error]: true });
  }

  private hold(content: string, name: string): void {
    // The type is judged by the content, so a PDF with a wrong file name still counts as one.
    this.control().setValue({ content, name, isPdf: fileTypeOf(content) === 'pdf' });
  }
}
