/*
 * Turns the search service's streams of results, loading and failure into signals, and combines
 * them into one load state for the view. The page never sends a text itself: it shows what the
 * service has found, asks it to repeat a search, and clears it on the way back.
 */
import { ChangeDetectionStrategy, Component, computed, effect, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { WayBack } from '../../../core/navigation/way-back';
import { IconComponent } from '../../../core/ui/icon.component';
import { Load } from '../../../core/ui/load-state.component';
import { NoticeComponent } from '../../../core/ui/notice.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';
import { CameraLinkComponent } from '../../../live/camera-odds/camera-link.component';
import { SearchService } from '../../../offer/client/search.service';
import { LoadingRowsComponent } from '../../../offer/rows/loading-rows.component';
import { MatchListComponent } from '../../../offer/rows/match-list.component';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';
import { SearchBarComponent } from './search-bar.component';

/** The matches that a text finds. On the desktop it is typed in the menu beside the page. */
@Component({
  selector: 'wz-search',
  imports: [
    BasePage,
    CameraLinkComponent,
    IconComponent,
    LoadingRowsComponent,
    MatchListComponent,
    NoticeComponent,
    OfferStateComponent,
    SearchBarComponent,
    TranslatePipe,
  ],
  templateUrl: './search.page.html',
  styles: `
    h1 {
      text-transform: uppercase;
    }
    /* A quick answer needs no announcement. */
    wz-loading-rows {
      animation: appear 1ms 300ms backwards;
    }
    @keyframes appear {
      from {
        visibility: hidden;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchPage {
  private readonly search = inject(SearchService);
  private readonly wayBack = inject(WayBack);
  protected readonly viewType = inject(ViewTypeService);
  protected readonly category = MatchListCategory.SEARCH;
  protected readonly closeIcon = closeOutline;

  /** What the last text has found stays in view until the next one has been answered. */
  protected readonly searchResult = toSignal(this.search.getSearchResultAsObservable(), {
    requireSync: true,
  });
  /**
   * With requireSync the stream must give a value on subscription, otherwise toSignal throws. In
   * return the signal is never undefined.
   */
  protected readonly loading = toSignal(this.search.getLoadingAsObservable(), { requireSync: true });
  private readonly failed = toSignal(this.search.getFailedAsObservable(), { requireSync: true });

  /**
   * Null means that there is no result yet, while an empty list is an answer without matches and
   * counts as searched. The other two signals cover a first search that is still running or has
   * failed.
   */
  protected readonly isSearched = computed(
    () => this.searchResult() !== null || this.loading() || this.failed(),
  );
  protected readonly offer: Load = {
    status: computed(() => {
      // With five matches in view and a new text on its way, the status does not go to loading, so
      // the rows can stay. With null or an empty list there is nothing to keep.
      if (this.loading() && !this.searchResult()?.length) return 'loading';
      return this.failed() ? 'error' : 'resolved';
    }),
    error: computed(() => (this.failed() ? new Error('The search has failed') : undefined)),
    // The service repeats the search without being given a text, as this page does not know it.
    reload: () => {
      this.search.searchAgain();
      return true;
    },
  };

  constructor() {
    // Injected outside the effect, whose callback has no injection context.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // However far the last matches were scrolled, the next ones are read from the first.
    effect(() => {
      // An empty list is truthy too, so an answer without matches also scrolls up; only null does
      // not. The content element may still be absent on the first run.
      if (this.searchResult()) void host.querySelector('ion-content')?.scrollToTop();
    });
  }

  protected navBack(): void {
    // The result is held by the service, so leaving the page would not empty it.
    this.search.clearSearch();
    void this.wayBack.go();
  }
}
