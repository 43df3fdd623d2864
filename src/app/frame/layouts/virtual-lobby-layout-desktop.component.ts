/*
 * Puts the virtual games between a left column of menu and banners and a right one of banners and
 * widgets. The current route decides about the right column: while a game is open it is left out
 * and the grid gets the class without-right. The stylesheet is that of the main desktop layout, so
 * a change to it shows in both.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { ImageService } from '../../core/images/image.service';
import { NavService } from '../../core/navigation/nav.service';
import { RoutePath } from '../../core/navigation/route-path';
import { BannerFrameComponent } from '../banners/banner-frame.component';
import { LeftMenuVirtualComponent } from '../left-menu/left-menu-virtual.component';
import { SkipLinksComponent } from '../skip-links.component';
import { NavTopComponent } from '../top-bar/nav-top.component';
import { SideWidgetsComponent } from '../widgets/side-widgets.component';

/** Virtual games between their menu and what partners show. A game that is played has the place of that, too. */
@Component({
  selector: 'wz-virtual-lobby-layout-desktop',
  imports: [
    BannerFrameComponent,
    IonRouterOutlet,
    LeftMenuVirtualComponent,
    NavTopComponent,
    SideWidgetsComponent,
    SkipLinksComponent,
  ],
  template: `
    <wz-skip-links [content]="content" />
    <wz-nav-top />
    <div class="columns" [class.without-right]="hideRigthWidgets()">
      <aside class="left">
        <wz-left-menu-virtual />
        @if (leftBanners(); as banners) {
          <wz-banner-frame [bannersData]="banners.leftBanner1" />
          <wz-banner-frame [bannersData]="banners.leftBanner2" />
          <wz-banner-frame [bannersData]="banners.leftBanner3" />
        }
      </aside>
      <main class="center" #content><ion-router-outlet [swipeGesture]="false" /></main>
      @if (!hideRigthWidgets()) {
        <aside class="right">
          @if (rightBanners(); as banners) {
            <wz-banner-frame [bannersData]="banners.rightBanner1" />
            <wz-banner-frame [bannersData]="banners.rightBanner2" />
            <wz-banner-frame [bannersData]="banners.rightBanner3" />
          }
          <wz-side-widgets />
        </aside>
      }
    </div>
  `,
  styleUrl: './main-layout-desktop.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualLobbyLayoutDesktopComponent {
  private readonly images = inject(ImageService);
  /**
   * With requireSync the stream must emit as soon as it is subscribed to, or toSignal throws. In
   * return the signal is never undefined, and currentRoute can be read without a check.
   */
  private readonly route = toSignal(inject(NavService).getCurrentRouteUrlAsObservable(), {
    requireSync: true,
  });

  protected readonly leftBanners = toSignal(this.images.getLeftBannerImages());
  /**
   * Held by the layout and not by the right column, so the banners are still there when the column
   * is built again after a game.
   */
  protected readonly rightBanners = toSignal(this.images.getRightBannerImages());
  /**
   * Tests whether the route contains the game path, not whether it equals it, so an address with
   * more before or after it hides the column as well.
   */
  protected readonly hideRigthWidgets = computed(() =>
    this.route().currentRoute.includes(RoutePath.VIRTUAL_GAME),
  );
}
