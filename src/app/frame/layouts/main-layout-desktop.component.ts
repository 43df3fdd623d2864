import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslatePipe } from '@ngx-translate/core';
import { NavService } from '../../core/navigation/nav.service';
import { LoadingLinesComponent } from '../../core/ui/loading-lines.component';
import { MarketRoomDirective } from '../../offer/rows/markets-in-row';
import { ContentTicketComponent } from '../../ticket/view/content-ticket.component';
import { NavbarBottomTicketComponent } from '../../ticket/view/navbar-bottom-ticket.component';
import { NavbarTopTicketComponent } from '../../ticket/view/navbar-top-ticket.component';
import { LeftMenuLiveComponent } from '../left-menu/left-menu-live.component';
import { LeftMenuPrematchComponent } from '../left-menu/left-menu-prematch.component';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';

/**
 * The betting pages in the middle, between the slip and the menu of the offer in view. Slip and pages stay on
 * the way from one offer to the other.
 */
@Component({
  selector: 'wz-main-layout-desktop',
  imports: [
    ContentTicketComponent,
    IonRouterOutlet,
    LeftMenuLiveComponent,
    LeftMenuPrematchComponent,
    LoadingLinesComponent,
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
export class MainLayoutDesktopComponent {
  protected readonly nav = inject(NavService);
}
