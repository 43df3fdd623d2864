import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatchListCategory, ProductListName } from '../../core/analytics/match-list';
import { OfferBySport } from '../client/offer-by-sport';
import { PrematchService } from '../client/prematch.service';
import { OfferSectionComponent } from './offer-section.component';

/** The first of the matches that everybody looks for, on the home page. */
@Component({
  selector: 'wz-top-container',
  imports: [OfferSectionComponent],
  template: `
    <wz-offer-section
      isHome
      location="top-container"
      [offer]="offer"
      [category]="category"
      [loadingCount]="offset()"
      [most]="10"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopContainerComponent {
  /** The most matches that the platform is asked for. */
  readonly offset = input.required<number>();

  protected readonly category = MatchListCategory.TOP;
  private readonly prematch = inject(PrematchService);
  protected readonly offer = new OfferBySport({
    list: ProductListName.TOP,
    sports: (lang, annex) => this.prematch.getSportsForTopMatches(lang, annex),
    matches: (lang, sport, annex) => this.prematch.getOfferTopMatches(lang, sport, annex, this.offset()),
  });

  /** Asks for sports and matches again, and leaves those in view until the replies come. */
  initComponent(): void {
    this.offer.reload();
  }
}
