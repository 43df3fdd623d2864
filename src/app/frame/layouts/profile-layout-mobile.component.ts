import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

/** The mobile shell brings the menus and each page its bars, so only the page stack is left. */
@Component({
  selector: 'wz-profile-layout-mobile',
  imports: [IonRouterOutlet],
  template: `<ion-router-outlet [swipeGesture]="false" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileLayoutMobileComponent {}
