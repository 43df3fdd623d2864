import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslatePipe } from '@ngx-translate/core';
import { MarketRoomDirective } from '../../offer/rows/markets-in-row';
import { ContentTicketComponent } from '../../ticket/view/content-ticket.component';
import { NavbarBottomTicketComponent } from '../../ticket/view/navbar-bottom-ticket.component';
import { NavbarTopTicketComponent } from '../../ticket/view/navbar-top-ticket.component';
import { LeftMenuPrematchComponent } from '../left-menu/left-menu-prematch.component';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';

/** The betting pages in the middle, between the menu and the slip. */
@Component({
  selector: 'wz-main-layout-desktop',
  imports: [
    ContentTicketComponent,
    IonRouterOutlet,
    LeftMenuPrematchComponent,
    MarketRoomDirective,
    NavbarBottomTicketComponent,
    NavbarTopTicketComponent,
    NavTopComponent,
    SkipLinksComponent,
    TranslatePipe,
  ],
  templateUrl: './main-layout-desktop.component.html',
  styleUrl: './main-layout-desktop.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainLayoutDesktopComponent {}
