import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { FrameAddressService } from './frame-address.service';
import { IconComponent } from '../ui/icon.component';
import { Overlays } from '../overlays/overlays.service';

const UNTIL_READY = 1000;

/** An outside page that fills its container, and that may be given the player's session. */
@Component({
  selector: 'wz-iframe',
  imports: [IonButton, IconComponent, TranslatePipe],
  templateUrl: './iframe.component.html',
  styleUrl: './iframe.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IframeComponent {
  readonly url = input.required<string>();
  readonly hideCloseButton = input(false, { transform: booleanAttribute });
  readonly sessionId = input<string | null>(null);
  readonly userUuid = input<string | null>(null);

  private readonly addresses = inject(FrameAddressService);
  private readonly overlays = inject(Overlays);

  protected readonly closeIcon = closeOutline;
  protected readonly urlSanitized = computed(() => this.addresses.trusted(this.url()));

  protected close(): void {
    void this.overlays.dismissModal();
  }

  /** The page in the frame needs a moment before it listens. Only a page of the address's own origin hears it. */
  protected uploadDone(frame: HTMLIFrameElement): void {
    const target = frame.contentWindow;
    if (!this.sessionId() || !target) return;
    setTimeout(() => {
      const { origin } = new URL(this.url(), document.baseURI);
      target.postMessage({ sessionId: this.sessionId(), userUuid: this.userUuid() }, origin);
    }, UNTIL_READY);
  }
}
