import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonApp, IonRouterOutlet } from '@ionic/angular';
import { VersionService } from '../core/device/version.service';
import { StartErrorService } from './start-error.service';

/** Frames every page on phones and in narrow windows. */
@Component({
  selector: 'wz-mobile-app-layout',
  imports: [IonApp, IonRouterOutlet],
  template: `
    <ion-app>
      <ion-router-outlet [swipeGesture]="false" />
    </ion-app>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileAppLayoutComponent {
  constructor() {
    inject(VersionService).initVersionUpdate();
    void inject(StartErrorService).show();
  }
}
