import { DestroyRef, inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, Subject } from 'rxjs';
import { PlatformTime } from '../../core/platform-time';
import { BetRadarLmtService } from '../bet-radar-lmt.service';
import { LiveFilterService } from '../filters/live-filter.service';
import { inDisplayOrder, isRunning, sortedSports, sportsOf } from './live-lists';
import { isOlder, LiveOdds } from './live-odds';
import {
  LiveBetMap,
  LiveChangeAction,
  LiveChangeEvent,
  LiveMatchHeader,
  LiveResult,
  LiveSport,
} from './live-records';
import { MatchEvents } from './match-events';
import type { LiveInitMessage, WireBet, WireHeader, WireResult } from './wire-records';
import { parseHeaderObject, parseResultObject } from './z2-model-util';

const MINUTE = 60_000;
const CLEAN_UP_EVERY = MINUTE;
const FINISHED_STAYS = 10 * MINUTE;
const QUIET_STAYS = 60 * MINUTE;

/** Milliseconds in which the next part of an offer comes, if there is one. */
const LONGEST_PART = 5000;

/**
 * The client's one copy of the live offer. It changes its records in place, for speed: follow the events of a
 * match, and read the match again at each.
 */
@Injectable({ providedIn: 'root' })
export class LiveMessageProcessorService {
  private readonly filters = inject(LiveFilterService);
  private readonly time = inject(PlatformTime);
  private readonly trackers = inject(BetRadarLmtService);

  private readonly headers = new Map<number, LiveMatchHeader>();
  private readonly results = new Map<number, LiveResult>();
  private readonly odds = new LiveOdds();
  private sportsRunning: readonly LiveSport[] = [];
  /** Matches of the offer before, which a part of the new one can still bring. */
  private readonly awaited = new Set<number>();
  private lastPart?: ReturnType<typeof setTimeout>;

  private readonly headerEvents = new MatchEvents();
  private readonly resultEvents = new MatchEvents();
  private readonly betEvents = new MatchEvents();
  private readonly sportsChanged = new Subject<true>();
  private readonly initDone = new BehaviorSubject(false);
  private readonly reload = new ReplaySubject<void>(1);

  constructor() {
    const timer = setInterval(() => {
      this.liveOfferDataCleanUp();
      this.updateSports();
    }, CLEAN_UP_EVERY);
    inject(DestroyRef).onDestroy(() => {
      clearInterval(timer);
      clearTimeout(this.lastPart);
    });
  }

  /** The platform asks the client to load its data anew. */
  getReloadSubject(): Observable<void> {
    return this.reload.asObservable();
  }

  handleResetMessage(): void {
    this.reload.next();
  }

  /**
   * Takes a whole offer in place of the one that is held or, with `isPart`, adds a part to it. Until all parts have
   * come, matches of the offer before keep their place, locked, and so does the sport that the user has chosen.
   */
  handleInitMessage(message: LiveInitMessage, isPart: boolean): void {
    if (!isPart) this.awaitHeldMatches();
    this.forEachRecord(message.liveHeaders, (record) => {
      this.renew(record.mc);
      if (!record.h) {
        this.removeMatchFromLiveOfferData(record.mc);
        return;
      }
      const action = this.applyHeader(record);
      if (isPart) this.headerEvents.publish(action, record.mc);
    });
    this.forEachRecord(message.liveBets, (record) => {
      this.renew(record.mc);
      this.odds.apply(record);
    });
    this.forEachRecord(message.liveResults, (record) => {
      this.renew(record.mc);
      const action = this.applyResult(record);
      if (isPart) this.resultEvents.publish(action, record.mc);
    });
    this.liveOfferDataCleanUp();
    clearTimeout(this.lastPart);
    this.lastPart = setTimeout(() => {
      this.dropAwaitedMatches();
    }, LONGEST_PART);

    if (message.liveSports) {
      const sports = message.liveSports.flatMap((record) =>
        record?.sport ? { name: record.sport, value: record.sport, order: record.sportSortValue } : [],
      );
      this.refreshSportRunningArray(sortedSports(sports));
    } else {
      this.updateSports();
    }
    if (!isPart) this.initDone.next(true);
    for (const events of [this.headerEvents, this.resultEvents, this.betEvents]) events.publishToFollowers();
  }

