/*
 * Builds the cards of the menu from configuration, platform checks and the state of pages, and
 * carries out what a tapped entry asks for. The computed `cards` hands all of that to
 * `sideMenuCards`, and is worked out anew when a signal read on the way changes. A tap comes back
 * through `open`, which takes one way: a route of the app, a page of the operator, a chat, the old
 * site or a partner's casino. Within this class only the way by route closes the menu.
 */
import { ChangeDetectionStrategy, Component, computed, inject, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { UserSteps } from '../../core/analytics/user-steps';
import { isEnableVirtualTab } from '../../casino/virtual/virtual-menu';
import { VirtualGamesService } from '../../casino/virtual/virtual-games.service';
import { loadCasinoService } from '../../casino/load-casino-service';
import { AppConfig } from '../../core/config/app-config';
import { AppVersion } from '../../core/device/app-version';
import { UtilsService } from '../../core/device/utils.service';
import { ImageService } from '../../core/images/image.service';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { LiveChatService } from '../../core/outside/live-chat.service';
import { SprinklrChatService } from '../../core/outside/sprinklr-chat.service';
import { RoutePath } from '../../core/navigation/route-path';
import { texts } from '../../core/texts/texts';
import { TranslationsService } from '../../core/texts/translations.service';
import { CameraOffer } from '../../live/camera-odds/camera-offer';
import { casinoTitle, liveCasinoTitle } from '../casino-title';
import { NavService } from '../../core/navigation/nav.service';
import { OpenPages } from '../open-pages';
import { LanguageRowComponent } from './language-row.component';
import { MenuEntry, PartnerCasino, sideMenuCards } from './side-menu-entries';
import { TimeClockComponent } from './time-clock.component';
import { IconComponent } from '../../core/ui/icon.component';

/** The main navigation of the mobile view. Visitors and players see the same entries. */
@Component({
  selector: 'wz-side-menu',
  imports: [IconComponent, LanguageRowComponent, TimeClockComponent, TranslatePipe],
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideMenuComponent {
  private readonly browser = inject(InAppBrowserService);
  private readonly camera = inject(CameraOffer);
  private readonly chat = inject(SprinklrChatService);
  private readonly injector = inject(Injector);
  private readonly liveChat = inject(LiveChatService);
  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavController);
  private readonly pages = inject(OpenPages);
  private readonly steps = inject(UserSteps);
  private readonly text = texts();
  private readonly translations = inject(TranslationsService);
  private readonly utils = inject(UtilsService);

  protected readonly images = inject(ImageService);
  private readonly virtual = inject(VirtualGamesService);
  /**
   * Both virtual signals start empty, so `cards` can be built before either answer is there. As
   * long as the menu list is empty, the filter in `cards` has nothing to pass on, whatever the
   * games are.
   */
  private readonly virtualGames = toSignal(this.virtual.getVirtualGames(), { initialValue: new Map() });
  private readonly virtualMenu = toSignal(this.virtual.getVirtualMenuConfiguration(), { initialValue: [] });
  /**
   * Undefined until the first title arrives; `cards` puts an empty text in its place, and is built
   * again once the title is there.
   */
  private readonly prizeGame = toSignal(this.translations.getPrizeGameObservable());

  protected readonly navService = inject(NavService);
  protected readonly version = computed(() =>
    this.utils.isPlatformBrowser() ? AppConfig.properties.version : AppVersion,
  );
  protected readonly cards = computed(() =>
    sideMenuCards({
      icParams: AppConfig.icParams,
      liveChat: this.liveChat.hasPage(),
      vendorChat: this.chat.isEnabled(),
      mobileWeb: this.utils.isPlatformMobilebrowser() && !this.utils.isPWA(),
      camera: this.camera.isOffered(),
      casinoTitle: casinoTitle(),
      liveCasinoTitle: liveCasinoTitle(AppConfig.icParams, this.text),
      virtualMenu: this.virtualMenu().filter((node) => isEnableVirtualTab(node, this.virtualGames())),
      contestTitle:
        AppConfig.icParams.contestTitle === 't' ? (this.prizeGame() ?? '') : 'title.prize_contest',
      // An arrow function, so that `this` stays the component. Pages that `sideMenuCards` asks
      // about while it builds the cards have their signals tracked, so an answer that goes from
      // null to true rebuilds the menu without a further call.
      isOpen: (route) => this.pages.isOpen(route),
    }),
  );

  /**
   * The order decides: a route wins over a page, and a page over an action. 'phone' and 'language'
   * have no effect here. Ruling them out also narrows the type, so that what is left can be passed
   * on as a `PartnerCasino`.
   */
  protected open(entry: MenuEntry): void {
    if (entry.route) this.goToRouteAndClose(entry.route);
    else if (entry.page) this.browser.openOperatorPage(entry.page, entry.label);
    else if (entry.action === 'liveChat') this.liveChat.openLiveChat();
    else if (entry.action === 'vendorChat') this.chat.open();
    else if (entry.action === 'oldSite') this.goToOldSite();
    else if (entry.action && entry.action !== 'phone' && entry.action !== 'language')
      void this.openPartnerCasino(entry.action);
  }

  /**
   * Only reports the tap with its number; it doesn't start a call.
   */
  protected tellPhone(phoneNumber: string): void {
    this.steps.tell({ kind: 'phone tapped', phoneNumber });
  }

  /** Home starts a new history; every other page joins it. */
  private goToRouteAndClose(path: string): void {
    void (path === RoutePath.HOME ? this.nav.navigateRoot(path) : this.nav.navigateForward(path));
    // Neither promise is awaited, so the menu begins to close while the page is still changing.
    void this.menu.close('sideMenu');
  }

  private async openPartnerCasino(part: PartnerCasino): Promise<void> {
    // The inner await gets the service, then `part` is used as the name of its method. The values
    // of `PartnerCasino` therefore have to match method names there, and renaming one side means
    // renaming the other. The injector is handed over because a tap runs outside of an injection
    // context, where `inject` would throw.
    await (await loadCasinoService(this.injector))[part]();
  }

  private goToOldSite(): void {
    this.browser.openExternalLinkInApp(AppConfig.icParams['externalLinks.oldSiteLink'] ?? '');
  }
}
