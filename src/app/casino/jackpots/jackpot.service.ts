import { inject, Injectable, signal } from '@angular/core';
import { map, Observable, Subject, Subscription, tap } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { CacheRegistrationService } from '../../core/http/cache-registration.service';
import { MessageFrame, MessageUtilService } from '../../core/http/message-util.service';
import { PlatformApi } from '../../core/http/platform-api';
import { untilAnswered } from '../../core/http/until-answered';
import { PlatformTime } from '../../core/platform-time';
import { UserService } from '../../core/session/user.service';
import { JackpotAnnouncer } from './jackpot-announcer.service';
import {
  BRONZE,
  GOLD,
  idsOf,
  isOldWin,
  JackpotCasinoEvent,
  JackpotCasinoMap,
  JackpotConfig,
  JackpotConfigInfo,
  JackpotData,
  JackpotEntry,
  JackpotKey,
  JackpotStatus,
  JackpotType,
  JackpotWin,
  JackpotWinners,
  readStatus,
  SentJackpotStatus,
  SILVER,
  withStatus,
} from './jackpot-status';

type ConfigInfos = Partial<Record<string, JackpotConfigInfo>>;

const SCHEDULED_PARAMETER = 'JACKPOT_SCHEDULED_CONFIG';

/** Milliseconds that the last list of winners answers for. */
const WINNERS_FRESH = 15_000;

/** The parameters that name the casino jackpots, in the order in which these are shown. */
const CASINO: readonly [key: JackpotKey, parameter: string][] = [
  [BRONZE, 'M_JACKPOT_BRONZE_CONFIG'],
  [GOLD, 'M_JACKPOT_GOLD_CONFIG'],
  [SILVER, 'M_JACKPOT_SILVER_CONFIG'],
];

/**
 * The platform's own jackpots: three of the casino and a scheduled one. They are loaded at every connection
 * of the web socket, whose frames keep them current.
 */
@Injectable({ providedIn: 'root' })
export class JackpotService {
  /** Counting and won jackpots, by configuration id and status. */
  jackpotStatusMap: ReadonlyMap<string, JackpotStatus> = new Map();
  /** Until then, screens keep room for the jackpots that may come. */
  readonly isKnown = signal(false);

  private readonly api = inject(PlatformApi);
  private readonly announcer = inject(JackpotAnnouncer);
  private readonly cache = inject(CacheRegistrationService);
  private readonly time = inject(PlatformTime);
  private readonly messages = inject(MessageUtilService);
  private readonly users = inject(UserService);

  private readonly isEgtJackpotEnabled = AppConfig.icParams.enableEgtJackpot === 'true';

  private readonly updated = new Subject<JackpotStatus>();
  private readonly listChanged = new Subject<true>();
  private readonly casinoChanged = new Subject<JackpotCasinoEvent>();
  private readonly won = new Subject<JackpotWin>();

  private casino: JackpotCasinoMap = new Map();
  private casinoConfig: ReadonlyMap<JackpotKey, number> = new Map();
  /** When each casino jackpot was last won, for those that were. */
  private lastWins = new Map<number, number>();
  private configs: readonly JackpotConfig[] = [];
  /** They come by themselves, and screens that show them follow. */
  private readonly configInfos = signal<ConfigInfos>({});
  private loading?: Subscription;

  /** Loads everything anew, and answers with the jackpots whose frames the new connection is to bring. */
  loadForConnection(): Observable<(number | 'EGT')[]> {
    this.loadJackpotData();
    return this.getJackpotConfigIds().pipe(
      map((configs) => {
        this.saveJackpotConfigs(configs);
        const ids = idsOf(configs);
        if (ids.length > 0) this.loadConfigInfos(ids);
        return [...ids, ...(this.isEgtJackpotEnabled ? (['EGT'] as const) : [])];
      }),
    );
  }

  /** An operator without jackpots may answer with nothing. */
  getJackpotConfigIds(): Observable<JackpotConfig[]> {
    return this.api
      .find<JackpotConfig[]>('/jackpot/getJackpotIds.json')
      .pipe(map((configs) => configs ?? []));
  }

  getJackpotConfigsInfo(configIds: readonly number[]): Observable<ConfigInfos> {
    return this.api.get('/jackpot/getJackpotConfigInfo.json', { configIds });
  }

  /** Who has won the jackpots in the last days. */
  getJackpotWinners(): Observable<JackpotWinners> {
    const path = '/jackpot/getJackpotWinners.json';
    const days = AppConfig.icParams['jackpot.winnersDays'] || null;
    this.cache.addToCache(this.api.address(path), WINNERS_FRESH);
    return this.api.find<JackpotWinners>(path, { days }).pipe(map((winners) => winners ?? {}));
  }

  saveJackpotConfigs(configs: readonly JackpotConfig[]): void {
    this.configs = configs;
  }

  getJackpotConfigs(): readonly JackpotConfig[] {
    return this.configs;
  }

  saveJackpotConfigsInfo(infos: ConfigInfos): void {
    this.configInfos.set(infos);
  }

  getJackpotConfigInfoValue(configId: number): JackpotConfigInfo | undefined {
    return this.configInfos()[configId];
  }

  /** Every status that arrives. */
  getJackpotUpdateObservable(): Observable<JackpotStatus> {
    return this.updated.asObservable();
  }

  /** Emits when `jackpotStatusMap` has got or lost an entry. */
  getJackpotListObservable(): Observable<true> {
    return this.listChanged.asObservable();
  }

