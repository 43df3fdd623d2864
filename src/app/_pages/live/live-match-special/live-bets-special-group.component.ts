/*
 * Shows one market of a match as cards of odds and puts a clicked odd on the slip. Layout and
 * values travel apart: the odds of the match are reduced to open lines, the lines become cards,
 * and the cells of those cards carry no values. The template looks up the value and the pick code
 * of each cell in the current odds, so a new price reaches the page without a new layout. A click
 * is checked against the same current odds before the slip changes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { VibrationService } from '../../../core/device/vibration.service';
import { LiveHelperService } from '../../../live/odds/live-helper.service';
import { LiveOddComponent } from '../../../live/odds/live-odd.component';
import { liveOdds } from '../../../live/store/live-match';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import { PlacedGroup } from '../../../offer/catalogue/bet-pages';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { MarketCardComponent } from '../../../offer/markets/market-card.component';
import { getColumnCount } from '../../../offer/rows/odds-line.service';
import { SpecialValueColumnComponent } from '../../../offer/rows/special-value-column.component';
import { SlipSummary } from '../../../ticket/slip-summary';
import { LiveMarketCardsService, LiveOddCell, OpenLine, openLines } from './live-market-cards.service';

/** One market of a running match, which moves by itself while it is in view. */
@Component({
  selector: 'wz-live-bets-special-group',
  imports: [LiveOddComponent, MarketCardComponent, SpecialValueColumnComponent],
  template: `
    @for (card of cards(); track card.id) {
      <wz-market-card
        [name]="card.name"
        [specialValue]="card.specialValue"
        [isFav]="isFav()"
        (favOutput)="updateFav()"
      >
        @for (strip of card.strips; track strip.id) {
          <div class="odds odds-{{ strip.specialValuePlace }} oddsGroupCount-{{ columnCount() }}">
            @for (cell of strip.cells; track cell.id) {
              @if ('tipType' in cell) {
                <wz-live-odd
                  [matchCode]="matchCode()"
                  [liveBetPickCode]="getBetPickCode(cell)"
                  [specValue]="cell.specValue"
                  [oddValue]="getTipTypeDataValue(cell)"
                  [isNews]="odds().isNews"
                  [caption]="cell.caption"
                  [label]="cell.label"
                  [displaySpecifiers]="cell.displaySpecifiers"
                  [locked]="locked()"
                  (click)="addLiveTipToTicket(cell)"
                />
              } @else {
                <wz-special-value-column [specialValue]="cell.specialValue" />
              }
            }
          </div>
        }
      </wz-market-card>
    }
  `,
  styleUrl: '../../../offer/rows/odds-line.css',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveBetsSpecialGroupComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  readonly betPickGroup = input.required<PlacedGroup>();
  /**
   * Refuses clicks and is passed on to each odd, but has no say in which odds stand on the page:
   * that depends on areShut.
   */
  readonly locked = input.required<boolean>();
  /** Whether no odd of the match can be played. */
  readonly areShut = input.required<boolean>();

  private readonly favorites = inject(FavoriteService);
  private readonly helper = inject(LiveHelperService);
  private readonly marketCards = inject(LiveMarketCardsService);
  private readonly slip = inject(SlipSummary);
  private readonly vibration = inject(VibrationService);

  protected readonly matchCode = computed(() => this.liveMatch().matchCode);
  /**
   * Gets the signal itself, not its value, so matchCode has to be declared above: field
   * initialisers run from top to bottom.
   */
  protected readonly odds = liveOdds(this.matchCode);

  /** Most changes of the odds leave it as it is, and then nothing is laid out anew. */
  private readonly lines = computed(
    () => openLines(this.odds().betMap, this.betPickGroup(), this.areShut()),
    {
      equal: areSameLines,
    },
  );
  /**
   * Depends on the header as well as on the lines, because the names of the teams and the league
   * can be filled into names and captions. A new header object therefore lays the cards out again,
   * even when the lines are the same.
   */
  protected readonly cards = computed(() =>
    this.marketCards.getCards(this.liveMatch(), this.betPickGroup(), this.lines()),
  );
  protected readonly columnCount = computed(() => getColumnCount(this.betPickGroup()));
  /**
   * Only the sport and the group's id are passed, not the match. updateFav has to use the same
   * pair, or the mark on the card would not follow the click.
   */
  protected readonly isFav = computed(() =>
    this.favorites.isLiveGroupFav(this.sport(), String(this.betPickGroup().id)),
  );
  /**
   * Empty for a header without a sport. It may stand below isFav, which reads it only when it is
   * computed and not while the fields are set up.
   */
  private readonly sport = computed(() => this.liveMatch().sport ?? '');

  protected updateFav(): void {
    this.favorites.addOrRemoveLiveGroupFavorite(this.sport(), String(this.betPickGroup().id));
  }

  /**
   * Null when there is nothing to play at this cell now; addLiveTipToTicket relies on that to
   * refuse the click.
   */
  protected getTipTypeDataValue({ tipType, specValue }: LiveOddCell): number | null {
    return this.helper.getTipTypeDataValue(tipType, specValue, this.odds().betMap);
  }

  protected getBetPickCode({ tipType, specValue }: LiveOddCell): number | null {
    return this.helper.getBetPickCode(tipType, specValue, this.odds().betMap);
  }

  /**
   * The click is bound whatever state the odd is in, so the lock and the value are checked here,
   * at the moment of the click. Both checks come first, so that a refused click neither vibrates
   * nor touches the slip.
   */
  protected addLiveTipToTicket(cell: LiveOddCell): void {
    if (this.locked() || this.getTipTypeDataValue(cell) === null) return;
    this.vibration.vibrateOnce();
    this.slip.change((tickets) => {
      tickets.addLiveTipToTicket(cell.tipType, cell.specValue, this.liveMatch(), this.betPickGroup(), {
        matchListCategory: MatchListCategory.SPECIAL,
        matchIndexFromList: 0,
      });
    });
  }
}

const areSameLines = (one: OpenLine[], other: OpenLine[]): boolean =>
  JSON.stringify(one) === JSON.stringify(other);
