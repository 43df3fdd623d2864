import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';

/** The user's own pages in one column, with nothing beside them. */
@Component({
  selector: 'wz-profile-layout-desktop',
  imports: [IonRouterOutlet, NavTopComponent, SkipLinksComponent],
  template: `
    <wz-skip-links [content]="content" />
    <wz-nav-top />
    <main #content><ion-router-outlet [swipeGesture]="false" /></main>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100vh;
    }
    main {
      position: relative;
      flex: 1;
      width: min(100%, 60rem);
      margin-inline: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileLayoutDesktopComponent {}
