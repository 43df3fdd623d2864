/*
 * Shows one section of a partner's casino in a frame. The link input picks an entry of PAGES,
 * whose address function asks CasinoService for the address, and the resource hands that to the
 * template through the load state. The link, the action, the language and the sign-in are all
 * parameters of the resource, so a change in one of them asks for a new address. A link that PAGES
 * does not hold leads home instead.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { from, map } from 'rxjs';
import { CasinoService } from '../../../casino/casino.service';
import { keptResource } from '../../../core/http/kept-resource';
import { RoutePath } from '../../../core/navigation/route-path';
import { FrameSpinnerComponent } from '../../../core/outside/frame-spinner.component';
import { IframeComponent } from '../../../core/outside/iframe.component';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { drawnWhileShown } from '../../../core/view/while-shown';
import { casinoTitle } from '../../../frame/casino-title';
import { NavTopComponent } from '../../../frame/top-bar/nav-top.component';

interface PartnerPage {
  /** A text key. */
  title: () => string;
  /**
   * Null means that no address could be had, which the resource below turns into an error. The
   * action is passed to every entry, but only the one for vuvor-slot uses it.
   */
  address: (casino: CasinoService, action: string | undefined) => Promise<string | null>;
}

/** By what the address of this page calls them. */
const PAGES: Partial<Record<string, PartnerPage>> = {
  'vuvor-slot': { title: casinoTitle, address: (casino, action) => casino.openVuvorCasinoSub(action) },
  'vuvor-live': {
    // A function, as casinoTitle is one too, so that the template can call the title of each entry
    // in the same way.
    title: () => 'header.main_menu_live_casino',
    address: (casino) => casino.openLiveVuvorCasinoSub(),
  },
  'buy-bonus': { title: () => 'vuvor.buyBonus', address: (casino) => casino.openBuyBonusSectionVuvorSub() },
};

/**
 * The casino of an outside partner, which knows who is signed in here. It ends behind another page, where it could
 * be heard and could go on playing for money.
 */
@Component({
  selector: 'wz-external-link-frame-page',
  imports: [
    FrameSpinnerComponent,
    IframeComponent,
    IonContent,
    LoadStateComponent,
    NavTopComponent,
    TranslatePipe,
  ],
  template: `
    @if (viewType.isViewTypeMobile()) {
      <wz-nav-top showBack hideSearch />
    }
    <!-- The site scrolls by itself. -->
    <ion-content [scrollY]="false">
      <wz-load-state [reply]="address">
        <ng-template #loading><wz-frame-spinner /></ng-template>
        @if (address.hasValue()) {
          <wz-iframe
            hideCloseButton
            allow="autoplay; fullscreen"
            [url]="address.value()"
            [title]="page()?.title() ?? '' | translate"
          />
        }
      </wz-load-state>
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalLinkFramePage {
  readonly link = input.required<string>();
  /** Of the path or of the query: what the partner is to open. */
  readonly action = input<string>();

  private readonly authState = inject(AuthStateService);
  private readonly casino = inject(CasinoService);
  private readonly translate = inject(TranslateService);
  protected readonly viewType = inject(ViewTypeService);
  private readonly isShown = drawnWhileShown();

  /**
   * Undefined for a link without an entry; the parameters below and the effect in the constructor
   * both depend on this.
   */
  protected readonly page = computed(() => PAGES[this.link()]);
  protected readonly address = keptResource({
    params: () => {
      const [page, action] = [this.page(), this.action()];
      // The address also holds the language and the session, and is made anew with them.
      const [language, isSignedIn] = [this.translate.currentLang(), this.authState.isAuthenticated()];
      // Undefined parameters mean that there is nothing to load, which is so for an unknown link
      // and while the page is not shown. The language and the sign-in are not used by the stream;
      // they stand here only so that a change in them counts as new parameters.
      return page && this.isShown() ? { page, action, language, isSignedIn } : undefined;
    },
    stream: ({ page, action }) =>
      from(page.address(this.casino, action)).pipe(
        map((address) => {
          // Thrown inside map, this becomes an error of the stream, so the load state gets a
          // failed reply and the frame is not given null as its address.
          if (address === null) throw new Error('There is no such page, or the player is not known yet');
          return address;
        }),
      ),
  });

  constructor() {
    // Taken here and not inside the effect, whose function runs later, outside the injection
    // context that inject() needs.
    const nav = inject(NavController);
    effect(() => {
      // Home takes the place of the unknown address in the history, so the way back does not lead
      // to it again and from there straight home.
      if (!this.page()) void nav.navigateRoot(RoutePath.HOME, { replaceUrl: true });
    });
  }
}
