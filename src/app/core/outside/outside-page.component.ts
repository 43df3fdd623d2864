import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import close from 'icons/close.svg';
import openOutline from 'icons/open-outline.svg';
import { FrameAddressService } from '../http/frame-address.service';
import { IconComponent } from '../view/icon.component';
import { Overlays } from '../overlays/overlays.service';

/** An outside page over the current screen. One that refuses to be framed can be opened in a tab. */
@Component({
  selector: 'wz-outside-page',
  imports: [
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IconComponent,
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
  private readonly overlays = inject(Overlays);
  protected readonly icons = { close, openOutline };
  protected readonly host = computed(() => new URL(this.address()).host);
  protected readonly frameAddress = computed(() => this.frames.trusted(this.address()));
  protected readonly loaded = signal(false);

  protected close(): void {
    void this.overlays.dismissModal();
  }
}