  handleHeadersMessage(records: WireHeader[]): void {
    this.forEachRecord(records, (record) => {
      this.renew(record.mc);
      if (isOlder(record.lct, this.headers.get(record.mc)?.lastChangeTime)) return;
      this.headerEvents.publish(this.applyHeader(record), record.mc);
    });
    this.updateSports();
  }

  handleBetsMessage(records: WireBet[]): void {
    this.forEachRecord(records, (record) => {
      if (this.odds.isOutdated(record)) return;
      this.odds.apply(record);
      this.betEvents.publish(LiveChangeAction.CHANGED, record.mc);
    });
  }

  handleResultsMessage(records: WireResult[]): void {
    this.forEachRecord(records, (record) => {
      if (isOlder(record.lct, this.results.get(record.mc)?.lastChangeTime)) return;
      this.resultEvents.publish(this.applyResult(record), record.mc);
    });
  }

  getLiveHeader(matchCode: number): LiveMatchHeader | undefined {
    return this.headers.get(matchCode);
  }

  getLiveResults(matchCode: number): LiveResult | undefined {
    return this.results.get(matchCode);
  }

  getLiveBetMap(matchCode: number): LiveBetMap | undefined {
    return this.odds.betMapOf(matchCode);
  }

  /** The running matches in display order. */
  getLiveHeadersRunning(): LiveMatchHeader[] {
    return this.running().sort(inDisplayOrder);
  }

  /** The sports with a running match. */
  getSportsRunning(): readonly LiveSport[] {
    return this.sportsRunning;
  }

  getCurrentRound(): number | null {
    return this.getLiveHeadersRunning()[0]?.round ?? null;
  }

  /** How many running matches of each sport pass the selected filter kind. */
  getMatchesCountMap(): Map<string, number> {
    const counts = new Map<string, number>();
    for (const header of this.running()) {
      if (!header.sport || !this.filters.displayLiveMatch(header)) continue;
      counts.set(header.sport, (counts.get(header.sport) ?? 0) + 1);
    }
    return counts;
  }

  /** Whether a whole offer has arrived. */
  isLiveOfferReady(): boolean {
    return this.initDone.value;
  }

  /** The answer of `isLiveOfferReady` at once, then true after every whole offer. */
  getInitMessageProceededObservable(): Observable<boolean> {
    return this.initDone.asObservable();
  }

  /** Every change of a header; for one match also at once and after every whole offer. */
  getHeaderChangedObservable(matchCode?: number): Observable<LiveChangeEvent> {
    return eventsOf(this.headerEvents, matchCode);
  }

  /** Every change of a score or clock; for one match also at once and after every whole offer. */
  getResultChangedObservable(matchCode?: number): Observable<LiveChangeEvent> {
    return eventsOf(this.resultEvents, matchCode);
  }

  /** Every change of a line's odds; for one match also at once and after every whole offer. */
  getBetChangedObservable(matchCode?: number): Observable<LiveChangeEvent> {
    return eventsOf(this.betEvents, matchCode);
  }

  getSportArrayChangedObservable(): Observable<true> {
    return this.sportsChanged.asObservable();
  }

  private running(): LiveMatchHeader[] {
    return [...this.headers.values()].filter(isRunning);
  }

  private applyHeader(record: WireHeader): LiveChangeAction {
    const header = parseHeaderObject(record, this.trackers.lmtEnabled(record.bri, record.s));
    const held = this.headers.get(record.mc);
    if (!held) {
      this.headers.set(record.mc, header);
      return LiveChangeAction.ADDED;
    }
    const { showInLive, liveStatus, bettingAllowed } = header;
    const sameState =
      showInLive === held.showInLive &&
      liveStatus === held.liveStatus &&
      bettingAllowed === held.bettingAllowed;
    const isEmpty = !header.home;
    Object.assign(held, isEmpty ? { showInLive: false, bettingAllowed: false, liveStatus } : header);
    held.showInLive ??= false;
    return sameState ? LiveChangeAction.CHANGED : LiveChangeAction.REMOVED;
  }

