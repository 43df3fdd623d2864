import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormComponent } from '../../../core/forms/form.component';
import { closeWithSession } from '../../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../../core/overlays/modal-header.component';
import { MpayDeposits } from '../../../payments/mpay-deposits.service';

/** Takes the one-time code that the player's phone was sent. */
@Component({
  selector: 'wz-mpay-code',
  imports: [FieldComponent, FormComponent, ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="'mtel.transfer.confirm' | translate" (closed)="close()" />
    <div class="content">
      <p>{{ 'mpay.confirm.text' | translate }}</p>
      <wz-form
        button="global.ok"
        [group]="form"
        [isSending]="deposits.confirm.isRunning()"
        (send)="confirm()"
      >
        <wz-field
          label="mpay.code"
          name="otpInput"
          inputmode="numeric"
          autocomplete="one-time-code"
          [control]="form.controls.otp"
          [reasons]="{ required: 'mpay.code_missing' }"
        />
      </wz-form>
    </div>
  `,
  styles: `
    .content {
      display: grid;
      gap: var(--vx-space-3);
      padding: var(--vx-space-4);
    }

    p {
      margin: 0;
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MpayCodeComponent {
  readonly depositUuid = input.required<string>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly deposits = inject(MpayDeposits);
  protected readonly form = new FormGroup({
    otp: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  constructor() {
    closeWithSession();
  }

  protected confirm(): void {
    void this.deposits.confirm(this.depositUuid(), this.form.getRawValue().otp, () => {
      this.close();
    });
  }

  protected close(): void {
    void this.host.closest('ion-modal')?.dismiss();
  }
}
