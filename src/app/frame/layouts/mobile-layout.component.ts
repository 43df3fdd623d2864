import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

/** Frames every group of pages alike: the mobile shell brings the menus and each page its bars. */
@Component({
  selector: 'wz-mobile-layout',
  imports: [IonRouterOutlet],
  template: `<ion-router-outlet [swipeGesture]="false" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLayoutComponent {}
