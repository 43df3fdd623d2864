import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  catchError,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  Observable,
  retry,
  skip,
  Subject,
  Subscription,
  switchMap,
  tap,
} from 'rxjs';
import { ErrorHandlerService } from '../core/http/error-handler.service';
import { notEmpty } from '../core/http/not-empty';
import { PlatformApi } from '../core/http/platform-api';
import { PlatformTime } from '../core/platform-time';
import { WebsocketService } from '../core/socket/websocket.service';
import { ViewTypeService } from '../core/view/view-type.service';
import { MessageDispatcherService, ResultMessage } from '../live/message-dispatcher.service';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { today } from '../offer/categories/today';
import { FavoriteService } from '../offer/favorites/favorite.service';
import { dayText, resultDays } from './result-days';
import { passing, readResults, sportsWithResults, withLiveMarks, withMessage } from './result-lists';
import { ResultsMap, ResultsReply } from './result-row';

/** What the results screens show, and what the user has chosen there. */
interface ResultsView {
  showBusy: boolean | null;
  hasFailed: boolean;
  showLive: boolean | null;
  showFavorite: boolean | null;
  queryString: string | null;
  /** Today first. */
  dateFilter: Date[];
  selectedDay: string | null;
  /** Those with results. */
  sports: string[];
  selectedSport: string | null;
  resultMap: ResultsMap | null;
}

const AT_FIRST: ResultsView = {
  showBusy: null,
  hasFailed: false,
  showLive: null,
  showFavorite: null,
  queryString: null,
  dateFilter: [],
  selectedDay: null,
  sports: [],
  selectedSport: null,
  resultMap: null,
};

/** Nobody sees that a refresh has failed, so nobody else would try again. */
const REFRESH_AGAIN = 10_000;

/**
 * The results of one day, kept current while the results page is open. What is pushed shows at once, but which
 * matches and sports are listed changes only when something is chosen or loaded: no row leaves by itself.
 */
@Injectable({ providedIn: 'root' })
export class ResultsService {
  private readonly api = inject(PlatformApi);
  private readonly dispatcher = inject(MessageDispatcherService);
  private readonly errors = inject(ErrorHandlerService);
  private readonly favorites = inject(FavoriteService);
  private readonly liveStore = inject(LiveMessageProcessorService);
  private readonly socket = inject(WebsocketService);
  private readonly time = inject(PlatformTime);
  private readonly translate = inject(TranslateService);
  private readonly viewType = inject(ViewTypeService);

  private readonly view = new BehaviorSubject(AT_FIRST);
  /** All results of a day, whatever of them is listed. */
  private held: { day: string; results: ResultsMap; at: number } | null = null;
  private readonly asked = new Subject<void>();
  /** What is pushed while a request is under way: the answer may not know it yet. */
  private pushed: ResultMessage[] | null = null;
  private visit = new Subscription();
  private readonly midnights = toObservable(today());

  /** When the platform told the results in view. */
  get answeredAt(): number | undefined {
    return this.held?.at;
  }

  /** Begins a visit of the results page, with what runs today. */
  init(): void {
    this.destorySubscriptions();
    this.view.next({ ...AT_FIRST, showLive: true, showFavorite: false });
    this.socket.subscribeOnRMQResultsTopics();
    this.visit = this.asked.pipe(switchMap(() => this.getResultsForDay())).subscribe();
    const follow = <T>(stream: Observable<T>, react: (value: T) => void): void => {
      this.visit.add(stream.subscribe(react));
    };
    follow(this.dispatcher.getResultSubject(), (message) => {
      this.handleMessage(message);
    });
    // What was pushed without a connection is lost, and another language has other names.
    const isBack = this.dispatcher.getConnectedAsObservable().pipe(skip(1), filter(Boolean));
    follow(merge(isBack, this.translate.onLangChange), () => {
      this.asked.next();
    });
    // Only the live offer knows what runs.
    follow(this.liveStore.getInitMessageProceededObservable().pipe(skip(1)), () => {
      this.reloadData({ keepSport: true });
    });
    follow(this.favorites.getMatchFavSizeChange(), () => {
      if (this.viewType.isViewTypeDesktop()) this.filterResults();
    });
    this.initDateFilter();
    follow(this.midnights, () => {
      this.initDateFilter();
    });
  }

  /** Ends the visit. */
  destorySubscriptions(): void {
    this.visit.unsubscribe();
    this.socket.unsubscribeOnRMQResultsTopics();
    this.held = null;
    this.change({ resultMap: null });
  }

  getResultsPerDay(language: string, day: string): Observable<ResultsReply> {
    return this.api.rest
      .find<ResultsReply>('/results/:language/day/:day', { language, day })
      .pipe(catchError(this.errors.handleError), notEmpty());
  }

  updateLive(selectedDay: string): void {
    const isLoaded = this.held?.day === selectedDay;
    this.change({ showLive: true, selectedDay });
    if (isLoaded) this.reloadData();
    else this.asked.next();
  }

