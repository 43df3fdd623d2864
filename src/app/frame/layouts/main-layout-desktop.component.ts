/*
 * Supplies the state by which the desktop's betting frame decides what to draw: the selected
 * profile, the banners on both sides, and whether the first screen is done. The banners and the
 * idle moment are subscribed to as the component is created, and their signals are undefined until
 * a value arrives. The template therefore has to cope with a frame that has no banners yet. The
 * subscriptions end with the component.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslatePipe } from '@ngx-translate/core';
import { from, map } from 'rxjs';
import { ImageService } from '../../core/images/image.service';
import { NavService } from '../../core/navigation/nav.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { firstIdleMoment } from '../../core/start-up-steps';
import { LoadingLinesComponent } from '../../core/ui/loading-lines.component';
import { DropPagesBehindDirective } from '../../core/view/drop-pages-behind.directive';
import { MarketRoomDirective } from '../../offer/rows/markets-in-row';
import { UserProfileComponent } from '../../profile/user-profile.component';
import { ContentTicketComponent } from '../../ticket/view/content-ticket.component';
import { NavbarBottomTicketComponent } from '../../ticket/view/navbar-bottom-ticket.component';
import { NavbarTopTicketComponent } from '../../ticket/view/navbar-top-ticket.component';
import { BannerFrameComponent } from '../banners/banner-frame.component';
import { LeftMenuLiveComponent } from '../left-menu/left-menu-live.component';
import { LeftMenuPrematchComponent } from '../left-menu/left-menu-prematch.component';
import { LeftMenuResultsComponent } from '../left-menu/left-menu-results.component';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';
import { SideWidgetsComponent } from '../widgets/side-widgets.component';
import { TicketBannerComponent } from '../widgets/ticket-banner.component';
import { WidgetsService } from '../widgets/widgets.service';

/**
 * The betting pages in the middle, between the slip and the menu of what is in view. Slip and pages stay on
 * the way from one offer to the other. Banners and partners' pages come below both, after the first screen.
 */
@Component({
  selector: 'wz-main-layout-desktop',
  imports: [
    BannerFrameComponent,
    ContentTicketComponent,
    IonRouterOutlet,
    DropPagesBehindDirective,
    LeftMenuLiveComponent,
    LeftMenuPrematchComponent,
    LeftMenuResultsComponent,
    LoadingLinesComponent,
    MarketRoomDirective,
    NavbarBottomTicketComponent,
    NavbarTopTicketComponent,
    NavTopComponent,
    SideWidgetsComponent,
    SkipLinksComponent,
    TicketBannerComponent,
    TranslatePipe,
    UserProfileComponent,
  ],
  templateUrl: './main-layout-desktop.component.html',
  styleUrl: './main-layout-desktop.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainLayoutDesktopComponent {
  private readonly authState = inject(AuthStateService);
  /**
   * Has to stand above the banner signals: fields are initialised in order, and those call this
   * service at once.
   */
  private readonly images = inject(ImageService);
  /**
   * Open to the template, and also half of isProfileSelected, where it is asked first: with a
   * profile page selected but nobody signed in, true and false give false.
   */
  protected readonly nav = inject(NavService);
  protected readonly widgets = inject(WidgetsService);

  /** A visitor has no profile, but may be on one of its pages, such as that for a forgotten password. */
  protected readonly isProfileSelected = computed(
    () => this.nav.isProfileSelected() && this.authState.isAuthenticated(),
  );
  /**
   * Undefined until the image service delivers, so a reader has to check it before taking a single
   * banner from it.
   */
  protected readonly leftBanners = toSignal(this.images.getLeftBannerImages());
  protected readonly rightBanners = toSignal(this.images.getRightBannerImages());
  /**
   * Goes from undefined to true once and never back, as a promise settles only once. The wait
   * starts when this layout is created, so a layout that is built anew starts again at undefined.
   */
  protected readonly isFirstScreenDone = toSignal(from(firstIdleMoment()).pipe(map(() => true)));
}
