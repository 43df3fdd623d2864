import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';

/** An outside page below the top bar, as wide as the window. */
@Component({
  selector: 'wz-external-links-desktop',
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
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalLinksDesktopComponent {}
