import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';

/** The pages of a group below the desktop's top bar, with nothing beside them. */
@Component({
  selector: 'wz-page-below-bar',
  imports: [IonRouterOutlet, NavTopComponent, SkipLinksComponent],
  template: `
    <wz-skip-links [content]="content" />
    <wz-nav-top [changeBackgroundHeader]="changeBackgroundHeader()" />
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
    /* There a page has all of it. */
    :host-context(:root:fullscreen) wz-nav-top {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageBelowBarComponent {
  /** Lets the bar look like a part of the page. */
  readonly changeBackgroundHeader = input(false, { transform: booleanAttribute });
}
