/*
 * Shows in a dialog the message and the way to the provider that its opener passes in, and makes
 * no request itself. The dialog goes away by the header, once the player has opened the provider's
 * page by the button, or when the proof is confirmed while it is open.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { BlinkingWayComponent } from './blinking-way.component';
import { closeOnceProved } from './close-once-proved';

/** Leads on to the proof of identity at Blinking, and says how far it has come. */
@Component({
  selector: 'wz-blinking',
  imports: [BlinkingWayComponent, ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="'data_verification' | translate" (closed)="close()" />
    <div class="body">
      @if (blinkingMessage(); as message) {
        <p>{{ message }}</p>
      }
      @if (blinkingUrl(); as url) {
        <wz-blinking-way [url]="url" (opened)="close()" />
      }
    </div>
  `,
  styles: `
    .body {
      display: grid;
      gap: var(--vx-space-3);
      padding: var(--vx-space-4);
    }

    p {
      margin: 0;
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlinkingComponent {
  /**
   * The two inputs are independent: both can be shown together, and with both null only the header
   * remains.
   */
  readonly blinkingUrl = input<string | null>(null);
  readonly blinkingMessage = input<string | null>(null);

  private readonly overlays = inject(Overlays);

  constructor() {
    // Must run in the constructor, since it injects this component's element and creates an
    // effect. From that element it looks upwards for the ion-modal to dismiss.
    closeOnceProved();
  }

  protected close(): void {
    void this.overlays.dismissModal();
  }
}
