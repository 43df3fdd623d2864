import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, fromEvent, map, merge, Observable, switchMap, take, throwError } from 'rxjs';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { DomainService } from '../../core/http/domain.service';
import { PlatformApi } from '../../core/http/platform-api';
import { UserService } from '../../core/session/user.service';
import {
  getDisplayTextLang,
  PlayerSettings,
  playerScript,
  SCRIPT_ID,
  serialize,
  StatsPerformAccess,
  StatsPerformStream,
} from './player-script';

const CONTAINER_ID = 'statsPerformStreamContainer';

/** A page of the web site, not of the client: the provider lets its player run on known sites only. */
const PAGE = 'assets/external/stats-perform-native';

/** Opens streams with statistics, which the provider's own player shows. */
@Injectable({ providedIn: 'root' })
export class StatsPerformStreamService {
  private readonly api = inject(PlatformApi);
  private readonly domain = inject(DomainService);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);

  /** Access for this one time. */
  getStatsPerformStreamData(fixtureId: string): Observable<{ data?: StatsPerformAccess | null } | null> {
    const referer = this.domain.getZorb2Address() || this.domain.getLocalAddress();
    return this.api.find('/stream/statsPerform/getAccessToken.json', { fixtureId, referer });
  }

  /** Puts the player into its container. Answers once its script has run, and fails when that can't be had. */
  loadStatsPerformScript(stream: StatsPerformStream): Observable<void> {
    return this.settings(stream).pipe(
      switchMap((settings) => {
        const container = document.getElementById(CONTAINER_ID);
        if (!container) return EMPTY;
        const address = ParameterHelper.getIcParameterValue('statsPerform.scriptUrl');
        const script = playerScript(address, settings);
        if (!script) return throwError(() => new Error('The player has no web address'));
        const outcome = merge(
          fromEvent(script, 'load').pipe(map(() => undefined)),
          fromEvent(script, 'error').pipe(
            map(() => {
              throw new Error('The player has not come');
            }),
          ),
        );
        container.replaceChildren(script);
        return outcome.pipe(take(1));
      }),
    );
  }

  /** Where the phone app finds the player, under the address of the mobile site. */
  getStatsPerformUrlForNative(stream: StatsPerformStream): Observable<string> {
    return this.settings(stream).pipe(map((settings) => `${PAGE}?${serialize(settings)}`));
  }

  closeStatsPerformStream(): void {
    document.getElementById(SCRIPT_ID)?.remove();
    document.getElementById(CONTAINER_ID)?.replaceChildren();
  }

  /** In the order of the page's query. */
  private settings(stream: StatsPerformStream): Observable<PlayerSettings> {
    const parameter = (name: string) => String(ParameterHelper.getIcParameterValue(name) ?? null);
    return this.users.getUserAccountInfo().pipe(
      map(({ userUuid }) => ({
        userUuid,
        enabledLmt: parameter('statsPerform.enabledLmt'),
        enabledStats: parameter('statsPerform.enabledStats'),
        scriptUrl: parameter('statsPerform.scriptUrl'),
        lang: getDisplayTextLang(this.translate.getCurrentLang() ?? ''),
        assetId: stream.assetId,
        fixtureId: stream.fixtureId,
        oauthAccessToken: stream.oauthAccessToken,
        outletKey: stream.outletKey,
        highlightsSupported: String(stream.highlightsSupported ?? false),
      })),
    );
  }
}
