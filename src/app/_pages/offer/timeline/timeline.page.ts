/*
 * Joins the search text of the top bar to the matches of one day. The text goes through
 * queryString into DayOffer, which narrows the matches, and the page takes its list and its empty
 * state from there. Each new choice that the offer records sends the content back to its top.
 */
import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { whileShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { noneFound } from '../../../offer/client/none-found';
import { SearchService } from '../../../offer/client/search.service';
import { TimelineContainerComponent } from '../../../offer/containers/timeline-container.component';
import { FavoriteSwitchComponent } from '../../../offer/favorites/favorite-switch.component';
import { OfferFiltersComponent } from '../../../offer/filters/offer-filters.component';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';
import { DayOffer } from './day-offer';
import { TimeFilterComponent } from './time-filter.component';

/** The matches of one day, by the hour. */
@Component({
  selector: 'wz-timeline',
  imports: [
    BasePage,
    FavoriteSwitchComponent,
    OfferFiltersComponent,
    OfferStateComponent,
    TimeFilterComponent,
    TimelineContainerComponent,
    TranslatePipe,
  ],
  templateUrl: './timeline.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimelinePage {
  private readonly search = inject(SearchService);
  private readonly queryString = toSignal(whileShown(this.search.getNavTopSarchAsObs()), {
    initialValue: '',
  });

  /**
   * The query signal has to stand above this field, as it is handed over here. DayOffer calls
   * inject() itself, which works only in an injection context such as a field initializer.
   */
  protected readonly offer = new DayOffer(this.queryString);
  protected readonly isEmpty = noneFound(this.offer.reply.status, this.offer.matches);

  private readonly list = viewChild.required<TimelineContainerComponent, ElementRef<HTMLElement>>(
    TimelineContainerComponent,
    { read: ElementRef },
  );

  constructor() {
    effect(() => {
      // Read only so that the effect depends on it. Each choice is a new object, so choosing the
      // same sport again scrolls up as well.
      this.offer.choice();
      void this.list().nativeElement.closest('ion-content')?.scrollToTop();
    });
  }

  protected showAll(): void {
    this.offer.showAll();
    // DayOffer only reads the text, so it has to be emptied at its source, or it would go on
    // narrowing the whole day.
    this.search.updateNavTopSearch('');
  }
}
