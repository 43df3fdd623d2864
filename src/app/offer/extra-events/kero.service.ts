import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { delay, first } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { ProviderService } from '../../core/config/provider.service';
import { loadScript } from '../../core/outside/load-script';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { KeroEvents } from './kero-events';
import { keroConfig, readEvents, withoutGaps } from './kero-messages';
import { KeroMatch } from './kero-records';

/** The partner's scripts leave the first screen this much time after the providers are known. */
const UNTIL_SCRIPTS = 2000;

/** Brings the widget of the partner with extra events, and its banner, which reports what it has. */
@Injectable({ providedIn: 'root' })
export class KeroService {
  private readonly authState = inject(AuthStateService);
  private readonly events = inject(KeroEvents);
  private readonly providers = inject(ProviderService);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);

  /** Once, at the start. A partner that is switched on later has reported its events by then. */
  initialize(): void {
    this.providers
      .isProviderDataReady()
      .pipe(first(Boolean), delay(UNTIL_SCRIPTS))
      .subscribe(() => {
        void this.loadWidget();
        this.addBanner();
      });
  }

  /** Puts the widget into a container of a page: for one match, or for all. False when it can't be had. */
  async render(container: HTMLElement, match?: KeroMatch): Promise<boolean> {
    const [hasScript, user] = await Promise.all([this.loadWidget(), this.users.getIUserInfo()]);
    const token = this.authState.getToken();
    // The page may have been left meanwhile: the widget would start to work for nobody.
    if (!hasScript || !user || token === null || !container.isConnected) return false;
    const widget = document.createElement('app-kero');
    widget.style.height = '100%';
    container.replaceChildren(widget);
    const initconfig = keroConfig(
      {
        ...this.commonConfig(),
        token,
        user: user.uuid,
        currency: String(ParameterHelper.getParameterValue('B_VALUTA') ?? ''),
      },
      match,
    );
    Object.assign(widget, { initconfig });
    return true;
  }

  private loadWidget(): Promise<boolean> {
    return loadScript(AppConfig.icParams['kero.scriptUrl']);
  }

  private addBanner(): void {
    const address = AppConfig.icParams['kero.bannerScriptUrl'];
    if (!address) return;
    const banner = document.createElement('kero-banner');
    document.body.append(banner);
    const sports = [...this.events.keroSportMap().values()];
    Object.assign(banner, { config: withoutGaps({ ...this.commonConfig(), sports }) });
    banner.addEventListener('pregameEvents', (event) => {
      const events = readEvents((event as CustomEvent).detail);
      if (events) this.events.updatePrematchEvents(events);
    });
    banner.addEventListener('liveEvents', (event) => {
      const events = readEvents((event as CustomEvent).detail);
      if (events) this.events.updateLiveEvents(events);
    });
    void loadScript(address);
  }

  private commonConfig() {
    return {
      partner_name: AppConfig.icParams['kero.partnerName'],
      lang: this.translate.getCurrentLang() ?? undefined,
    };
  }
}
