import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatchListCategory, ProductListName } from '../../core/analytics/match-list';
import { noneFound } from '../client/none-found';
import { OfferBySport } from '../client/offer-by-sport';
import { PrematchService } from '../client/prematch.service';
import { OfferSectionComponent } from './offer-section.component';

/** The matches that start next, by sport. */
@Component({
  selector: 'wz-last-minute-container',
  imports: [OfferSectionComponent],
  template: `
    <wz-offer-section
      [location]="location"
      [offer]="offer"
      [category]="category"
      [loadingCount]="offset()"
      [isHome]="isHome()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LastMinuteContainerComponent {
  /** The most matches that the platform is asked for. */
  readonly offset = input.required<number>();
  /** Whether it is a section of the home page. */
  readonly isHome = input(false, { transform: booleanAttribute });

  readonly location = 'last-minute-container';
  protected readonly category = MatchListCategory.LAST_MINUTE;
  private readonly prematch = inject(PrematchService);
  readonly offer = new OfferBySport({
    list: ProductListName.TIME,
    sports: (lang, annex) => this.prematch.getSportsForLastMinuteMatches(lang, annex),
    matches: (lang, sport, annex) =>
      this.prematch.getOfferLastMinuteMatches(lang, sport, annex, this.offset()),
  });
  readonly isEmpty = noneFound(this.offer.status, this.offer.matches);

  /** Asks for sports and matches again, and leaves those in view until the replies come. */
  initComponent(): void {
    this.offer.reload();
  }
}
