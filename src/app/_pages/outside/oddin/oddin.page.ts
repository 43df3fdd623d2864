/*
 * Gives the partner's frame the content area of the page and puts a top bar with a way back above
 * it in the mobile view. Loading the script and following the address are left to
 * OddinIframeComponent.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { NavTopComponent } from '../../../frame/top-bar/nav-top.component';
import { OddinIframeComponent } from './oddin-iframe.component';

/** The esports of an outside partner. */
@Component({
  selector: 'wz-oddin',
  imports: [IonContent, NavTopComponent, OddinIframeComponent],
  template: `
    @if (viewType.isViewTypeMobile()) {
      <wz-nav-top showBack />
    }
    <!-- The partner's frame scrolls by itself. -->
    <ion-content [scrollY]="false"><wz-oddin-iframe /></ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OddinPage {
  protected readonly viewType = inject(ViewTypeService);
}
