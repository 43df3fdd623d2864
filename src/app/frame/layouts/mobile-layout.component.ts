import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { DropPagesBehindDirective } from '../../core/view/drop-pages-behind.directive';

/** Frames every group of pages alike: the mobile shell brings the menus and each page its bars. */
@Component({
  selector: 'wz-mobile-layout',
  imports: [IonRouterOutlet, DropPagesBehindDirective],
  template: `<ion-router-outlet wzDropPagesBehind [swipeGesture]="false" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLayoutComponent {}
