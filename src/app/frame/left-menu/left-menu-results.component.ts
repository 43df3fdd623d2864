/*
 * Shows the filters and the sports of the results and hands whatever the user picks straight to
 * `ResultsService`. A click calls an update method of the service, and the new state comes back
 * through the observables that are turned into signals here, so the marks on the rows follow the
 * service and not the click. The search text is the exception: it is held here as well, because
 * the field has to show blanks that the query lacks. While the service is busy, loading lines take
 * the place of the sports.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslationsService } from '../../core/texts/translations.service';
import { IconComponent } from '../../core/ui/icon.component';
import { LoadingLinesComponent } from '../../core/ui/loading-lines.component';
import { SearchFieldComponent } from '../../core/ui/search-field.component';
import { FavoriteSwitchComponent } from '../../offer/favorites/favorite-switch.component';
import { sportIcon } from '../../offer/rows/sport-icons';
import { ResultsDateFilterComponent } from '../../results/results-date-filter.component';
import { ResultsService } from '../../results/results.service';

/** The desktop's menu of the results. All that is chosen in it narrows the list beside it. */
@Component({
  selector: 'wz-left-menu-results',
  imports: [
    FavoriteSwitchComponent,
    IconComponent,
    LoadingLinesComponent,
    ResultsDateFilterComponent,
    SearchFieldComponent,
  ],
  template: `
    <wz-search-field
      [text]="text()"
      (textChange)="onSearchTermChange($event)"
      (entered)="text() && onSearchTermChange('')"
    />
    <div class="days">
      <wz-favorite-switch
        [isOn]="!!showFavorite()"
        (showFavoriteOutput)="results.updateShowFavorite($event)"
      />
      <wz-results-date-filter
        [showLive]="!!showLive()"
        [dateFilter]="dateFilter()"
        (selectedLiveOutput)="results.updateLive($event)"
        (selectedDateOutput)="results.updateSelectedDay($event)"
      />
    </div>
    @if (showBusy()) {
      <wz-loading-lines />
    } @else {
      <div class="sports">
        @for (sport of sports(); track sport) {
          @let isSelected = sport === selectedSport();
          <div class="row" [class.selected]="isSelected">
            <button
              type="button"
              class="line"
              [attr.aria-pressed]="isSelected"
              (click)="results.updateSelectedSport(sport)"
            >
              <wz-icon [svg]="sportIcon(sport)" />
              <span class="text">
                <span class="name">{{ translations.getSportName(sport) }}</span>
                @if (resultsMap()?.[sport]; as found) {
                  <span class="count">{{ found.length }}</span>
                }
              </span>
            </button>
          </div>
        }
      </div>
    }
  `,
  styleUrl: '../../core/ui/list-row.css',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
    }
    .days {
      display: flex;
      align-items: center;
    }
    wz-results-date-filter {
      flex: 1;
      min-width: 0;
    }
    .sports {
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuResultsComponent {
  /**
   * Has to stand above the signals: fields are initialised from top to bottom, and the `toSignal`
   * calls below read it at once.
   */
  protected readonly results = inject(ResultsService);
  protected readonly translations = inject(TranslationsService);
  protected readonly sportIcon = sportIcon;

  /**
   * Undefined until the first value, which counts as not busy. The list is drawn then, with no
   * rows as long as `sports` is undefined too.
   */
  protected readonly showBusy = toSignal(this.results.getShowBusyAsObservable());
  protected readonly sports = toSignal(this.results.getSportsAsObservable());
  /**
   * `requireSync` spares the template an undefined filter, but throws if the observable has no
   * value ready on subscription.
   */
  protected readonly dateFilter = toSignal(this.results.getDateFilterAsObservable(), { requireSync: true });
  protected readonly selectedSport = toSignal(this.results.getSelectedSportAsObservable());
  /**
   * A sport that is missing from the map gets no count, while an empty array is truthy and shows
   * 0.
   */
  protected readonly resultsMap = toSignal(this.results.getResultMapAsObservable());
  protected readonly showLive = toSignal(this.results.getShowLiveAsObservable());
  protected readonly showFavorite = toSignal(this.results.getShowFavoriteAsObservable());

  private readonly queryString = toSignal(this.results.getQueryStringAsObservable());
  /** As typed, with its blanks, until the list is shown whole again. */
  protected readonly text = linkedSignal<string, string>({
    source: () => this.queryString() ?? '',
    // Typing `real ` gives the query `real`. `'real '.trimEnd()` equals it, so the blank stays and
    // a second word can follow. A query that differs from the typed text, such as one reset
    // elsewhere, replaces it.
    computation: (query, previous) => (previous?.value.trimEnd() === query ? previous.value : query),
  });

  /**
   * Blanks at the end stay in the field but not in the query, and a text of nothing but blanks
   * goes out as null. The template also calls this with `''` when the field reports `entered` on a
   * text that isn't empty.
   */
  protected onSearchTermChange(text: string): void {
    this.text.set(text);
    this.results.updateQueryString(text.trimEnd() || null);
  }
}
