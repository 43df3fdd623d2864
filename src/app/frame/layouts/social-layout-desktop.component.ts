import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';

/** The ticket arena, as wide as the window, below a top bar of its own look. */
@Component({
  selector: 'wz-social-layout-desktop',
  imports: [IonRouterOutlet, NavTopComponent, SkipLinksComponent],
  template: `
    <wz-skip-links [content]="content" />
    <wz-nav-top changeBackgroundHeader />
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
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialLayoutDesktopComponent {}
