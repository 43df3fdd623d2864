import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { UtilsService } from '../../core/device/utils.service';
import { PlatformApi } from '../../core/http/platform-api';
import { loadScript, loadStyleSheet } from '../../core/outside/load-script';
import { CameraOffer } from './camera-offer';
import { SnapOddsResultHandler } from './snap-odds-result-handler';
import { outside } from './snap-odds-sdk';

/** The script leaves what else starts this much time. */
const UNTIL_SCRIPT = 500;

/** Recognises a match on a television by the partner's camera view. */
@Injectable({ providedIn: 'root' })
export class SnapOddsService {
  private readonly api = inject(PlatformApi);
  private readonly offer = inject(CameraOffer);
  private readonly results = inject(SnapOddsResultHandler);
  private readonly translate = inject(TranslateService);
  private readonly utils = inject(UtilsService);

  /** Once, at the start. */
  initialize(): void {
    setTimeout(() => void this.loadSdk(), UNTIL_SCRIPT);
  }

  /** Puts the camera into a container, until the visit ends. */
  async renderCamera(container: HTMLElement, visit: AbortSignal): Promise<void> {
    if (!(await this.loadSdk()) || !outside.SnapoddsSdk) throw new Error('The camera view has not come');
    await this.requestPermission();
    if (visit.aborted) return;
    visit.addEventListener('abort', () => {
      container.replaceChildren();
    });
    outside.SnapoddsSdk.operatorsBuilder()
      .setLanguage(this.translate.getCurrentLang() ?? '')
      .setAutoSnap(true)
      .setVibrate(true)
      .setAccessTokenProvider(() => this.getToken())
      .setSnapBackHidden(true)
      .onResults((result) => {
        if (!visit.aborted) void this.results.handleSuccessfulResult(result, visit);
      })
      .onClose(() => undefined)
      .appendTo(container);
  }

  /** A browser asks by itself. Whatever the user answers the phone app, the partner's view deals with it. */
  async requestPermission(): Promise<boolean> {
    if (!this.utils.isApplication()) return true;
    const { Camera } = await import('@capacitor/camera');
    const { camera } = await Camera.checkPermissions();
    if (camera === 'granted') return true;
    return Camera.requestPermissions({ permissions: ['camera'] }).then(
      () => true,
      () => false,
    );
  }

  /** Only the partner reads the answer. */
  getToken(): Promise<unknown> {
    return firstValueFrom(this.api.find('/snapOdds/requestToken.json'));
  }

  private async loadSdk(): Promise<boolean> {
    const { 'snap_odds.scriptUrl': script, 'snap_odds.stylesheetUrl': styles } = AppConfig.icParams;
    if (!script || !styles) return false;
    void loadStyleSheet(styles);
    const hasCome = await loadScript(script);
    if (hasCome) this.offer.isReady.set(true);
    return hasCome;
  }
}
