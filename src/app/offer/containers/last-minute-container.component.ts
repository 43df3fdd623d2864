import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../analytics/match-list';
import { OfferBySport } from '../client/offer-by-sport';
import { PrematchService } from '../client/prematch.service';
import { OfferFiltersComponent } from '../filters/offer-filters.component';
import { MarketsInRow } from '../rows/markets-in-row';
import { MatchListComponent } from '../rows/match-list.component';
import { OfferStateComponent } from '../rows/offer-state.component';

/** The matches that start next, by sport. */
@Component({
  selector: 'wz-last-minute-container',
  imports: [MatchListComponent, OfferFiltersComponent, OfferStateComponent],
  providers: [MarketsInRow],
  template: `
    <wz-offer-filters [offer]="offer" [isEmpty]="isEmpty()" location="last-minute-container" />
    <wz-offer-state [offer]="offer" [isEmpty]="isEmpty()" [loadingCount]="offset()">
      <wz-match-list
        [matches]="offer.matches()"
        [choice]="offer.choice()"
        [isMixed]="!offer.selectedSport()"
        [column]="offer.column()"
        [category]="category"
      />
    </wz-offer-state>
  `,
  styles: `
    :host {
      display: block;
      background: var(--vx-surface-card);
    }
    wz-offer-filters {
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LastMinuteContainerComponent {
  /** The most matches that the platform is asked for. */
  readonly offset = input.required<number>();
  /** Whether it is a section of the home page, which shows one market. */
  readonly isHome = input(false, { transform: booleanAttribute });

  protected readonly category = MatchListCategory.LAST_MINUTE;

  private readonly prematch = inject(PrematchService);
  protected readonly offer = new OfferBySport({
    sports: (lang, annex) => this.prematch.getSportsForLastMinuteMatches(lang, annex),
    matches: (lang, sport, annex) =>
      this.prematch.getOfferLastMinuteMatches(lang, sport, annex, this.offset()),
  });
  /** Not while the matches are on their way, or the filters would jump at each choice. */
  protected readonly isEmpty = computed(
    () => this.offer.status() !== 'loading' && this.offer.matches().length === 0,
  );

  constructor() {
    inject(MarketsInRow).limit(() => (this.isHome() ? 1 : Infinity));
  }

  /** Asks for sports and matches again, and leaves those in view until the replies come. */
  initComponent(): void {
    this.offer.reload();
  }
}
