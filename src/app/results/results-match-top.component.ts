/*
 * Shows one match of the results, with its score, cards, winner and favourite star. The row from
 * the input and the live store's score for the same match code are joined first into whether it
 * runs, then into the one result to show. Columns, extras and changed figures come from that
 * result only where the status allows a score, while the teams are built from it whatever the
 * status. Without a result the whole element is hidden. All of this is computed from signals, so a
 * pushed score or a new row needs no further call.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MatchListCategory } from '../core/analytics/match-list';
import { measureRow } from '../core/analytics/measured-rows';
import { IconComponent } from '../core/ui/icon.component';
import { ViewTypeService } from '../core/view/view-type.service';
import { LivePhaseComponent } from '../live/rows/live-phase.component';
import redCard from '../live/rows/red-card.svg';
import yellowCard from '../live/rows/yellow-card.svg';
import { liveResult } from '../live/store/live-match';
import { favoriteDay } from '../offer/favorites/favorite-day';
import { FavoriteService } from '../offer/favorites/favorite.service';
import { FavoriteStarComponent } from '../offer/rows/favorite-star.component';
import { MatchInfoComponent } from '../offer/rows/match-info.component';
import { sportIcon } from '../offer/rows/sport-icons';
import { changedFigures } from './changed-figures';
import { isPlayedInSets, resultColumns, resultExtras, resultPair, winnerOf } from './result-columns';
import { isFavoriteResult, isLive } from './result-lists';
import { ResultRow, ResultStatus } from './result-row';

/** Text keys of what has happened in place of a result. */
const STATUS_TEXTS: Partial<Record<number, string>> = {
  [ResultStatus.POSTPONED]: 'results.status.POSTPONED',
  [ResultStatus.ABANDONED]: 'results.status.ABANDONED',
  [ResultStatus.INTERRUPTED]: 'results.status.INTERRUPTED',
};

/** How a match has ended, or how it stands while it runs. It shows nothing as long as nobody knows. */
@Component({
  selector: 'wz-results-match-top',
  imports: [
    DatePipe,
    FavoriteStarComponent,
    IconComponent,
    LivePhaseComponent,
    MatchInfoComponent,
    TranslatePipe,
  ],
  templateUrl: './results-match-top.component.html',
  styleUrls: ['../offer/rows/match-row.css', './results-match-top.component.css'],
  host: {
    '[class.desktop]': 'viewType.isViewTypeDesktop()',
    '[class.noted]': 'esMatch().matchInfo',
    '[hidden]': '!results()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultsMatchTopComponent {
  readonly esMatch = input.required<ResultRow>();
  readonly matchIndexFromList = input(0);

  private readonly favorites = inject(FavoriteService);
  protected readonly viewType = inject(ViewTypeService);
  protected readonly sportIcon = sportIcon;
  protected readonly ResultStatus = ResultStatus;

  /**
   * Looks up the code through a computed, so the score follows when the input gets another match.
   */
  private readonly liveResult = liveResult(computed(() => this.esMatch().matchCode));
  /**
   * A row marked "LIVE" still counts as running after the live store has lost its score. The mark
   * or the score matters only for an open status: a final match with either one does not run.
   */
  protected readonly isLive = computed(() => {
    const row = this.esMatch();
    return isLive(row, row.resultsType === 'LIVE' || this.liveResult() !== undefined);
  });
  /**
   * An open match that runs takes its score from the live store, and any other takes its own, even
   * one whose status is LIVE. An open match marked "LIVE" but gone from the store thus has no
   * result and is hidden. A result without figures of the home side counts as none.
   */
  protected readonly results = computed(() => {
    const { status, matchResult } = this.esMatch();
    const result = this.isLive() && status === ResultStatus.OPEN ? this.liveResult() : matchResult;
    return result?.homeStat ? result : undefined;
  });

  protected readonly statusText = computed(() => STATUS_TEXTS[this.esMatch().status]);
  /** Of what it is a score, if there is one to show. */
  private readonly scored = computed(() => {
    const { status, resultsType } = this.esMatch();
    // An open row may show the score it came with, but not if it is called official: with status 0
    // and "OFFICIAL" it must run to show one.
    const isOpen = status === ResultStatus.OPEN && resultsType !== 'OFFICIAL';
    return this.isLive() || status === ResultStatus.FINAL || isOpen ? this.results() : undefined;
  });
  protected readonly columns = computed(() => {
    const result = this.scored();
    return result ? resultColumns(this.esMatch().sport, result, this.isLive()) : [];
  });
  protected readonly extras = computed(() => {
    const result = this.scored();
    return result ? resultExtras(this.esMatch().sport, result) : [];
  });
  /**
   * Compares the columns shown, not the raw result, so it has to come after them.
   */
  protected readonly changed = changedFigures(this.columns);

  protected readonly teams = computed(() => {
    const { home, away, status, sport } = this.esMatch();
    const result = this.results();
    if (!result) return [];
    // Being ahead is not winning: at 1:0 in a running match nobody is marked.
    const winner = status === ResultStatus.FINAL ? winnerOf(result) : null;
    // Each entry gets the home and away figures of its first pair. Where there is no pair the
    // spread adds nothing, the count becomes NaN and the filter below drops the card. With 2 and 0
    // yellow cards, home lists a 2 and away lists none.
    const cards = [
      { name: 'live.yellow_cards', icon: yellowCard, ...resultPair(result, 'FULLTIME_YC')[0] },
      { name: 'live.red_cards', icon: redCard, ...resultPair(result, 'FULLTIME_RC')[0] },
    ];
    // Sides are in lower case here and in upper case in the result, hence the conversion before
    // comparing.
    return (['home', 'away'] as const).map((side) => ({
      side,
      name: side === 'home' ? home : away,
      isWinner: winner === side,
      isFirst: result.firstGoal === side.toUpperCase(),
      isServing: this.isLive() && isPlayedInSets(sport) && result.servingPlayer === side.toUpperCase(),
      cards: cards.map((card) => ({ ...card, count: Number(card[side]) })).filter(({ count }) => count > 0),
    }));
  });

  protected readonly isNoteOpen = signal(false);
  protected readonly isFavorite = computed(() =>
    isFavoriteResult(this.esMatch(), this.favorites.matchFavoriteMap),
  );

  constructor() {
    // Passed as a function because a required input can't be read yet while the constructor runs.
    measureRow(() => ({
      match: this.esMatch(),
      matchListCategory: MatchListCategory.RESULT,
      matchIndexFromList: this.matchIndexFromList(),
    }));
  }

  /**
   * Day and id must be formed just as isFavoriteResult forms them, with 0 for a missing kick-off,
   * or the star would not find what was stored.
   */
  protected addOrRemoveFav(): void {
    const { id, kickOffTime = 0 } = this.esMatch();
    this.favorites.addOrRemoveMatchFavorite(favoriteDay(kickOffTime), String(id));
  }
}
