/*
 * Explains in a modal how to pay in or out with mPay. The caller sets `way`, from which one text
 * key is derived; the heading and both paragraphs hang on that key.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';

/**
 * Shared with the component that opens this modal, which imports it as a type only and so doesn't
 * pull the modal in.
 */
export type MpayWay = 'payin' | 'payout';

/** How to move money from an mPay account, or to one. */
@Component({
  selector: 'wz-mpay-help-modal',
  imports: [ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header title="MPAY" (closed)="dismissModal()" />
    <div class="modal-body">
      <h3>{{ texts() | translate }}</h3>
      <p>{{ texts() + '.1' | translate }}</p>
      <p>{{ texts() + '.2' | translate }}</p>
    </div>
  `,
  styles: `
    .modal-body {
      padding: var(--vx-space-4);
    }

    h3 {
      margin: 0;
      font: var(--vx-weight-strong) var(--vx-type-heading) var(--vx-font);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MpayHelpModalComponent {
  readonly way = input.required<MpayWay>();

  private readonly overlays = inject(Overlays);
  /**
   * A stem as well as a key: for 'payin' the template reads `mpay.help.payin`, `mpay.help.payin.1`
   * and `mpay.help.payin.2`, so all three texts must exist.
   */
  protected readonly texts = computed(() =>
    this.way() === 'payin' ? 'mpay.help.payin' : 'mpay.help.payout',
  );

  protected dismissModal(): void {
    // Nothing here waits for the closing, hence `void`.
    void this.overlays.dismissModal();
  }
}
