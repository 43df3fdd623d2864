/*
 * Keeps the state of the side menu and the ticket menu around the routed pages, and starts some
 * work when the layout is created. One pair of signals remembers that a menu has been opened
 * before, which lets its content load, and another pair tells whether it is open now. An effect
 * reports to `PhoneMenus` once the last menu is in the view.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslatePipe } from '@ngx-translate/core';
import { UtilsService } from '../core/device/utils.service';
import { PhoneMenus } from '../core/overlays/phone-menus';
import { SlipSummary } from '../ticket/slip-summary';
import { TicketMenuComponent } from '../ticket/view/ticket-menu.component';
import { LogoComponent } from './logo.component';
import { SideMenuComponent } from './menu/side-menu.component';
import { StartErrorService } from './start-error.service';

/** Frames every page on phones and in narrow windows. */
@Component({
  selector: 'wz-mobile-app-layout',
  imports: [
    IonContent,
    IonMenu,
    IonRouterOutlet,
    LogoComponent,
    SideMenuComponent,
    TicketMenuComponent,
    TranslatePipe,
  ],
  templateUrl: './mobile-app-layout.component.html',
  styles: `
    :host {
      display: contents;
    }
    .head {
      display: flex;
      align-items: center;
      min-height: var(--vx-top-bar);
      padding-inline: 20px;
      background: var(--vx-surface-bar);
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileAppLayoutComponent {
  protected readonly menus = inject(PhoneMenus);
  private readonly lastMenu = viewChild<ElementRef>('lastMenu');
  /** Its content is loaded when it is first opened. */
  protected readonly menuOpened = signal(false);
  /** The slip is loaded then too, or once it holds a tip. */
  protected readonly ticketOpened = signal(false);
  protected readonly isTicketOpen = signal(false);
  protected readonly isMenuOpen = signal(false);
  protected readonly slip = inject(SlipSummary);

  private readonly injector = inject(Injector);

  constructor() {
    // Until the view holds the element marked `lastMenu`, the query gives undefined and nothing is
    // reported. Reading it here makes the effect run again when the element appears.
    effect(() => {
      if (this.lastMenu()) this.menus.arrived();
    });
    void inject(StartErrorService).show();
    // Nothing waits for this or for the start error, so neither holds up the first rendering.
    if (inject(UtilsService).isApplication()) void this.watchVersion();
  }

  private async watchVersion(): Promise<void> {
    // Imported on demand, so that a browser which isn't the application never asks for this
    // module.
    const { VersionService } = await import('../core/device/version.service');
    // After an await there is no injection context any more, so the service comes from the
    // injector kept in the field.
    this.injector.get(VersionService).initVersionUpdate();
  }
}
