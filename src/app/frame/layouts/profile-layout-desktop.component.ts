import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavTopComponent } from '../top-bar/nav-top.component';

/** The user's own pages in one column, with nothing beside them. */
@Component({
  selector: 'wz-profile-layout-desktop',
  imports: [IonRouterOutlet, NavTopComponent],
  template: `
    <wz-nav-top />
    <main><ion-router-outlet [swipeGesture]="false" /></main>
  `,
  styles: `
    main {
      position: relative;
      max-width: 960px;
      height: calc(100vh - var(--vx-desk-top-bar));
      margin-inline: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileLayoutDesktopComponent {}
