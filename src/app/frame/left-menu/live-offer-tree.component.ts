/*
 * Turns the state of the live store into counted rows and passes the user's choice on to the live
 * filter. The store's counts come from plain method calls, which signals can't follow, so its
 * messages are turned into a signal that makes them be read again. From these counts follow the
 * total and the rows of the sports. Choosing a sport or the favourites updates `LiveFilterService`
 * and then emits `chosen`, so that the parent can react after the filter is set.
 */
import { UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import appsOutline from 'icons/apps-outline.svg';
import gameControllerOutline from 'icons/game-controller-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import star from 'icons/star.svg';
import { map, merge } from 'rxjs';
import { ProductListName } from '../../core/analytics/match-list';
import { UserSteps } from '../../core/analytics/user-steps';
import { ESPORTS_LIVE, RoutePath } from '../../core/navigation/route-path';
import { TranslationsService } from '../../core/texts/translations.service';
import { IconComponent } from '../../core/ui/icon.component';
import { LoadingLinesComponent } from '../../core/ui/loading-lines.component';
import { whileShown } from '../../core/view/while-shown';
import { LiveFilterService } from '../../live/filters/live-filter.service';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { runningMatches } from '../../live/store/running-matches';
import { KeroEvents } from '../../offer/extra-events/kero-events';
import { FavoriteService } from '../../offer/favorites/favorite.service';
import { sportIcon } from '../../offer/rows/sport-icons';
import { OpenPages } from '../open-pages';

/** The running sports and the user's favourite matches, each with how many of its matches run. */
@Component({
  selector: 'wz-live-offer-tree',
  imports: [IconComponent, LoadingLinesComponent, RouterLink, TranslatePipe, UpperCasePipe],
  templateUrl: './live-offer-tree.component.html',
  styleUrl: '../../core/ui/list-row.css',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveOfferTreeComponent {
  /** Also for what was chosen before. */
  readonly chosen = output();

  private readonly favorites = inject(FavoriteService);
  protected readonly filters = inject(LiveFilterService);
  private readonly kero = inject(KeroEvents);
  protected readonly pages = inject(OpenPages);
  private readonly steps = inject(UserSteps);
  private readonly store = inject(LiveMessageProcessorService);
  private readonly translations = inject(TranslationsService);

  protected readonly icons = {
    all: appsOutline,
    star,
    esports: gameControllerOutline,
    extraEvents: rocketOutline,
  };
  protected readonly sportIcon = sportIcon;
  protected readonly esportsPage = ESPORTS_LIVE;
  protected readonly path = RoutePath;

  /**
   * Undefined, and so not ready, until the store first emits.
   */
  protected readonly isReady = toSignal(this.store.getInitMessageProceededObservable());
  protected readonly selectedSport = toSignal(this.filters.getSelectedSportAsObservable());
  protected readonly isFavoriteOn = toSignal(this.filters.getFavoriteOnAsObservable());
  private readonly kind = toSignal(this.filters.getSelectedLiveFilterAsObservable());

  private readonly running = runningMatches();
  /**
   * The set is searched for the id as a string, because a `Set` doesn't take the number 7 for the
   * string `'7'`. Favourites that aren't running are left out of the count.
   */
  protected readonly favoriteCount = computed(() => {
    const marked = this.favorites.getLMFavoriteSet();
    return this.running().filter(({ id }) => marked.has(String(id))).length;
  });

  /** A match that is already running can get a tracker or a stream. */
  private readonly lastChange = toSignal(
    whileShown(
      merge(this.store.getInitMessageProceededObservable(), this.store.getHeaderChangedObservable()).pipe(
        map(() => ({})),
      ),
    ),
  );
  /**
   * The two signals are read just to make this depend on them; their values aren't used. Without
   * these reads the counts would keep their first state.
   */
  private readonly sportMatchesCount = computed(() => {
    this.lastChange();
    this.kind(); // The service knows by what kind it judges.
    return this.store.getMatchesCountMap();
  });
  /**
   * Counts of 12, 5 and 3 give 20. The starting value 0 covers an empty map, on which `reduce`
   * would throw without it.
   */
  protected readonly allCount = computed(() =>
    [...this.sportMatchesCount().values()].reduce((sum, count) => sum + count, 0),
  );
  /** What is chosen stays when its last match ends, or nothing would say why the list is empty. */
  protected readonly sports = computed(() => {
    // A sport without an entry in the map counts as 0. Rows are flagged with `isShown` and not
    // removed: with 4 matches it is true, with 0 it is true just for the selected sport. A
    // selected sport that the store no longer lists gets no row at all.
    const counts = this.sportMatchesCount();
    return this.store.getSportsRunning().map(({ value }) => {
      const count = counts.get(value) ?? 0;
      const isShown = count > 0 || value === this.selectedSport();
      return { value, count, isShown, extraEvents: this.kero.getLiveEventsCount(value) };
    });
  });

  protected getSportName(code: string): string {
    return this.translations.getSportName(code);
  }

  /**
   * Null is passed on like a code, to the report as well as to the filter. There is no check for a
   * repeated choice, so `chosen` is emitted for that too.
   */
  protected selectSport(sport: string | null): void {
    this.steps.tell({ kind: 'sport chosen', list: ProductListName.LIVE_LEAGUE, sport });
    this.filters.updateSelectedSport(sport);
    this.chosen.emit();
  }

  /**
   * Reports the choice and no more: the filter stays as it is and `chosen` isn't emitted.
   */
  protected tellOfEsports(): void {
    this.steps.tell({ kind: 'sport chosen', list: ProductListName.LIVE, sport: 'E' });
  }

  /**
   * Switches on and never toggles, so a second click leaves the favourites chosen.
   */
  protected selectFavorites(): void {
    this.filters.setFavoriteOn(true);
    this.chosen.emit();
  }
}