  private applyResult(record: WireResult): LiveChangeAction {
    const result = parseResultObject(record);
    const held = this.results.get(record.mc);
    if (held) Object.assign(held, result);
    else this.results.set(record.mc, result);
    return held ? LiveChangeAction.CHANGED : LiveChangeAction.ADDED;
  }

  private updateSports(): void {
    const sports = sportsOf(this.running());
    const held = new Set(this.sportsRunning.map(({ value }) => value));
    if (sports.length === held.size && sports.every(({ value }) => held.has(value))) return;
    this.refreshSportRunningArray(sports);
  }

  private refreshSportRunningArray(sports: LiveSport[]): void {
    this.sportsRunning = sports;
    this.sportsChanged.next(true);
  }

  /** Drops matches that ended or went quiet, scores and odds without a header included. */
  private liveOfferDataCleanUp(): void {
    const now = this.time.now();
    for (const matchCode of this.heldMatches()) {
      if (this.isMatchForDelete(matchCode, now)) this.removeMatchFromLiveOfferData(matchCode);
    }
    this.odds.purgeEnded();
  }

  private heldMatches(): Set<number> {
    return new Set([...this.headers.keys(), ...this.results.keys(), ...this.odds.matchCodes()]);
  }

  private isMatchForDelete(matchCode: number, now: number): boolean {
    const header = this.headers.get(matchCode);
    const changed = header?.lastChangeTime ?? 0;
    if (header?.liveStatus === 'FINISHED') return changed > 0 && changed < now - FINISHED_STAYS;
    if (header && !(header.kickOffTime && header.kickOffTime < now)) return false;
    const resultChanged = this.results.get(matchCode)?.lastChangeTime ?? 0;
    return Math.max(changed, resultChanged, this.odds.lastChangeTimeOf(matchCode)) < now - QUIET_STAYS;
  }

  private removeMatchFromLiveOfferData(matchCode: number): void {
    this.forget(matchCode);
    this.headerEvents.publish(LiveChangeAction.REMOVED, matchCode);
  }

  private forget(matchCode: number): void {
    this.awaited.delete(matchCode);
    this.headers.delete(matchCode);
    this.results.delete(matchCode);
    this.odds.remove(matchCode);
  }

  private awaitHeldMatches(): void {
    for (const matchCode of this.heldMatches()) this.awaited.add(matchCode);
    for (const header of this.running()) header.liveStatus = 'STOPPED';
  }

  /** The new offer has the match: nothing of the old one may stay with it. */
  private renew(matchCode: number): void {
    if (this.awaited.has(matchCode)) this.forget(matchCode);
  }

  private dropAwaitedMatches(): void {
    for (const matchCode of this.awaited) this.removeMatchFromLiveOfferData(matchCode);
    this.updateSports();
  }

  /** One record that cannot be read must not cost the others. */
  private forEachRecord<T extends { mc: number; lct?: number }>(
    records: Record<string, T | null> | T[] | undefined,
    apply: (record: T) => void,
  ): void {
    let latest = 0;
    for (const record of Object.values(records ?? {})) {
      if (record === null) continue;
      try {
        if (typeof record.mc !== 'number') throw new TypeError('A live record needs a match code');
        apply(record);
        latest = Math.max(latest, record.lct ?? 0);
      } catch (error) {
        console.error('A live record was skipped', error, record);
      }
    }
    this.time.learn(latest);
  }
}

const eventsOf = (events: MatchEvents, matchCode: number | undefined): Observable<LiveChangeEvent> =>
  matchCode === undefined ? events.ofEveryMatch() : events.ofMatch(matchCode);
