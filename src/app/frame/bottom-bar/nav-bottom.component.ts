import { ChangeDetectionStrategy, Component, computed, inject, Injector } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import diamondOutline from 'icons/diamond-outline.svg';
import diceOutline from 'icons/dice-outline.svg';
import footballOutline from 'icons/football-outline.svg';
import menuOutline from 'icons/menu-outline.svg';
import radioOutline from 'icons/radio-outline.svg';
import receiptOutline from 'icons/receipt-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import { loadCasinoService } from '../../casino/load-casino-service';
import { RoutePath } from '../../core/navigation/route-path';
import { SlipSummary } from '../../ticket/slip-summary';
import { totalOddText } from '../../ticket/view/total-odd-text';
import { casinoTitle } from '../casino-title';
import { OpenPages } from '../open-pages';
import { NavService } from '../../core/navigation/nav.service';
import { PhoneMenus } from '../../core/overlays/phone-menus';
import { IconComponent } from '../../core/ui/icon.component';

interface Tab {
  /** Text key, or the text itself. */
  caption: string;
  icon: string;
  /** The tab shows while this page is open (`OpenPages`). */
  route: string;
  /** In the phone's layout the partner's casino is a site of its own, not a page. */
  isPartner?: boolean;
}

const tabs = (): Tab[] => [
  { caption: 'footer.main_menu_live', icon: radioOutline, route: RoutePath.LIVE_OFFER },
  { caption: 'kero.menu_item', icon: rocketOutline, route: RoutePath.KERO_SPORTS },
  { caption: casinoTitle(), icon: diceOutline, route: RoutePath.VUVOR_SLOT, isPartner: true },
  { caption: casinoTitle(), icon: diceOutline, route: '/casino' },
  { caption: 'header.main_menu_casino', icon: diceOutline, route: RoutePath.CASINO_LOBBY },
  { caption: 'Poker', icon: diamondOutline, route: RoutePath.POKER },
];

/** The tab bar at the bottom of mobile pages. */
@Component({
  selector: 'wz-nav-bottom',
  imports: [IconComponent, RouterLink, TranslatePipe],
  templateUrl: './nav-bottom.component.html',
  styleUrl: './nav-bottom.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavBottomComponent {
  private readonly injector = inject(Injector);
  private readonly menus = inject(PhoneMenus);
  private readonly pages = inject(OpenPages);
  private readonly router = inject(Router);
  private readonly isFirstPage = computed(() => (this.router.lastSuccessfulNavigation()?.id ?? 1) === 1);

  protected readonly slip = inject(SlipSummary);
  protected readonly totalOddText = totalOddText;
  protected readonly icons = { menu: menuOutline, betting: footballOutline, slip: receiptOutline };
  protected readonly nav = inject(NavService);
  /**
   * A tab that may still come has its place, or it would move the others under the finger: for some seconds, and
   * on the first page as long as that is in view.
   */
  protected readonly tabs = computed(() =>
    tabs().flatMap((tab) => {
      const isOpen = this.isFirstPage() ? this.pages.mayOpen(tab.route) : this.pages.isOpen(tab.route);
      return isOpen === false ? [] : [{ ...tab, isExpected: isOpen === null }];
    }),
  );

  protected toggleSideMenu(): void {
    void this.menus.toggle('sideMenu');
  }

  protected toggleTicektMenu(): void {
    void this.menus.toggle('ticketMenu');
  }

  protected async openVuvorCasino(): Promise<void> {
    await (await loadCasinoService(this.injector)).openVuvorCasino();
  }
}
