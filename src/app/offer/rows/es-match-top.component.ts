/*
 * Turns a match and its place in a list into a row of odds. The match's sport and the view choose
 * the market groups, the groups and the match give the odds lines, and the lines decide which tips
 * of the slip have to be added to them. These steps are computed signals, so a change reruns only
 * what depends on it. Favourites, statistics and analytics start from the same match input; their
 * state lives in services, and apart from its inputs the row itself keeps only whether its note is
 * open.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import statsChartOutline from 'icons/stats-chart-outline.svg';
import { MatchListCategory } from '../../core/analytics/match-list';
import { measureRow } from '../../core/analytics/measured-rows';
import { AppConfig } from '../../core/config/app-config';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { RouteTable } from '../../core/navigation/route-table.service';
import { SlipSummary } from '../../ticket/slip-summary';
import { BetPickService } from '../catalogue/bet-pick.service';
import { EsMatch } from '../es-match';
import { favoriteDay } from '../favorites/favorite-day';
import { FavoriteService } from '../favorites/favorite.service';
import { FavoriteStarComponent } from './favorite-star.component';
import { MarketsInRow } from './markets-in-row';
import { MatchInfoComponent } from './match-info.component';
import { OddsLineService } from './odds-line.service';
import { PrematchOddComponent } from './prematch-odd.component';
import { SpecialValueColumnComponent } from './special-value-column.component';
import { sportIcon } from './sport-icons';
import { statisticsAddress } from './statistics-address';

/** Characters that a row has room for in any window. */
const SHORT = 18;

/** A prematch match in a list: one column of its markets on a phone, the first ones on the desktop. */
@Component({
  selector: 'wz-es-match-top',
  imports: [
    DatePipe,
    FavoriteStarComponent,
    IconComponent,
    MatchInfoComponent,
    PrematchOddComponent,
    RouterLink,
    SpecialValueColumnComponent,
    TranslatePipe,
  ],
  templateUrl: './es-match-top.component.html',
  styleUrls: ['./match-row.css', './match-badge.css', './odds-line.css', './row-action.css'],
  host: {
    '[class.desktop]': 'viewType.isViewTypeDesktop()',
    '[style.--market-width]': 'markets.sharedWidth()',
    '[class.noted]': 'esMatch().matchInfo',
    '[class.incomplete]': '!betPicks.isComplete',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsMatchTopComponent {
  readonly esMatch = input.required<EsMatch>();
  /** Of the bet page. */
  readonly column = input(1);
  readonly category = input.required<MatchListCategory>();
  /**
   * Goes only to the analytics, together with the category.
   */
  readonly matchIndexFromList = input(0);

  protected readonly viewType = inject(ViewTypeService);
  protected readonly statisticsIcon = statsChartOutline;
  protected readonly sportIcon = sportIcon;
  /**
   * A missing name has length 0 and counts as short; 18 characters still pass, 19 don't.
   */
  protected readonly isShort = (name?: string): boolean => (name?.length ?? 0) <= SHORT;

  protected readonly betPicks = inject(BetPickService);
  /**
   * Shared by the rows: it gives the number of markets on the desktop and the common width that
   * the host sets as a style.
   */
  protected readonly markets = inject(MarketsInRow);
  private readonly browser = inject(InAppBrowserService);
  private readonly favorites = inject(FavoriteService);
  private readonly oddsLines = inject(OddsLineService);
  private readonly routes = inject(RouteTable);
  private readonly slip = inject(SlipSummary);
  private readonly translate = inject(TranslateService);

  /**
   * Stands on its own so that a new match object of the same sport leaves the market groups alone:
   * a computed that yields an equal value doesn't notify what depends on it.
   */
  private readonly sport = computed(() => this.esMatch().sport);
  /**
   * The desktop ignores the column and takes the first groups up to the shared count. A phone
   * keeps one column's groups: with markets 10 and 20 in columns 1 and 2, column 2 gives market 20
   * alone.
   */
  private readonly betPickGroups = computed(() => {
    const groups = this.betPicks.getPlacedGroups('MOBILE_PREMATCH_TOP', this.sport());
    return this.viewType.isViewTypeDesktop()
      ? groups.slice(0, this.markets.count())
      : groups.filter(({ columnPosition }) => columnPosition === this.column());
  });
  protected readonly lines = computed(() => {
    const match = this.esMatch();
    // A match with neither kind of odds gets no lines, which also keeps the slip's tips out of the
    // row.
    if (!match.odds && !match.betMap) return [];
    return this.betPickGroups().map((group) => this.oddsLines.getOddsLine(match, group));
  });

  /** Tips on the slip whose markets the row doesn't show. */
  protected readonly tipTypesFromTicket = computed(() => {
    const shown = this.lines().map(({ group }) => group.tipTypes);
    // Without this, a row that has no lines would count every tip of the match as hidden and add
    // them all. With tip types 1 and 2 shown, tips 1 and 3 on the slip leave only 3.
    if (shown.length === 0) return [];
    return this.slip
      .getTipsOfMatch(this.esMatch().matchCode)
      .filter(({ code }) => !shown.some((tipTypes) => tipTypes.includes(code)));
  });

  /**
   * Null when the route table has no page at the match's address.
   */
  protected readonly address = computed(() => {
    const address = `/match-special/${this.esMatch().id}`;
    return this.routes.has(address) ? address : null;
  });
  /** With how many others the match must be combined. */
  protected readonly combinedWith = computed(() => Number(this.esMatch().conditions ?? 0) - 1);

  protected readonly isNoteOpen = signal(false);

  private readonly day = computed(() => favoriteDay(this.esMatch().kickOffTime));
  /**
   * Favourites are kept by the day of the kick-off, with ids as text, so this lookup must use the
   * same day and the same String conversion as updateFav. A day without favourites reads as false.
   */
  protected readonly isFavorite = computed(
    () => this.favorites.matchFavoriteMap.get(this.day())?.has(String(this.esMatch().id)) ?? false,
  );

  constructor() {
    // Handed over as a function, because required inputs have no value yet while the constructor
    // runs, and reading one there throws.
    measureRow(() => ({
      match: this.esMatch(),
      matchListCategory: this.category(),
      matchIndexFromList: this.matchIndexFromList(),
    }));
  }

  protected updateFav(): void {
    this.favorites.addOrRemoveMatchFavorite(this.day(), String(this.esMatch().id));
  }

  protected openStatistics(): void {
    // English stands in while no language has been set.
    const language = this.translate.getCurrentLang() ?? 'en';
    const address = statisticsAddress(this.esMatch(), AppConfig.icParams, language);
    this.browser.openExternalLinkInModal(address, 'match.statistics');
  }
}
