import { Location, NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
  signal,
  Type,
  untracked,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForward from 'icons/chevron-forward-outline.svg';
import podiumOutline from 'icons/podium-outline.svg';
import pricetagOutline from 'icons/pricetag-outline.svg';
import radioOutline from 'icons/radio-outline.svg';
import timeOutline from 'icons/time-outline.svg';
import trophyOutline from 'icons/trophy-outline.svg';
import { LoginService } from '../../../account/login.service';
import { loadCasinoService } from '../../../casino/load-casino-service';
import { JackpotSliderComponent } from '../../../casino/jackpots/jackpot-slider.component';
import { showsScheduledJackpot } from '../../../casino/jackpots/shows-jackpots';
import { AppConfig } from '../../../core/config/app-config';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { UtilsService } from '../../../core/device/utils.service';
import { keptFromAddress } from '../../../core/navigation/kept-from-address';
import { RoutePath } from '../../../core/navigation/route-path';
import { RouteTable } from '../../../core/navigation/route-table.service';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { firstIdleMoment } from '../../../core/start-up-steps';
import { TranslationsService } from '../../../core/texts/translations.service';
import { IconComponent } from '../../../core/ui/icon.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';
import { LiveFilterService } from '../../../live/filters/live-filter.service';
import { BonusTopContainerComponent } from '../../../offer/containers/bonus-top-container.component';
import { LastMinuteContainerComponent } from '../../../offer/containers/last-minute-container.component';
import { TopContainerComponent } from '../../../offer/containers/top-container.component';
import { SportFilterComponent } from '../../../offer/filters/sport-filter.component';
import { LoadingRowsComponent } from '../../../offer/rows/loading-rows.component';
import type { ActivationLink } from '../../../registration/account-activation.service';
import { TicketSuggestionsComponent } from '../../../ticket/suggestions/ticket-suggestions.component';
import { HomeBannerComponent } from './home-banner.component';
import { AppDownloadComponent } from './hints/app-download.component';
import { IosAddToHomeBannerComponent } from './hints/ios-add-to-home-banner.component';
import { FinishRegistrationBannerComponent } from './hints/finish-registration-banner.component';
import { SiteInfoComponent } from './hints/site-info.component';
import { SectionHeadingComponent } from './section-heading.component';

/** The start page, an overview of the whole offer. */
@Component({
  selector: 'app-home',
  imports: [
    AppDownloadComponent,
    BasePage,
    FinishRegistrationBannerComponent,
    HomeBannerComponent,
    BonusTopContainerComponent,
    IconComponent,
    IonFooter,
    IosAddToHomeBannerComponent,
    JackpotSliderComponent,
    LastMinuteContainerComponent,
    LoadingRowsComponent,
    NgComponentOutlet,
    NgTemplateOutlet,
    RouterLink,
    SectionHeadingComponent,
    SiteInfoComponent,
    SportFilterComponent,
    TicketSuggestionsComponent,
    TopContainerComponent,
    TranslatePipe,
  ],
  templateUrl: './home.page.html',
  styleUrls: ['./home.page.css', '../../../core/ui/list-row.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomePage {
  /** Why the page was opened, as its route says. */
  readonly origin = input<string>();
  /** "true" in an address that is meant to open the page about deposits. */
  readonly wayOfPayIn = input<string>();
  /** "true" in an address that is meant for the partner's casino, where `action` says what to do. */
  readonly casinoRedirect = input<string>();
  readonly action = input<string>();
  /** "true" in an address that is meant for a virtual game. */
  readonly virtualRedirect = input<string>();
  readonly gameId = input<string>();
  readonly provider = input<string>();

  protected readonly browser = inject(InAppBrowserService);
  private readonly injector = inject(Injector);
  private readonly location = inject(Location);
  private readonly loginService = inject(LoginService);
  private readonly router = inject(Router);
  private readonly utils = inject(UtilsService);
  protected readonly authState = inject(AuthStateService);
  protected readonly routes = inject(RouteTable);
  protected readonly viewType = inject(ViewTypeService);
  protected readonly config = AppConfig;
  protected readonly icons = {
    bonus: pricetagOutline,
    contest: trophyOutline,
    forward: chevronForward,
    live: radioOutline,
    time: timeOutline,
    top: podiumOutline,
  };
  protected readonly path = RoutePath;
  private readonly prizeGame = toSignal(inject(TranslationsService).getPrizeGameObservable());
  protected readonly contestTitle = computed(() =>
    AppConfig.icParams.contestTitle === 't' ? (this.prizeGame() ?? '') : 'title.prize_contest',
  );

  protected readonly mayNeedProof = computed(
    () => this.authState.isAuthenticated() && !!ParameterHelper.getParameterValue('ZORB_ENABLE_INCODE'),
  );
  protected readonly showJackpot = computed(showsScheduledJackpot);

  /** What stands below the first screen asks for its matches after that screen has had its time. */
  protected readonly isFirstScreenDone = signal(false);
  /** Live matches come over the socket, which starts only then too; so does what shows them. */
  protected readonly liveContainer = signal<Type<unknown> | null>(null);
  protected readonly showAddToHomeScreenBanner = signal(this.isIosMobileWeb());
  /** What is asked for again whenever the user comes back. */
  private readonly reloaded = viewChildren<{ initComponent(): void }>('reloaded');
  private hasEntered = false;

  constructor() {
    inject(LiveFilterService).resetAllFilters();
    void this.showLiveContainer();
    // What the links say by which accounts are activated.
    const { id, em, rurl } = keptFromAddress();
    effect(() => {
      const origin = this.origin();
      if (id && em && origin?.startsWith('ACCOUNT_ACTIVATION'))
        void this.activateAccount({ id, em, rurl }, origin === 'ACCOUNT_ACTIVATION_WITH_CODE');
    });
    effect(() => {
      if (this.origin() !== 'HOME' || !this.utils.isPlatformBrowser()) return;
      if (this.wayOfPayIn() === 'true') untracked(() => void this.openWayOfPayIn());
      else if (this.casinoRedirect() === 'true') untracked(() => void this.redirectToCasino(this.action()));
      else if (this.virtualRedirect() === 'true') untracked(() => void this.redirectToVirtualGame());
    });
    inject(Platform)
      .resume.pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.reloadOfferComponents();
      });
  }

  /** The first time, the sections have just asked by themselves. */
  protected ionViewWillEnter(): void {
    if (this.hasEntered) this.reloadOfferComponents();
    this.hasEntered = true;
    if (this.leadsToLogin()) void this.loginService.openLoginModal();
  }

  /**
   * The page at the login's address stays alive, and is met again: each time that somebody has to sign in, but also on
   * the way back, and when the window has changed its width. The address is another once the dialog is open.
   */
  private leadsToLogin(): boolean {
    const navigation = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    // Whoever has to sign in comes in the place of the phone's login.
    const isWayBack = !!navigation?.previousNavigation && !navigation.extras.replaceUrl;
    return (
      this.location.path().split('?')[0] === RoutePath.LOGIN_DESK &&
      !isWayBack &&
      this.viewType.isViewTypeDesktop() &&
      !this.authState.isAuthenticated()
    );
  }

  private async activateAccount(link: ActivationLink, withCode: boolean): Promise<void> {
    const { AccountActivation } = await import('../../../registration/account-activation.service');
    const activation = this.injector.get(AccountActivation);
    await (withCode ? activation.activateAccountWithCode(link) : activation.activateAccount(link));
  }

  private async openWayOfPayIn(): Promise<void> {
    await this.forget();
    const page = AppConfig.icParams['externalLinks.depositPaymentType'];
    if (page) this.browser.openOperatorPage(page, 'menu.deposit_payment_methods');
  }

  private async redirectToCasino(action: string | undefined): Promise<void> {
    const casino = await loadCasinoService(this.injector);
    await this.forget();
    await casino.redirectToVuvorCasino(action);
  }

  private async redirectToVirtualGame(): Promise<void> {
    const [provider, gameId] = [this.provider()?.toLowerCase(), this.gameId()];
    await this.forget();
    if (provider && gameId) await this.router.navigate([RoutePath.VIRTUAL_GAME, provider, gameId]);
  }

  /** An address is to open one page, once: not again after a reload, or when the user comes back. */
  private async forget(): Promise<void> {
    const redirects = { wayOfPayIn: null, casinoRedirect: null, action: null, virtualRedirect: null };
    await this.router.navigate([RoutePath.HOME], {
      queryParams: { ...redirects, gameId: null, provider: null },
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
  }

  /** Chrome on an iPhone can't put a page on the home screen the way that the hint describes. */
  private isIosMobileWeb(): boolean {
    const isChrome = /CriOS|Chrome/.test(navigator.userAgent);
    return (
      this.utils.isPlatformIos() && this.utils.isPlatformMobilebrowser() && !this.utils.isPWA() && !isChrome
    );
  }

  private async showLiveContainer(): Promise<void> {
    await firstIdleMoment();
    this.isFirstScreenDone.set(true);
    const { LiveContainerComponent } = await import('../../../live/live-container.component');
    this.liveContainer.set(LiveContainerComponent);
  }

  private reloadOfferComponents(): void {
    for (const section of this.reloaded()) section.initComponent();
  }
}
