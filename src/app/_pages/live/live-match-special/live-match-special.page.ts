/*
 * Ties the match code of the route to what the page shows. The code becomes a number signal, from
 * which the header, the result and the markets are looked up, so a new code moves them together.
 * The page counts as loading until the header is there. Two things wait: the pictures for the
 * first paint, and the report of the shown match for its header.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { UserSteps } from '../../../core/analytics/user-steps';
import { RoutePath } from '../../../core/navigation/route-path';
import { NoticeComponent } from '../../../core/ui/notice.component';
import { afterPaint } from '../../../core/view/after-paint';
import { BasePage } from '../../../frame/base-page.component';
import { MatchPageHeadComponent } from '../../../frame/match-page-head.component';
import { ConnectionLostComponent } from '../../../live/filters/connection-lost.component';
import { MessageDispatcherService } from '../../../live/message-dispatcher.service';
import { liveHeader, liveResult } from '../../../live/store/live-match';
import { LiveMessageProcessorService } from '../../../live/store/live-message-processor.service';
import { KeroEvents } from '../../../offer/extra-events/kero-events';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';
import { BetBuilderComponent } from './bet-builder/bet-builder.component';
import { ExtraEventsStripComponent } from './extra-events-strip.component';
import { LiveBetsSpecialComponent } from './live-bets-special.component';
import { LiveMarkets } from './live-markets';
import { LiveMatchInfoComponent } from './live-match-info.component';
import { LiveMatchMediaComponent } from './live-match-media.component';
import { LiveResultsSpecialComponent } from './live-results-special.component';

/** One running match, with its score and all its markets. */
@Component({
  selector: 'wz-live-match-special',
  imports: [
    BasePage,
    BetBuilderComponent,
    ConnectionLostComponent,
    ExtraEventsStripComponent,
    LiveBetsSpecialComponent,
    LiveMatchInfoComponent,
    LiveMatchMediaComponent,
    LiveResultsSpecialComponent,
    NoticeComponent,
    MatchPageHeadComponent,
    OfferStateComponent,
  ],
  templateUrl: './live-match-special.page.html',
  styleUrl: './live-match-special.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveMatchSpecialPage {
  /** Of the route. */
  readonly matchCode = input.required<string>();

  private readonly extraEvents = inject(KeroEvents);
  private readonly nav = inject(NavController);

  /**
   * Computed, since a required input can't be read while the fields are set up. The lookups below
   * take this signal, so it has to come before them.
   */
  private readonly code = computed(() => Number(this.matchCode()));
  protected readonly match = liveHeader(this.code);
  protected readonly result = liveResult(this.code);
  protected readonly markets = new LiveMarkets(this.code, this.match);

  /** A text key while there is no connection. */
  protected readonly wsError = toSignal(inject(MessageDispatcherService).getWebsocketErrorSubject(), {
    requireSync: true,
  });
  /**
   * Like the error above, this must have a value at once, or toSignal throws.
   */
  protected readonly isReady = toSignal(
    inject(LiveMessageProcessorService).getInitMessageProceededObservable(),
    { requireSync: true },
  );
  /** The platform sends the live offer unasked, so there is nothing to ask for again. */
  protected readonly offer = {
    status: computed(() => (this.match() ? 'resolved' : 'loading')),
    error: signal(undefined),
    reload: () => false,
  };

  private readonly externalId = computed(() => this.match()?.externalId);
  /** What their partner reports later stands below the odds, and moves none under the finger. */
  protected readonly areExtraEventsFirst = linkedSignal({
    source: this.externalId,
    // Untracked, so only a new external id decides again. Where the count is still null when this
    // is first read for an id, the answer is false and stays so when a count comes later.
    computation: (id) => untracked(() => this.extraEvents.getNumberOfMarkets(id)) !== null,
  });

  /** Pictures join after the match itself, or a slow phone would draw neither for a while. */
  protected readonly isDrawn = signal(false);

  constructor() {
    void afterPaint().then(() => {
      // Nothing in this class sets it back, so another match in the same page gets its pictures
      // without the wait.
      this.isDrawn.set(true);
    });

    const steps = inject(UserSteps);
    // Once for each match, however often it changes.
    const shownCode = linkedSignal<number | null, number | null>({
      // Null until the header is there, so no match is reported by its code alone.
      source: () => (this.match() ? this.code() : null),
      // Keeps the last code while the header is gone: 5, none, 5 gives 5 throughout, and the
      // effect doesn't run again. Going on to match 8 gives 8 once its header is there, and one
      // more report.
      computation: (code, previous) => code ?? previous?.value ?? null,
    });
    effect(() => {
      if (shownCode() === null) return;
      // Untracked, or each change of the header would report the match again.
      const match = untracked(this.match);
      if (match) steps.tell({ kind: 'match shown', match, category: MatchListCategory.LIVE });
    });
  }

  protected showOffer(): void {
    void this.nav.navigateForward(RoutePath.LIVE_OFFER);
  }
}
