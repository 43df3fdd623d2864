import { computed, inject, Signal, signal } from '@angular/core';
import { PlacedGroup } from '../../../offer/catalogue/bet-pages';
import { BetPickService } from '../../../offer/catalogue/bet-pick.service';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { isPlayable } from '../../../live/odds/live-helper.service';
import { liveOdds, LiveOddsNow, liveResult } from '../../../live/store/live-match';
import { isRunning } from '../../../live/store/live-lists';
import type { LiveMatchHeader, LiveResult } from '../../../live/store/live-records';
import { isOnPage } from './live-market-cards.service';

/** The markets of a running match that have odds. Create it where a component is created. */
export class LiveMarkets {
  private readonly betPicks = inject(BetPickService);
  private readonly favorites = inject(FavoriteService);

  private readonly odds: Signal<LiveOddsNow>;
  private readonly result: Signal<LiveResult | undefined>;
  private readonly sport = computed(() => this.match()?.sport ?? '');
  private readonly phase = computed(() => this.result()?.phase ?? null);

  /**
   * Whether no odd can be played, as after a goal. Markets then stay, with their odds shut: they will be back in
   * a moment, unless the match is over. That it has stopped its status says too, but before or after the odds do.
   */
  readonly areShut = computed(() => {
    const match = this.match();
    if (!match || !isRunning(match)) return false;
    for (const lines of this.odds().betMap?.values() ?? []) {
      for (const odd of lines.values()) if (isPlayable(odd)) return false;
    }
    return true;
  });

  /** In the order of the bet page of the match's phase. */
  private readonly placed = computed(() =>
    this.betPicks.getPlacedGroups('MOBILE_LIVE_SPECIAL', this.sport(), this.phase()),
  );
  /** Most changes of the odds leave it as it is. */
  private readonly open = computed(() => this.placed().filter(({ tipTypes }) => this.hasOdd(tipTypes)), {
    equal: sameEntries,
  });

  /** Null is every line. */
  readonly selectedLine = signal<number | null>(null);
  /** Those whose markets have their first odd. */
  readonly lines = computed(
    () => {
      const offered = this.placed().filter(({ tipTypes }) => this.hasOdd(tipTypes.slice(0, 1)));
      const codes = new Set(offered.map(({ lineCode }) => lineCode));
      return (this.betPicks.data?.betLines ?? []).filter(({ code }) => codes.has(code));
    },
    { equal: sameEntries },
  );
  /** The user's favourites first. */
  readonly betPickGroups = computed(() => {
    const line = this.selectedLine();
    const groups = this.open()
      .filter(({ lineCode }) => line === null || lineCode === line)
      .sort((one, other) => (one.rowPosition ?? 0) - (other.rowPosition ?? 0));
    const isFav = ({ id }: PlacedGroup) => this.favorites.isLiveGroupFav(this.sport(), String(id));
    return [...groups.filter(isFav), ...groups.filter((group) => !isFav(group))];
  });

  constructor(
    matchCode: Signal<number>,
    private readonly match: Signal<LiveMatchHeader | undefined>,
  ) {
    this.odds = liveOdds(matchCode);
    this.result = liveResult(matchCode);
  }

  private hasOdd(tipTypes: number[]): boolean {
    const { betMap } = this.odds();
    const areShut = this.areShut();
    return tipTypes.some((tipType) =>
      [...(betMap?.get(String(tipType))?.values() ?? [])].some((odd) => isOnPage(odd, areShut)),
    );
  }
}

const sameEntries = <T>(one: T[], other: T[]): boolean =>
  one.length === other.length && one.every((entry, place) => entry === other[place]);
