/*
 * Loads the leagues for a sport or a promo tag and shows each as an accordion, favourites first. A
 * change of the time filter leads to a new request, and the reply flows through `loaded` into the
 * sorted list and the empty state. Which accordion starts open is decided from the history state
 * or the league remembered in `FilterParamsService`. Accordions report back through
 * `leagueSelected`, which updates that memory and passes the id on to the parent. Navigations that
 * end at the same address are handled apart, since they bring no new list.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, Observable, of, pairwise } from 'rxjs';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { whileShown } from '../../core/view/while-shown';
import { CategoriesService } from '../client/categories.service';
import { FilterParamsService } from '../client/filter-params.service';
import { LeaguesService } from '../client/leagues.service';
import { offerInTime } from '../client/offer-in-time';
import { ALL_TIMES, Annex } from '../client/time-filter';
import { OfferCategory, TimeFilter } from '../es-match';
import { FavoriteService } from '../favorites/favorite.service';
import { favoritesFirst } from '../favorites/favorites-first';
import { LeaguesAccordionComponent } from './leagues-accordion.component';

/** The leagues of one sport, or those of a promo tag, under the time filter of the offer. */
@Component({
  selector: 'wz-leagues-list',
  imports: [LeaguesAccordionComponent, LoadStateComponent],
  template: `
    <wz-load-state
      [reply]="reply"
      [isEmpty]="isEmpty()"
      failedHeading="message.offer_failed"
      emptyHeading="no_matches_for_selected_filter"
      emptyText="message.other_time"
      [isFiltered]="filter().type !== 'all'"
      (showAll)="showAllTimes()"
    >
      @for (league of leagues(); track league.id) {
        <wz-leagues-accordion
          [id]="'league_' + league.id"
          [league]="league"
          [sportId]="sportId()"
          [tagId]="tagId()"
          [filter]="filter()"
          [column]="column()"
          [openAtStart]="league.id === leagueToOpen()"
          (leagueSelected)="leagueSelected($event)"
        />
      }
    </wz-load-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeagueListComponent {
  readonly sportId = input<string | null>(null);
  readonly tagId = input<string | null>(null);
  readonly column = input(1);
  /** The id of a league that has been opened and has its matches. */
  // eslint-disable-next-line @angular-eslint/no-output-native -- The list itself never scrolls.
  readonly scroll = output<string>();

  private readonly categories = inject(CategoriesService);
  private readonly favorites = inject(FavoriteService);
  private readonly filterParams = inject(FilterParamsService);
  private readonly leaguesService = inject(LeaguesService);

  protected readonly filter = toSignal(whileShown(this.filterParams.currentFilter), {
    initialValue: this.filterParams.selectedFilter,
  });
  protected readonly reply = offerInTime(this.filter, (lang, annex, filter) =>
    this.request(lang, annex, filter),
  );
  /**
   * Without a reply this is an empty list, just like a reply that holds no league; `isEmpty`
   * therefore asks for a value as well, so that loading does not look like an empty offer.
   */
  private readonly loaded = computed(() => (this.reply.hasValue() ? this.reply.value() : []));
  /**
   * Follows the marks too: with leagues a, b, c, marking b moves it to the front at once, giving
   * b, a, c, without another request.
   */
  protected readonly leagues = computed(() =>
    favoritesFirst(this.loaded(), this.favorites.leagueFavoriteSet),
  );
  protected readonly isEmpty = computed(() => this.reply.hasValue() && this.loaded().length === 0);
  /** Looked up whenever leagues arrive: the one that the way here names, or else the one last open. */
  protected readonly leagueToOpen = computed(() => {
    // Read only to depend on it. The history state is no signal, so without this line the lookup
    // would not run again when new leagues arrive.
    this.loaded();
    return namedLeague() ?? this.filterParams.selectedLeagueId;
  });
  private readonly accordions = viewChildren(LeaguesAccordionComponent);

  /**
   * `pairwise` passes nothing until a second navigation has ended; the first one seen only
   * supplies the address to compare with.
   */
  constructor() {
    // A link to a league of the list in view changes nothing but the state of the address.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        pairwise(),
        filter(([before, now]) => before.urlAfterRedirects === now.urlAfterRedirects),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // With the address unchanged, the state may still name another league. If it names none,
        // or one that is not in the list, no accordion matches and nothing opens.
        const wanted = namedLeague();
        this.accordions()
          .find(({ league }) => league().id === wanted)
          ?.open();
      });
  }

  /** Asks again; leagues that are open stay open. */
  loadLeagues(): void {
    this.reply.reload();
  }

  protected showAllTimes(): void {
    this.filterParams.changeFilter(ALL_TIMES);
  }

  protected leagueSelected(leagueId: string | null): void {
    // Null is stored as well, so that the next arrival of leagues does not reopen one, unless the
    // history state names it. Only a real id is passed on to the parent.
    this.filterParams.selectedLeagueId = leagueId;
    if (leagueId !== null) this.scroll.emit(leagueId);
  }

  private request(lang: string, annex: Annex, filter: TimeFilter): Observable<OfferCategory[]> {
    // The tag wins when both are given. Its reply has the leagues one level down, as children of
    // the categories, so these are flattened into one list; a category without children adds
    // nothing.
    const [sport, tag] = [this.sportId(), this.tagId()];
    if (tag) {
      return this.categories
        .getCategoriesForPromoTag(lang, annex, tag, filter)
        .pipe(map(({ categories }) => (categories ?? []).flatMap(({ children }) => children ?? [])));
    }
    // With neither tag nor sport there is nothing to ask for, and an empty list is returned
    // without a request. For a sport the categories in the reply are themselves the leagues, so no
    // flattening is needed.
    if (!sport) return of([]);
    return this.leaguesService
      .getAllCategoryLeagues(lang, sport, annex, filter)
      .pipe(map(({ categories }) => categories ?? []));
  }
}

/** The league that the way to this page names. */
function namedLeague(): string | null {
  // The state can be null, hence the empty object. A number is turned into text, 42 into '42',
  // because league ids are compared as strings.
  const { leagueId } = (history.state ?? {}) as { leagueId?: string | number };
  return leagueId === undefined ? null : String(leagueId);
}
