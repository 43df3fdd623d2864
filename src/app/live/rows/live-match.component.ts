/*
 * Draws one running match with its result, markets, markers and favourite star. The input mainly
 * supplies the match code, by which header, result and odds are looked up in the store, so the row
 * follows live messages without a new input. Sport and phase from there choose the market groups,
 * which are laid out in one block on a phone or in several columns on a desktop. The lock, the
 * markers and the favourite all read the same header, so they agree on the state of the match.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import layersOutline from 'icons/layers-outline.svg';
import playCircleOutline from 'icons/play-circle-outline.svg';
import pulseOutline from 'icons/pulse-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import { MatchListCategory } from '../../core/analytics/match-list';
import { measureRow } from '../../core/analytics/measured-rows';
import { AppConfig } from '../../core/config/app-config';
import { RouteTable } from '../../core/navigation/route-table.service';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { BetPickService } from '../../offer/catalogue/bet-pick.service';
import { KeroEvents } from '../../offer/extra-events/kero-events';
import { FavoriteStarComponent } from '../../offer/rows/favorite-star.component';
import { marketColumns } from '../../offer/rows/market-columns';
import { MarketsInRow } from '../../offer/rows/markets-in-row';
import { MatchInfoComponent } from '../../offer/rows/match-info.component';
import { sportIcon } from '../../offer/rows/sport-icons';
import { LiveFilterService } from '../filters/live-filter.service';
import { LiveBetsTopGroupComponent } from '../odds/live-bets-top-group.component';
import { bettingLock } from '../odds/betting-lock';
import { liveHeader, liveOdds, liveResult } from '../store/live-match';
import { LiveMatchHeader } from '../store/live-records';
import { liveFavorite } from './live-favorite';
import { LiveOddCountComponent } from './live-odd-count.component';
import { LivePhaseComponent } from './live-phase.component';
import { LiveResultsTopComponent } from './live-results-top.component';

/** A running match in a list, which moves by itself while it is in view. */
@Component({
  selector: 'wz-live-match',
  imports: [
    FavoriteStarComponent,
    IconComponent,
    LiveBetsTopGroupComponent,
    LiveOddCountComponent,
    LivePhaseComponent,
    LiveResultsTopComponent,
    MatchInfoComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './live-match.component.html',
  styleUrls: [
    '../../offer/rows/match-row.css',
    '../../offer/rows/odds-line.css',
    './live-match.component.css',
  ],
  host: {
    '[class.desktop]': 'viewType.isViewTypeDesktop()',
    '[style.--market-width]': 'markets.sharedWidth()',
    '[class.noted]': 'header().matchInfo',
    '[class.incomplete]': '!betPicks.isComplete',
    '[class.locked]': "header().liveStatus === 'STOPPED'",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveMatchComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  /** Of the bet page; a phone shows one. */
  readonly column = input(1);
  readonly category = input.required<MatchListCategory>();
  readonly matchIndexFromList = input(0);

  protected readonly viewType = inject(ViewTypeService);
  protected readonly betPicks = inject(BetPickService);
  protected readonly markets = inject(MarketsInRow);
  protected readonly sportIcon = sportIcon;

  private readonly filters = inject(LiveFilterService);
  private readonly kero = inject(KeroEvents);
  private readonly routes = inject(RouteTable);

  /**
   * A new header object for the same match yields the same number, so what depends on the code is
   * not computed again.
   */
  private readonly matchCode = computed(() => this.liveMatch().matchCode);
  private readonly heldHeader = liveHeader(this.matchCode);
  /** One that the store has just dropped stands until its list has heard of it. */
  protected readonly header = computed(() => this.heldHeader() ?? this.liveMatch());
  protected readonly result = liveResult(this.matchCode);
  protected readonly odds = liveOdds(this.matchCode);

  /**
   * Takes the merged header and not the held one, so the lock has a match to judge even after the
   * store has dropped it.
   */
  protected readonly isLocked = bettingLock(this.header);

  private readonly sport = computed(() => this.header().sport ?? '');
  /**
   * Null until a result is there, and again if it goes; the markets are then chosen without a
   * phase.
   */
  private readonly phase = computed(() => this.result()?.phase ?? null);
  private readonly betPickGroups = computed(() =>
    this.betPicks.getPlacedGroups('MOBILE_LIVE_TOP', this.sport(), this.phase()),
  );
  /**
   * Used for the phone layout and for the odd count; the desktop layout starts from all placed
   * groups instead.
   */
  private readonly groupsOfColumn = computed(() =>
    this.betPickGroups().filter(({ columnPosition }) => columnPosition === this.column()),
  );
  protected readonly columns = computed(() => {
    // A phone gets a single block of three cells with the groups of the chosen `column`.
    if (!this.viewType.isViewTypeDesktop()) return [{ cells: 3, groups: this.groupsOfColumn() }];
    // Asked without the phase, unlike `betPickGroups`. `marketColumns` gets both lists, the groups
    // for the current phase and the usual ones of the sport, along with the number of markets in a
    // row.
    const usual = this.betPicks.getPlacedGroups('MOBILE_LIVE_TOP', this.sport());
    return marketColumns(this.betPickGroups(), usual, this.markets.count());
  });

  /**
   * The first group of the column decides; a column without groups gives 0.
   */
  protected readonly displayedOddCount = computed(() => this.groupsOfColumn()[0]?.picksPerRow ?? 0);
  /**
   * The tip types of the special groups as one set, so a type that occurs in two groups counts
   * once.
   */
  protected readonly tipTypesBP = computed(() => {
    const groups = this.betPicks.getPlacedGroups('MOBILE_LIVE_SPECIAL', this.sport(), this.phase());
    return new Set(groups.flatMap(({ tipTypes }) => tipTypes));
  });

  /**
   * A computed of its own, so that a count going from 3 to 4 leaves the result true and does not
   * rebuild the markers.
   */
  private readonly hasExtraEvents = computed(
    () => this.kero.getNumberOfMarkets(this.header().externalId) !== null,
  );
  /** What else there is of the match. */
  protected readonly markers = computed(() => {
    const match = this.header();
    // The setting is a text: only "true" enables streams, and the match needs a source as well.
    const hasStream = !!match.streamSource && AppConfig.icParams.enableMatchStream === 'true';
    return [
      { name: 'live.match_tracker', icon: pulseOutline, isShown: match.hasLmt },
      { name: 'live.stream', icon: playCircleOutline, isShown: hasStream },
      { name: 'live.bet_builder', icon: layersOutline, isShown: this.filters.isBetBuilder(match) },
      { name: 'kero.menu_item', icon: rocketOutline, isShown: this.hasExtraEvents() },
    ].filter(({ isShown }) => isShown);
  });

  /**
   * Null when the route table has no such page, so the template can tell whether there is anything
   * to link to.
   */
  protected readonly address = computed(() => {
    const address = `/live-match/${this.matchCode()}`;
    return this.routes.has(address) ? address : null;
  });

  protected readonly isNoteOpen = signal(false);
  /**
   * Follows the merged header, so a toggle uses the current `id` and kick-off time. That `id` is
   * not the match code used for the odds.
   */
  protected readonly favorite = liveFavorite(this.header);

  constructor() {
    // Passed as a function because required inputs have no value yet in the constructor; reading
    // `category` here directly would throw. It also lets a later call see the current header and
    // index.
    measureRow(() => ({
      match: this.header(),
      matchListCategory: this.category(),
      matchIndexFromList: this.matchIndexFromList(),
    }));
  }
}
