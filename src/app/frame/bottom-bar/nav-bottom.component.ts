import { ChangeDetectionStrategy, Component, computed, inject, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslatePipe } from '@ngx-translate/core';
import diamondOutline from 'icons/diamond-outline.svg';
import diceOutline from 'icons/dice-outline.svg';
import footballOutline from 'icons/football-outline.svg';
import menuOutline from 'icons/menu-outline.svg';
import radioOutline from 'icons/radio-outline.svg';
import receiptOutline from 'icons/receipt-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import { map, timer } from 'rxjs';
import { CasinoRooms } from '../../casino/casino-rooms';
import { loadCasinoService } from '../../casino/load-casino-service';
import { AppConfig } from '../../core/config/app-config';
import { ProviderService } from '../../core/config/provider.service';
import { RoutePath } from '../../core/navigation/route-path';
import { KeroEvents } from '../../offer/extra-events/kero-events';
import { SlipSummary } from '../../ticket/slip-summary';
import { totalOddText } from '../../ticket/view/total-odd-text';
import { casinoTitle } from '../casino-title';
import { NavService } from '../../core/navigation/nav.service';
import { RouteTable } from '../../core/navigation/route-table.service';
import { IconComponent } from '../../core/ui/icon.component';

interface Tab {
  /** Text key, or the text itself. */
  caption: string;
  icon: string;
  route: string;
  /** Nobody knows yet whether it comes. */
  isExpected?: boolean;
}

/** Milliseconds that tabs keep their places free on the first page. */
const PATIENCE = 8000;

/** These stand in the place of a route: the slip slides over the page, and the partner's casino is another site. */
const TICKET_MENU = 'ticketMenu';
const PARTNER_CASINO = 'partnerCasino';

/** The tab bar at the bottom of mobile pages. */
@Component({
  selector: 'wz-nav-bottom',
  imports: [IconComponent, RouterLink, TranslatePipe],
  templateUrl: './nav-bottom.component.html',
  styleUrl: './nav-bottom.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavBottomComponent {
  private readonly casinoRooms = inject(CasinoRooms);
  private readonly injector = inject(Injector);
  private readonly kero = inject(KeroEvents);
  private readonly menu = inject(MenuController);
  private readonly providers = inject(ProviderService);
  private readonly routes = inject(RouteTable);
  private readonly router = inject(Router);

  private readonly isLate = toSignal(timer(PATIENCE).pipe(map(() => true)));
  /** What the start asks for last has its place on the first page, or the tabs would move under the finger. */
  private readonly isMoreExpected = computed(
    () => !this.isLate() && (this.router.lastSuccessfulNavigation()?.id ?? 1) === 1,
  );
  private readonly providersReady = toSignal(this.providers.isProviderDataReady());

  protected readonly slip = inject(SlipSummary);
  protected readonly ticketMenu = TICKET_MENU;
  protected readonly partnerCasino = PARTNER_CASINO;
  protected readonly totalOddText = totalOddText;
  protected readonly menuIcon = menuOutline;
  protected readonly nav = inject(NavService);
  protected readonly tabs = computed(() =>
    this.configuredTabs().filter(({ route }) => !route.startsWith('/') || this.routes.has(route)),
  );

  protected toggleSideMenu(): void {
    void this.menu.toggle('sideMenu');
  }

  protected toggleTicektMenu(): void {
    void this.menu.toggle(TICKET_MENU);
  }

  protected async openVuvorCasino(): Promise<void> {
    await (await loadCasinoService(this.injector)).openVuvorCasino();
  }

  private configuredTabs(): Tab[] {
    const { enable_casino_lobby, enableQuillon, provider3 } = AppConfig.icParams;
    const poker =
      !!this.providersReady() && enableQuillon === 'true' && this.providers.isEnableProvider('QUILLON');
    const mayHaveEvents =
      !!AppConfig.icParams['kero.scriptUrl'] && (!this.providersReady() || this.kero.isEnabled());
    return [
      { caption: 'router.home.mainContent', icon: footballOutline, route: '/categories' },
      { caption: 'global.ticket', icon: receiptOutline, route: TICKET_MENU },
      { caption: 'footer.main_menu_live', icon: radioOutline, route: RoutePath.LIVE_OFFER },
      ...this.lateTab(this.kero.areEventsAvailable() || (mayHaveEvents ? null : false), {
        caption: 'kero.menu_item',
        icon: rocketOutline,
        route: RoutePath.KERO_SPORTS,
      }),
      ...(this.providers.isEnableProvider(provider3)
        ? [{ caption: casinoTitle(), icon: diceOutline, route: PARTNER_CASINO }]
        : []),
      ...(enable_casino_lobby === 'true'
        ? [{ caption: casinoTitle(), icon: diceOutline, route: '/casino' }]
        : []),
      ...this.lateTab(this.casinoRooms.has(), {
        caption: 'header.main_menu_casino',
        icon: diceOutline,
        route: RoutePath.CASINO_LOBBY,
      }),
      ...(poker ? [{ caption: 'Poker', icon: diamondOutline, route: RoutePath.POKER }] : []),
    ];
  }

  /** `isThere` is null until it is known. */
  private lateTab(isThere: boolean | null, tab: Tab): Tab[] {
    if (isThere === null) return this.isMoreExpected() ? [{ ...tab, isExpected: true }] : [];
    return isThere ? [tab] : [];
  }
}
