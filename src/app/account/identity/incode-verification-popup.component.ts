/*
 * Leads a player from this screen to a phone by a QR code, or shows just a message when it was
 * opened with one. The code's address comes from `IncodeService` while the component is built, so
 * that the phone goes on as the same player. Nothing in the popup asks whether the player may
 * verify; whoever opens it settles that and passes the answer in.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../core/config/app-config';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { QrCodeComponent } from '../../core/ui/qr-code.component';
import { closeOnceProved } from './close-once-proved';
import { IncodeService } from './incode.service';

/** Takes the proof of identity from a desktop on to a phone, or says why there can be none now. */
@Component({
  selector: 'wz-incode-verification-popup',
  imports: [ModalHeaderComponent, QrCodeComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="'data_verification' | translate" (closed)="close()" />
    <div class="body">
      @if (errorMessage(); as message) {
        <p>{{ message }}</p>
      } @else {
        <p>{{ 'incode.info.message1' | translate: { companyName } }}</p>
        <p>{{ 'incode.info.message2' | translate }}</p>
        <p>{{ 'incode.info.qr_code_1' | translate }} {{ 'incode.info.qr_code_2' | translate }}</p>
        <wz-qr-code [text]="qrCodeUrl" [name]="'data_verification' | translate" />
      }
    </div>
  `,
  styles: `
    .body {
      display: grid;
      gap: var(--vx-space-3);
      justify-items: center;
      padding: var(--vx-space-4);
    }

    p {
      justify-self: start;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncodeVerificationPopupComponent {
  /**
   * Null and an empty text both show the QR code; any other text takes the place of the
   * explanation and the code together.
   */
  readonly errorMessage = input<string | null>(null);

  private readonly overlays = inject(Overlays);
  protected readonly companyName = AppConfig.icParams.company ?? '';
  /**
   * Worked out once, so the picture doesn't change under a phone that is scanning it.
   */
  protected readonly qrCodeUrl = inject(IncodeService).addressForPhone();

  constructor() {
    closeOnceProved();
  }

  protected close(): void {
    void this.overlays.dismissModal();
  }
}
