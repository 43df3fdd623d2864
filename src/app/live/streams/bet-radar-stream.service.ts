import { HttpBackend, HttpClient, HttpHandler } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, map, Observable, switchMap } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { DomainService } from '../../core/http/domain.service';
import { PlatformApi, Values } from '../../core/http/platform-api';
import type { ZorbResponse } from '../../core/http/zorb-response';
import type { LiveMatchHeader } from '../store/live-records';
import { getEnabledStreamSources, getStreamByPriority, StreamSource } from './stream-priority';

/** Empty when the source has no stream of the match, or not any more. */
type Address = string | null | undefined;

type Id = string | number;

interface BetRadarReply {
  stream?: { m3u8Uri?: string } | null;
  url?: string;
}

interface StatsPerformReply {
  launchInfo?: { streamLauncher?: { launcherURL?: string }[] };
}

/** Says whether a running match can be watched, and by whom, and finds the address of its stream. */
@Injectable({ providedIn: 'root' })
export class BetRadarStreamService {
  private readonly api = inject(PlatformApi);
  private readonly domain = inject(DomainService);
  /** Sends neither session nor version: for partners, and for what the platform tells anybody. */
  private readonly plainHttp = new HttpClient(inject<HttpHandler>(HttpBackend));

  /** How each source opens the stream of a match; null when the match lacks the id that it goes by. */
  private readonly sources: Record<StreamSource, (match: LiveMatchHeader) => Observable<Address> | null> = {
    BRS: ({ brMatchId }) => (brMatchId ? this.openBetRadarMatchStream(brMatchId) : null),
    BRSV2: ({ brMatchId }) => (brMatchId ? this.openBetRadarMatchStream(brMatchId) : null),
    IMG: ({ imgStreamId }) => (imgStreamId ? this.openImgMatchStream(imgStreamId) : null),
    SIS: ({ sisCompetitionId, externalId }) => {
      if (sisCompetitionId) return this.openSISMatchStreamByCompetition(sisCompetitionId);
      return externalId ? this.openSISMatchStream(externalId) : null;
    },
    FC: ({ feedConstructId }) =>
      feedConstructId ? this.openFeedConstructMatchStream(feedConstructId) : null,
    SP: ({ statsPerformId }) => (statsPerformId ? this.openStatsPerformStream(statsPerformId) : null),
  };

  private hasRefused = false;

  /** Whether a stream of the match can be offered. */
  streamEnabled(match: LiveMatchHeader): boolean {
    const { enableMatchStream, streamPriority } = AppConfig.icParams;
    if (!match.streamSource || enableMatchStream !== 'true') return false;
    // That source carries no more than the play itself.
    return !getEnabledStreamSources(match, streamPriority).has('SIS') || match.liveStatus === 'RUNNING';
  }

  /** Whether the signed-in user may watch streams, which the platform decides. */
  async isUserAllowed(): Promise<boolean> {
    const reply = await firstValueFrom(this.api.find<ZorbResponse>('/profile/isLiveStreamAllowed.json'));
    this.hasRefused = reply?.zorbResponseStatus !== 'OK';
    return !this.hasRefused;
  }

  /** Whether the platform has said no when it was last asked. */
  wasUserRefused(): boolean {
    return this.hasRefused;
  }

  /** Fills the least stake into the text for those who may not watch. */
  replaceStreamNotAllowedMessage(text: string): string {
    const amount = ['BET_MINIMALNA_UPLATA', 'B_VALUTA'].map((name) =>
      ParameterHelper.getParameterValue(name),
    );
    return text.replace('$$N', () => amount.join('  '));
  }

  /** The address of the match's stream at the source that the operator prefers; null without such a source. */
  openMatchStream(match: LiveMatchHeader): Observable<Address> | null {
    const source = getStreamByPriority(getEnabledStreamSources(match, AppConfig.icParams.streamPriority));
    return source && source in this.sources ? this.sources[source as StreamSource](match) : null;
  }

  private openBetRadarMatchStream(brMatchId: number): Observable<Address> {
    return this.ask<BetRadarReply>('/stream/m3u8.json', { matchId: brMatchId }).pipe(
      map(({ stream, url }) => (stream ? stream.m3u8Uri : url)),
    );
  }

  private openSISMatchStreamByCompetition(sisCompetitionId: Id): Observable<Address> {
    const values = { competitionId: sisCompetitionId, mobile: true };
    return this.ask<{ hlsUrl?: string }>('/sis/v2/stream.json', values).pipe(map(({ hlsUrl }) => hlsUrl));
  }

  /** Any match of the sport that the id names after its mark. */
  private openSISMatchStream(externalId: string): Observable<Address> {
    const values = { sportCode: externalId.slice(4, 6), mobile: true };
    return this.ask<{ hlsUrl?: string }>('/sis/stream.json', values).pipe(map(({ hlsUrl }) => hlsUrl));
  }

  private openFeedConstructMatchStream(feedConstructId: Id): Observable<Address> {
    return this.api
      .get<{ data?: { url?: string } | null }>('/stream/feedConstruct/getStreamDetails.json', {
        feedConstructId,
      })
      .pipe(map(({ data }) => data?.url));
  }

  private openImgMatchStream(imgStreamId: Id): Observable<Address> {
    const { imgStreamBaseUrl = '', imgStreamOperatorId = '' } = AppConfig.icParams;
    return this.ask<Record<'imgHashedToken' | 'tmstmp', Id>>('/img/stream/token.json').pipe(
      switchMap(({ imgHashedToken, tmstmp }) => {
        const access = `operatorId=${imgStreamOperatorId}&auth=${imgHashedToken}&timestamp=${tmstmp}`;
        const address = `${imgStreamBaseUrl}/${imgStreamId}/stream?${access}&thumbnail=true`;
        return this.plainHttp.get<{ hlsUrl?: string }>(address);
      }),
      map(({ hlsUrl }) => hlsUrl),
    );
  }

  private openStatsPerformStream(statsPerformId: Id): Observable<Address> {
    const referer = this.domain.getZorb2Address() || this.domain.getLocalAddress();
    const path = '/stream/statsPerform/getAccessToken.json';
    const fields = '_fld=sl,aLng,sTok,mFmt,fst,fet,sst,set,pa,lTyp&_fmt=json';
    return this.ask<{ data: Record<'outletKey' | 'assetId' | 'oauthAccessToken', string> }>(path, {
      fixtureId: statsPerformId,
      referer,
    }).pipe(
      switchMap(({ data }) => {
        const launcher = `${AppConfig.icParams.statsPerformApiUrl ?? ''}/livestreamlaunch`;
        return this.plainHttp.get<StatsPerformReply>(
          `${launcher}/${data.outletKey}/${data.assetId}?${fields}`,
          { headers: { Authorization: `Bearer ${data.oauthAccessToken}` } },
        );
      }),
      map(({ launchInfo }) => launchInfo?.streamLauncher?.[0]?.launcherURL),
    );
  }

  private ask<Reply>(path: string, values?: Values): Observable<Reply> {
    return this.plainHttp.get<Reply>(this.api.address(path, values));
  }
}
