import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { AppConfig } from '../core/config/app-config';
import { UtilsService } from '../core/device/utils.service';
import { PlatformApi } from '../core/http/platform-api';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserService } from '../core/session/user.service';
import { texts } from '../core/texts/texts';
import { ViewTypeService } from '../core/view/view-type.service';
import type { CasinoGame } from './casino-game';
import { contained, query } from './launch/address-parts';
import type { CasinoGameCatalogue, CasinoSliderImages } from './older-records';

/** Milliseconds to wait for the platform. */
const LONGEST_ANSWER = 15_000;

const LANGUAGES: Partial<Record<string, string>> = { sr_ME: 'sr', ba: 'sr' };

/** The casino of an outside partner, which is a site of its own, and what the older casino page shows. */
@Injectable({ providedIn: 'root' })
export class CasinoService {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);
  private readonly browser = inject(InAppBrowserService);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  private readonly utils = inject(UtilsService);
  private readonly viewType = inject(ViewTypeService);

  /** Of its slots, as a visitor sees them. Null when the operator has no such partner; so are the others. */
  getVuvorUrl(redirectParams?: string | null): string | null {
    return this.siteAddress(AppConfig.icParams.VUVOR_URL, { redirectParams });
  }

  getVuvorLiveUrl(): string | null {
    return this.siteAddress(AppConfig.icParams.casinoLiveUrl);
  }

  getBuyBonusSectionUrl(): string | null {
    return this.getVuvorUrl();
  }

  /** The same for whoever is signed in. */
  openVuvorCasinoSub(redirectParams?: string | null): Promise<string | null> {
    return this.withSession(this.getVuvorUrl(redirectParams));
  }

  openLiveVuvorCasinoSub(): Promise<string | null> {
    return this.withSession(this.getVuvorLiveUrl());
  }

  async openBuyBonusSectionVuvorSub(): Promise<string | null> {
    const address = await this.withSession(this.getBuyBonusSectionUrl());
    const { vuvorBuyBonusUrlMob: tab } = AppConfig.icParams;
    return address && tab ? address + query({ tab }, '&') : address;
  }

  async openVuvorCasino(redirectParams?: string | null): Promise<void> {
    this.browser.openExternalLinkInDefaultBrowser(await this.openVuvorCasinoSub(redirectParams));
  }

  async openLiveVuvorCasino(): Promise<void> {
    this.browser.openExternalLinkInDefaultBrowser(await this.openLiveVuvorCasinoSub());
  }

  async openBuyBonusSectionVuvor(): Promise<void> {
    this.browser.openExternalLinkInDefaultBrowser(await this.openBuyBonusSectionVuvorSub());
  }

  /** Leaves the client for the partner's site. The phone app stays. */
  async redirectToVuvorCasino(action?: string | null): Promise<void> {
    if (!this.utils.isPlatformBrowser()) return;
    const address = this.siteAddress(AppConfig.icParams.VUVOR_URL, { action }, 'desktop');
    this.browser.openExternalLinkInCurrentTab(await this.withSession(address));
  }

  getGames(): Observable<CasinoGameCatalogue | null> {
    return this.api.find('/casino2/getGames.json', { deviceType: 'mobile' });
  }

  getCasinoSliderImages(): Observable<CasinoSliderImages | null> {
    return this.api.find('/casinoImages.json', { mobile: true });
  }

  /** Starts a game of the older casino page in the place of the client, or tells the user why not. */
  async loginAndStartProvider(demo: boolean, provider: string, game: CasinoGame): Promise<void> {
    if (!demo && !this.authState.isAuthenticated()) {
      await this.showAlert('must_login');
      return;
    }
    try {
      const { OlderLauncher } = await import('./launch/older-launcher');
      const address = await this.injector.get(OlderLauncher).addressOf(demo, provider, game);
      if (!address) throw new Error('The installation knows no address for the game');
      this.browser.openExternalLinkInCurrentTab(address);
    } catch {
      await this.showAlert('casino.not_started');
    }
  }

  private async showAlert(message: string): Promise<void> {
    await this.overlays.alert({ message: this.text(message), buttons: [{ text: 'Ok', role: 'cancel' }] });
  }

  /** `told` comes from addresses that anybody can write: it must not add parts, such as somebody's session. */
  private siteAddress(
    site: string | undefined,
    told: Record<string, string | null | undefined> = {},
    desktop = 'desk',
  ): string | null {
    if (!site) return null;
    const language = this.translate.getCurrentLang() ?? '';
    const isApp = !this.utils.isPlatformBrowser() && !this.utils.isPWA();
    const parts = Object.entries(told).map(([name, text]) => [name, text ? contained(text) : undefined]);
    return (
      site +
      query({
        deviceType: this.viewType.isViewTypeDesktop() ? desktop : 'mobile',
        v: '2',
        locale: LANGUAGES[language] ?? language,
        app: isApp ? 'true' : undefined,
        ...(Object.fromEntries(parts) as Record<string, string | undefined>),
      })
    );
  }

  /** A player who isn't known yet would be a visitor there, so they stay here. */
  private async withSession(address: string | null): Promise<string | null> {
    const sessionId = this.authState.getToken();
    if (!address || !sessionId) return address;
    const user = await this.users.findIUserInfo(LONGEST_ANSWER);
    return user && address + query({ sessionId, userUuid: user.uuid }, '&');
  }
}
