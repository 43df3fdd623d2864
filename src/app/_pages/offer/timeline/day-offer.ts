import { formatDate } from '@angular/common';
import { computed, inject, linkedSignal, Signal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ProductListName } from '../../../core/analytics/match-list';
import { UserSteps } from '../../../core/analytics/user-steps';
import { keptResource } from '../../../core/http/kept-resource';
import { PlatformTime } from '../../../core/platform-time';
import { today } from '../../../offer/categories/today';
import { narrowed } from '../../../offer/client/match-query';
import { PrematchService } from '../../../offer/client/prematch.service';
import { currentAnnex } from '../../../offer/client/time-filter';
import { EsMatch, readMatch } from '../../../offer/es-match';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import type { FilteredOffer } from '../../../offer/filters/offer-filters.component';
import { HourRange, isInHours, isSameRange, LAST_HOUR } from './hour-range';

const ALL_HOURS: HourRange = { lower: 0, upper: LAST_HOUR };

/**
 * All matches of one day. They are asked for once a day chosen; everything else narrows what has come, so that
 * it shows at once. Make one in a field of the page.
 */
export class DayOffer implements FilteredOffer {
  private readonly favorites = inject(FavoriteService);
  private readonly prematch = inject(PrematchService);
  private readonly steps = inject(UserSteps);
  private readonly translate = inject(TranslateService);

  private readonly platformTime = inject(PlatformTime);
  private readonly today = today();
  /** A day that is over gives way to today. */
  readonly day = linkedSignal<Date, Date>({
    source: this.today,
    computation: (today, previous) => (previous && previous.value >= today ? previous.value : today),
  });
  /** Each day starts with what is left of it. */
  readonly time = linkedSignal<Date, HourRange>({
    source: this.today,
    computation: () => ({ lower: this.platformTime.date().getHours(), upper: LAST_HOUR }),
    equal: isSameRange,
  });
  readonly favStarOn = signal(false);

  readonly reply = keptResource({
    renewsWhenOld: true,
    params: () => ({
      lang: this.translate.getCurrentLang() ?? 'en',
      day: formatDate(this.day(), 'dd.MM.yyyy', 'en-US'),
    }),
    stream: ({ lang, day }) =>
      this.prematch
        .getOfferTimeMatches(lang, currentAnnex(), day)
        .pipe(map(({ esMatches }) => (esMatches ?? []).map(readMatch))),
  });
  readonly full = computed(() => (this.reply.hasValue() ? this.reply.value() : []));

  /** A new record whenever the user narrows the day in another way. */
  private readonly narrowing = computed(() => ({
    isInTime: isInHours(this.day(), this.time()),
    query: this.query().trim(),
    favStarOn: this.favStarOn(),
  }));
  private readonly ofAllSports = computed(() => {
    const { isInTime, query, favStarOn } = this.narrowing();
    const favorites = favStarOn ? this.favorites.getFavoritePMIds() : null;
    const inTime = this.full().filter(({ kickOffTime }) => isInTime(kickOffTime));
    return narrowed(inTime, query, favorites);
  });
  readonly sports = computed(() => sportsOf(this.ofAllSports()), {
    equal: (one, other) => one.join() === other.join(),
  });

  /** Null is every sport. Each choice is a new record, by which the list knows that it starts again. */
  readonly choice = linkedSignal<unknown, { sport: string | null }>({
    source: this.narrowing,
    computation: () => ({ sport: null }),
  });
  /** Not one that has left the day. */
  readonly selectedSport = computed(
    () => this.sports().find((sport) => sport === this.choice().sport) ?? null,
  );
  readonly column = linkedSignal({ source: this.selectedSport, computation: () => 1 });
  readonly matches = computed(() => {
    const sport = this.selectedSport();
    return sport ? this.ofAllSports().filter((match) => match.sport === sport) : this.ofAllSports();
  });

  constructor(private readonly query: Signal<string>) {}

  updateSelectedSport(sport: string | null): void {
    this.steps.tell({ kind: 'sport chosen', list: ProductListName.TIME, sport });
    this.choice.set({ sport });
  }

  updateColumn(column: number): void {
    this.column.set(column);
  }

  /** The whole day; the text is its owner's to take back. */
  showAll(): void {
    this.time.set(ALL_HOURS);
    this.favStarOn.set(false);
  }
}

/** In the order of their tokens. */
export function sportsOf(matches: Pick<EsMatch, 'sport' | 'sportToken'>[]): string[] {
  const tokens = new Set(matches.map(({ sport, sportToken }) => sportToken || `#${sport}`));
  return [...new Set([...tokens].sort().map((token) => token.split('#')[1] ?? ''))].filter(Boolean);
}