  updateSelectedDay(selectedDay: string): void {
    this.change({ showLive: false, selectedDay });
    if (this.held?.day === selectedDay) this.reloadData();
    this.asked.next();
  }

  updateSelectedSport(selectedSport: string): void {
    this.change({ selectedSport });
    this.filterResults();
  }

  updateQueryString(queryString: string | null): void {
    this.change({ queryString });
    this.reloadData();
  }

  updateShowFavorite(showFavorite: boolean): void {
    this.change({ showFavorite });
    this.reloadData();
  }

  /** Asks for the selected day again, after a failure. */
  loadAgain(): void {
    this.asked.next();
  }

  handleMessage(message: ResultMessage): void {
    this.pushed?.push(message);
    const { resultMap } = this.view.value;
    if (this.held) this.held = { ...this.held, results: withMessage(this.held.results, message) };
    if (resultMap) this.change({ resultMap: withMessage(resultMap, message) });
  }

  getShowBusyAsObservable(): Observable<boolean | null> {
    return this.part('showBusy');
  }

  /** Whether the selected day could not be loaded. */
  getHasFailedAsObservable(): Observable<boolean> {
    return this.part('hasFailed');
  }

  getShowLiveAsObservable(): Observable<boolean | null> {
    return this.part('showLive');
  }

  getShowFavoriteAsObservable(): Observable<boolean | null> {
    return this.part('showFavorite');
  }

  getQueryStringAsObservable(): Observable<string | null> {
    return this.part('queryString');
  }

  getDateFilterAsObservable(): Observable<Date[]> {
    return this.part('dateFilter');
  }

  getSelectedDayAsObservable(): Observable<string | null> {
    return this.part('selectedDay');
  }

  getSportsAsObservable(): Observable<string[]> {
    return this.part('sports');
  }

  getSelectedSportAsObservable(): Observable<string | null> {
    return this.part('selectedSport');
  }

  /** What is listed. */
  getResultMapAsObservable(): Observable<ResultsMap | null> {
    return this.part('resultMap');
  }

  private part<Part extends keyof ResultsView>(part: Part): Observable<ResultsView[Part]> {
    return this.view.pipe(
      map((view) => view[part]),
      distinctUntilChanged(),
    );
  }

  private change(change: Partial<ResultsView>): void {
    this.view.next({ ...this.view.value, ...change });
  }

  /** The days move on at midnight, and what runs is today's. A selected day stays as long as there are results of it. */
  private initDateFilter(): void {
    const { dateFilter, selectedDay, showLive } = this.view.value;
    const days = resultDays(this.time.date());
    const [today = '', ...before] = days.map(dayText);
    if (dateFilter[0] && dayText(dateFilter[0]) === today) return;
    const isKept = !showLive && selectedDay !== null && before.includes(selectedDay);
    this.change({ dateFilter: days, selectedDay: isKept ? selectedDay : today });
    if (!isKept) this.asked.next();
  }

  /** What is held of the day stays in view meanwhile, and when it can't be loaded. */
  private getResultsForDay(): Observable<unknown> {
    const day = this.view.value.selectedDay ?? '';
    const isRefresh = this.held?.day === day;
    if (!isRefresh) {
      this.held = null;
      this.change({ showBusy: true, hasFailed: false, sports: [], selectedSport: null, resultMap: null });
    }
    const reply = defer(() => {
      this.pushed = [];
      return this.getResultsPerDay(this.translate.getCurrentLang() ?? 'en', day);
    });
    return reply.pipe(
      retry({ count: isRefresh ? Infinity : 0, delay: REFRESH_AGAIN }),
      tap((answer) => {
        const results = (this.pushed ?? []).reduce(withMessage, readResults(answer));
        this.held = { day, results, at: Date.now() };
        this.pushed = null;
        this.reloadData({ keepSport: isRefresh });
      }),
      catchError(() => {
        this.change({ showBusy: false, hasFailed: true });
        return EMPTY;
      }),
    );
  }

  /** Lists anew what fits the choice, and the sports that have some of it. */
  private reloadData({ keepSport = false } = {}): void {
    this.filterResults();
    const { resultMap, selectedSport, showLive } = this.view.value;
    if (!resultMap) return;
    const sports = sportsWithResults(resultMap);
    const isKept = keepSport && selectedSport !== null && sports.includes(selectedSport);
    this.change({
      showBusy: showLive === true && !this.liveStore.isLiveOfferReady(),
      sports,
      selectedSport: isKept ? selectedSport : (sports[0] ?? null),
    });
  }

  private filterResults(): void {
    const { selectedDay, showLive, showFavorite, queryString } = this.view.value;
    if (this.held?.day !== selectedDay) return;
    const isRunning = (matchCode: number): boolean => this.liveStore.getLiveResults(matchCode) !== undefined;
    this.held = { ...this.held, results: withLiveMarks(this.held.results, isRunning) };
    const resultMap = passing(this.held.results, {
      onlyLive: showLive === true,
      favorites: showFavorite ? this.favorites.matchFavoriteMap : null,
      query: queryString ?? '',
    });
    this.change({ resultMap });
  }
}