  /** The casino jackpots after every change of one. */
  getJackpotObservable(): Observable<JackpotCasinoEvent> {
    return this.casinoChanged.asObservable();
  }

  /** Every new win of a casino jackpot. */
  getWiningJackpotSubject(): Observable<JackpotWin> {
    return this.won.asObservable();
  }

  getJackpotCasinoMap(): JackpotCasinoMap {
    return this.casino;
  }

  getJackpotCasinoConfig(): ReadonlyMap<JackpotKey, number> {
    return this.casinoConfig;
  }

  /** Loads everything anew. What is held stays in view until the answer takes its place. */
  loadJackpotData(): void {
    this.loading?.unsubscribe();
    const settle = (): void => {
      this.isKnown.set(true); // As far as it goes.
    };
    this.loading = this.api
      .find<JackpotData>('/jackpot/getJackpotData.json')
      .pipe(tap({ error: settle }), untilAnswered())
      .subscribe({
        next: (data) => {
          this.takeData(data ?? {});
          settle();
        },
        error: () => undefined, // The next connection asks again.
      });
  }

  /** Takes one "JACKPOT" frame. */
  updateJackpot(frame: MessageFrame): void {
    const message = this.messages.decodeFrame(frame) as { data?: SentJackpotStatus } | null;
    if (!message?.data) return;
    const sent = readStatus(message.data);
    const status = { ...sent, type: typeOf(sent.jackpotConfigId) };
    this.changeStatusMap(withStatus(this.jackpotStatusMap, status));
    this.updateCasino(status);
    void this.announceWin(status);
    this.updated.next(status);
    this.changeStatusMap(
      new Map([...this.jackpotStatusMap].filter(([, held]) => !isOldWin(held, this.time.now()))),
    );
  }

  private loadConfigInfos(ids: readonly number[]): void {
    this.getJackpotConfigsInfo(ids).subscribe({
      next: (infos) => {
        this.saveJackpotConfigsInfo(infos);
      },
      error: () => undefined, // The jackpots are shown without their limits.
    });
  }

  private takeData(data: JackpotData): void {
    const casino = new Map<number, JackpotEntry>();
    const casinoConfig = new Map<JackpotKey, number>();
    const known = this.lastWins;
    const wins: JackpotStatus[] = [];
    this.lastWins = new Map();
    for (const [key, parameter] of CASINO) {
      const configId = Number(ParameterHelper.getParameterValue(parameter));
      const { activeJackpot, winningJackpot } = data[configId] ?? {};
      if (activeJackpot) casino.set(configId, { data: readStatus(activeJackpot), type: 'CASINO', key });
      if (data[configId]) casinoConfig.set(key, configId);
      if (!winningJackpot) continue;
      const win = readStatus(winningJackpot);
      wins.push(win);
      this.lastWins.set(configId, known.get(configId) ?? win.winningDateTime ?? 0);
    }
    this.casinoConfig = casinoConfig;
    this.changeCasino(casino);
    // A break of the line may have swallowed the news.
    for (const win of wins) void this.announceWin(win, 'winner');

    const scheduled = data[String(ParameterHelper.getParameterValue(SCHEDULED_PARAMETER))];
    let map: ReadonlyMap<string, JackpotStatus> = new Map();
    for (const sent of [scheduled?.activeJackpot, scheduled?.winningJackpot]) {
      const status = sent && readStatus(sent);
      if (status && !isOldWin(status, this.time.now()))
        map = withStatus(map, { ...status, type: 'SCHEDULED' });
    }
    this.jackpotStatusMap = map;
    this.listChanged.next(true);
  }

  private updateCasino(status: JackpotStatus): void {
    const configId = status.jackpotConfigId;
    const entry = this.casino.get(configId);
    if (!entry) return;
    const casino = new Map(this.casino);
    if (status.status === -1) casino.delete(configId);
    else casino.set(configId, { ...entry, data: status });
    this.changeCasino(casino);
  }

  private changeCasino(casino: JackpotCasinoMap): void {
    this.casino = casino;
    this.casinoChanged.next({ data: casino, type: 'CASINO', key: null });
  }

  private changeStatusMap(map: ReadonlyMap<string, JackpotStatus>): void {
    const before = this.jackpotStatusMap.size;
    this.jackpotStatusMap = map;
    if (map.size !== before) this.listChanged.next(true);
  }

  private async announceWin(status: JackpotStatus, to: 'everybody' | 'winner' = 'everybody'): Promise<void> {
    const configId = status.jackpotConfigId;
    const key = CASINO.find(([name]) => this.casinoConfig.get(name) === configId)?.[0];
    const lastWin = this.lastWins.get(configId);
    const time = status.winningDateTime ?? 0;
    if (!key || !status.winningUserUuid || lastWin === undefined || time <= lastWin) return;

    this.lastWins.set(configId, time); // Before anything is waited for: the same win may arrive again.
    const user = await this.users.getIUserInfo();
    const winningYou = user?.uuid === status.winningUserUuid;
    if (to === 'winner' && !winningYou) return;
    const win: JackpotWin = { data: status, type: 'CASINO', key, winningYou };
    this.won.next(win);
    await this.announcer.announce(win);
  }
}

function typeOf(configId: number): JackpotType | '' {
  const isNamedBy = (parameter: string): boolean =>
    String(ParameterHelper.getParameterValue(parameter) ?? '') === String(configId);
  if (isNamedBy(SCHEDULED_PARAMETER)) return 'SCHEDULED';
  const key = CASINO.find(([, parameter]) => isNamedBy(parameter))?.[0];
  return key ? `CASINO_${key}` : '';
}
