import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { LeavePagesBehindDirective } from '../../core/view/leave-pages-behind.directive';

/** Frames every group of pages alike: the mobile shell brings the menus and each page its bars. */
@Component({
  selector: 'wz-mobile-layout',
  imports: [IonRouterOutlet, LeavePagesBehindDirective],
  template: `<ion-router-outlet wzLeavePagesBehind [swipeGesture]="false" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLayoutComponent {}
