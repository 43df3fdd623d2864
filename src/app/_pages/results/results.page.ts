/*
 * Shows match results by sport and lets them be narrowed by search text and favourites.
 * `ResultsService` holds the data and the choices; the page turns its observables into signals and
 * derives rows and load state from them. The service's subscriptions live only while the page is
 * shown: they are set up on showing and ended on hiding or destruction. Search text from the bar
 * is passed on to the service and remembered for the next showing.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { renewWhenOld } from '../../core/http/renew-when-old';
import type { Load } from '../../core/ui/load-state.component';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { pageShown, whileShown } from '../../core/view/while-shown';
import { BasePage } from '../../frame/base-page.component';
import { ConnectionLostComponent } from '../../live/filters/connection-lost.component';
import { MessageDispatcherService } from '../../live/message-dispatcher.service';
import { SearchService } from '../../offer/client/search.service';
import { FavoriteSwitchComponent } from '../../offer/favorites/favorite-switch.component';
import { SportFilterComponent } from '../../offer/filters/sport-filter.component';
import { ResultsContainerComponent } from '../../results/results-container.component';
import { ResultsDateFilterComponent } from '../../results/results-date-filter.component';
import { ResultsService } from '../../results/results.service';

/** How matches stand and have ended. On the desktop, the menu beside the list offers what its header does here. */
@Component({
  selector: 'wz-results',
  imports: [
    BasePage,
    ConnectionLostComponent,
    FavoriteSwitchComponent,
    LoadStateComponent,
    ResultsContainerComponent,
    ResultsDateFilterComponent,
    SportFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './results.page.html',
  styleUrl: './results.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultsPage {
  protected readonly results = inject(ResultsService);
  private readonly search = inject(SearchService);
  protected readonly viewType = inject(ViewTypeService);

  protected readonly showLive = toSignal(this.results.getShowLiveAsObservable());
  protected readonly showFavorite = toSignal(this.results.getShowFavoriteAsObservable());
  private readonly queryString = toSignal(this.results.getQueryStringAsObservable());
  /**
   * With `requireSync` the observable has to emit at once on subscribing, or `toSignal` throws. In
   * return the type has no undefined, unlike the signals above.
   */
  protected readonly dateFilter = toSignal(this.results.getDateFilterAsObservable(), { requireSync: true });
  protected readonly sports = toSignal(this.results.getSportsAsObservable(), { requireSync: true });
  protected readonly selectedSport = toSignal(this.results.getSelectedSportAsObservable(), {
    requireSync: true,
  });
  private readonly resultMap = toSignal(this.results.getResultMapAsObservable());

  protected readonly showBusy = toSignal(this.results.getShowBusyAsObservable());
  private readonly hasFailed = toSignal(this.results.getHasFailedAsObservable());
  /**
   * Gives the flags of the service the shape that the load state component expects. Busy wins over
   * failed, so a new try after a failure shows as loading and not as an error.
   */
  protected readonly state: Load = {
    status: computed(() => (this.showBusy() ? 'loading' : this.hasFailed() ? 'error' : 'resolved')),
    error: computed(() => (this.hasFailed() ? new Error('No results') : undefined)),
    // True tells the caller that a reload has been started.
    reload: () => {
      this.results.loadAgain();
      return true;
    },
  };
  /** A text key while there is no connection. */
  protected readonly wsError = toSignal(inject(MessageDispatcherService).getWebsocketErrorSubject(), {
    requireSync: true,
  });

  /**
   * Results that have not arrived yet, or that have no entry for the chosen sport, give an empty
   * list.
   */
  protected readonly rows = computed(() => this.resultMap()?.[this.selectedSport() ?? ''] ?? []);
  protected readonly isFiltered = computed(() => !!this.showFavorite() || !!this.queryString());
  /**
   * Both choices in one string, such as 'true/S', which changes as soon as either of them does.
   */
  protected readonly choice = computed(() => `${String(this.showLive())}/${String(this.selectedSport())}`);

  constructor() {
    // The field in the bar keeps its text while the page is behind another one.
    let searched: string | null = null;
    pageShown()
      .pipe(takeUntilDestroyed())
      .subscribe((isShown) => {
        if (!isShown) {
          // A hidden page stays alive, so its subscriptions have to be ended by hand.
          this.results.destorySubscriptions();
          return;
        }
        // The subscriptions were ended on hiding, so they are set up anew before the remembered
        // search is applied to them.
        this.results.init();
        if (searched) this.results.updateQueryString(searched);
      });
    // The time is passed as a function, so that it is read at each check and not just once now.
    renewWhenOld(
      () => this.results.answeredAt,
      () => {
        this.results.loadAgain();
      },
    );
    // Covers the page being removed, when no change to hidden need come first.
    inject(DestroyRef).onDestroy(() => {
      this.results.destorySubscriptions();
    });
    whileShown(this.search.getNavTopSarchAsObs())
      .pipe(takeUntilDestroyed())
      .subscribe((text) => {
        // Kept for the next showing; an empty text counts there as no search.
        searched = text;
        this.results.updateQueryString(text);
      });
  }

  /**
   * Takes back both things that `isFiltered` looks at, and empties the field in the bar so that it
   * does not show a search that no longer applies.
   */
  protected showAll(): void {
    this.search.updateNavTopSearch('');
    this.results.updateQueryString(null);
    this.results.updateShowFavorite(false);
  }
}
