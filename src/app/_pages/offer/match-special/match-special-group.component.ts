/*
 * Lays out one market as cards of odds. The service makes the cards from the match and the market;
 * a card holds strips, and a strip holds cells, which are either an odd or a column with a special
 * value. The star belongs to the market and not to a card, so all cards of the market show the
 * same one, and a tap on any of them changes it for all.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { PlacedGroup } from '../../../offer/catalogue/bet-pages';
import { EsMatch } from '../../../offer/es-match';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { MarketCardComponent } from '../../../offer/markets/market-card.component';
import { MarketCardsService } from '../../../offer/markets/market-cards.service';
import { getColumnCount } from '../../../offer/rows/odds-line.service';
import { PrematchOddComponent } from '../../../offer/rows/prematch-odd.component';
import { SpecialValueColumnComponent } from '../../../offer/rows/special-value-column.component';

/** One market of the match. */
@Component({
  selector: 'wz-match-special-group',
  imports: [MarketCardComponent, PrematchOddComponent, SpecialValueColumnComponent],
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
                <wz-odd
                  [match]="match()"
                  [tipTypeCode]="cell.tipType"
                  [oddValue]="cell.oddValue"
                  [specValue]="cell.specValue"
                  [showSpecVal]="cell.showSpecVal"
                  [betPickGroup]="betPickGroup()"
                  [matchListCategory]="specialGA4Category"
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
export class MatchSpecialGroupComponent {
  readonly match = input.required<EsMatch>();
  readonly betPickGroup = input.required<PlacedGroup>();

  /**
   * Held in a field so that the template can hand it to each odd.
   */
  protected readonly specialGA4Category = MatchListCategory.SPECIAL;

  private readonly favorites = inject(FavoriteService);
  private readonly marketCards = inject(MarketCardsService);

  /**
   * Computed, so the cards are not built again on every check of the view, only after something
   * they were made from has changed.
   */
  protected readonly cards = computed(() => this.marketCards.getCards(this.match(), this.betPickGroup()));
  /**
   * Ends up in a class name, so 3 columns give oddsGroupCount-3, which the style sheet has to
   * know.
   */
  protected readonly columnCount = computed(() => getColumnCount(this.betPickGroup()));
  /**
   * A favourite is kept by sport and market id, the id as text. The container sorts by the same
   * pair, and updateFav must use it too, or the star would show something other than what was
   * changed.
   */
  protected readonly isFav = computed(() =>
    this.favorites.isPMGroupFav(this.match().sport, String(this.betPickGroup().id)),
  );

  /**
   * Keeps no state here: the service is told, and isFav reads the answer from there.
   */
  protected updateFav(): void {
    this.favorites.addOrRemovePMGroupFavorite(this.match().sport, String(this.betPickGroup().id));
  }
}
