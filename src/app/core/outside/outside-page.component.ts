import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import {
  IonButton,
  IonButtons,
  IonContent,
  IonHeader,
  IonIcon,
  IonSpinner,
  IonTitle,
  IonToolbar,
  ModalController,
} from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { close, openOutline } from 'ionicons/icons';
import { FrameAddressService } from '../http/frame-address.service';

/** An outside page over the current screen. One that refuses to be framed can be opened in a tab. */
@Component({
  selector: 'wz-outside-page',
  imports: [
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonSpinner,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  templateUrl: './outside-page.component.html',
  styles: `
    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
    ion-spinner {
      position: absolute;
      inset: 0;
      margin: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutsidePageComponent {
  /** A whole web address. */
  readonly address = input.required<string>();

  private readonly frames = inject(FrameAddressService);
  private readonly modals = inject(ModalController);
  protected readonly icons = { close, openOutline };
  protected readonly host = computed(() => new URL(this.address()).host);
  protected readonly frameAddress = computed(() => this.frames.trusted(this.address()));
  protected readonly loaded = signal(false);

  protected close(): void {
    void this.modals.dismiss();
  }
}
