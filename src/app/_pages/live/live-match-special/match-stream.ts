import { computed, inject, Signal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import {
  catchError,
  combineLatest,
  concat,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { Overlays } from '../../../core/overlays/overlays.service';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { texts } from '../../../core/texts/texts';
import { pageShown } from '../../../core/view/while-shown';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import type { StatsPerformStream } from '../../../live/stats-perform/player-script';
import { StatsPerformStreamService } from '../../../live/stats-perform/stats-perform-stream.service';
import { BetRadarStreamService } from '../../../live/streams/bet-radar-stream.service';

/** Milliseconds. A partner that never answers must not take the button away. */
const LONGEST_ANSWER = 30_000;

/** The address of a video, or what the player of its provider takes. */
type Playable = string | StatsPerformStream;

class NotAllowed extends Error {}

/**
 * The stream of a running match. It starts by itself with each visit of the page where that is allowed, ends
 * with the visit or the session, and is switched by its button. Create it where a component is created.
 */
export class MatchStream {
  private readonly authState = inject(AuthStateService);
  private readonly overlays = inject(Overlays);
  private readonly statistics = inject(StatsPerformStreamService);
  private readonly streams = inject(BetRadarStreamService);
  private readonly text = texts();
  private readonly presses = new Subject<void>();
  private wasPressed = false;

  private readonly isSignedIn = computed(() => this.authState.isAuthenticated());
  readonly isOffered = computed(() => this.streams.streamEnabled(this.match()));
  private readonly isStarting = signal(false);
  private readonly hasStarted = signal(false);
  /** Whether it is likely to start by itself with this visit, or has. */
  readonly startsByItself = computed(() => (this.isStarting() && this.isOffered()) || this.hasStarted());
  /** What its player needs; null while it is off. */
  readonly playing: Signal<Playable | null> = toSignal(
    combineLatest([pageShown(), toObservable(this.isSignedIn)]).pipe(
      switchMap(([isShown]) => (isShown ? this.visit() : of(null))),
    ),
    { initialValue: null },
  );

  /**
   * Whether to keep its place free, or the odds below would move under the finger: it starts by itself, or comes
   * back when play goes on.
   */
  readonly isExpected = computed(() =>
    this.isOffered() ? this.isStarting() : this.playing() !== null && this.match().liveStatus === 'STOPPED',
  );

  constructor(private readonly match: Signal<LiveMatchHeader>) {}

  toggle(): void {
    this.presses.next();
  }

  /** What was opened can't be shown after all. */
  fail(): void {
    if (this.wasPressed) this.tell(undefined);
    this.toggle();
  }

  /** Nobody listens to presses while a stream is being opened. */
  private visit(): Observable<Playable | null> {
    return concat(of(null), this.start(), this.presses.pipe(exhaustMap(() => this.switched())));
  }

  /**
   * Nobody has pressed anything, so nobody is told when there is nothing to see. The platform is asked about every
   * match that is visited, and once more before a stream opens.
   */
  private start(): Observable<Playable> {
    this.wasPressed = false;
    this.hasStarted.set(false);
    this.isStarting.set(this.isSignedIn() && !this.streams.wasUserRefused());
    return defer(() => this.streams.isUserAllowed()).pipe(
      timeout(LONGEST_ANSWER),
      filter((isAllowed) => isAllowed && this.isOffered()),
      switchMap(() => this.open()),
      tap(() => {
        this.hasStarted.set(true);
      }),
      catchError(() => EMPTY),
      finalize(() => {
        this.isStarting.set(false);
      }),
    );
  }

  private switched(): Observable<Playable | null> {
    if (this.playing() !== null) return of(null);
    this.wasPressed = true;
    return this.open().pipe(
      catchError((reason: unknown) => {
        this.tell(reason);
        return EMPTY;
      }),
    );
  }

  /** Fails when there is nothing to see. */
  private open(): Observable<Playable> {
    return defer(() => this.streams.isUserAllowed()).pipe(
      switchMap((isAllowed) => {
        if (!isAllowed) throw new NotAllowed();
        return this.found() ?? of(null);
      }),
      map((found) => {
        if (!found) throw new Error('The match has no stream now');
        return found;
      }),
      timeout(LONGEST_ANSWER),
    );
  }

  private found(): Observable<Playable | null | undefined> | null {
    const { statsPerformId } = this.match();
    if (!statsPerformId) return this.streams.openMatchStream(this.match());
    const fixtureId = String(statsPerformId);
    return this.statistics
      .getStatsPerformStreamData(fixtureId)
      .pipe(map((reply) => reply?.data && { ...reply.data, fixtureId }));
  }

  private tell(reason: unknown): void {
    const subHeader =
      reason instanceof NotAllowed
        ? this.streams.replaceStreamNotAllowedMessage(this.text('live.match.stream'))
        : this.text('live.match.stream.unavailable');
    void this.overlays.alert({ header: this.text('live.stream'), subHeader, buttons: [{ text: 'OK' }] });
  }
}
