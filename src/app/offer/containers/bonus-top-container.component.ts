import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatchListCategory, ProductListName } from '../../core/analytics/match-list';
import { OfferBySport } from '../client/offer-by-sport';
import { PrematchService } from '../client/prematch.service';
import { OfferSectionComponent } from './offer-section.component';

/** The first matches with a bonus tip, on the home page. */
@Component({
  selector: 'wz-bonus-top-container',
  imports: [OfferSectionComponent],
  template: `
    <wz-offer-section
      isHome
      location="bonus-top-container"
      [offer]="offer"
      [category]="category"
      [loadingCount]="offset()"
      [most]="10"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusTopContainerComponent {
  /** The most matches that the platform is asked for. */
  readonly offset = input.required<number>();

  protected readonly category = MatchListCategory.BONUS;
  private readonly prematch = inject(PrematchService);
  protected readonly offer = new OfferBySport({
    list: ProductListName.BONUS,
    sports: (lang, annex) => this.prematch.getSportsForBonusMatches(lang, annex),
    matches: (lang, sport, annex) => this.prematch.getOfferBonusMatches(lang, sport, annex, this.offset()),
  });

  /** Asks for sports and matches again, and leaves those in view until the replies come. */
  initComponent(): void {
    this.offer.reload();
  }
}
