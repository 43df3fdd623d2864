import { computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';
import type { ProductListName } from '../../core/analytics/match-list';
import { UserSteps } from '../../core/analytics/user-steps';
import { keptResource } from '../../core/http/kept-resource';
import { BetPickService } from '../catalogue/bet-pick.service';
import { OfferListReply } from '../es-match';
import { Annex, currentAnnex } from './time-filter';

interface Requests {
  /** Under which name a choice of sport is measured. */
  list: ProductListName;
  /** Whether choosing the same sport again is measured too. */
  isRepeatMeasured?: boolean;
  sports: (lang: string, annex: Annex) => Observable<string[] | null>;
  matches: (lang: string, sport: string | null, annex: Annex) => Observable<OfferListReply>;
}

/**
 * An offer that the user looks through sport by sport, and the column of odds that its rows show. Make one
 * in a field of the page or section. A later choice, or another language, cancels the request under way.
 */
export class OfferBySport {
  private readonly betPicks = inject(BetPickService);
  private readonly steps = inject(UserSteps);
  private readonly translate = inject(TranslateService);
  private readonly lang = computed(() => this.translate.getCurrentLang() ?? 'en');

  /** How often each was asked for anew before it had come. */
  private readonly again = { sports: signal(0), matches: signal(0) };

  private readonly sportsReply = keptResource({
    renewsWhenOld: true,
    params: () => ({ lang: this.lang(), again: this.again.sports() }),
    stream: ({ lang }) => this.requests.sports(lang, currentAnnex()),
  });
  /** A failed or unchanged reply leaves the list as it was. */
  readonly sports = linkedSignal<string[] | null, string[]>({
    source: () => (this.sportsReply.hasValue() ? this.sportsReply.value() : null),
    computation: (reply, previous) => reply ?? previous?.value ?? [],
    equal: (one, other) => one.join() === other.join(),
  });

  /** Null is every sport. Each choice is a new record, by which a list knows that it starts again. */
  readonly choice = linkedSignal<string[], { sport: string | null }>({
    source: this.sports,
    computation: (sports, previous) => {
      const held = previous?.value ?? { sport: null };
      return held.sport === null || sports.includes(held.sport) ? held : { sport: null };
    },
  });
  readonly selectedSport = computed(() => this.choice().sport);

  /** Whether the matches could not be asked for again. */
  readonly isStale = signal(false);
  private readonly reply = keptResource({
    isStale: this.isStale,
    renewsWhenOld: true,
    params: () => ({ lang: this.lang(), sport: this.selectedSport(), again: this.again.matches() }),
    stream: ({ lang, sport }) =>
      this.requests.matches(lang, sport, currentAnnex()).pipe(map(({ esMatches }) => esMatches ?? [])),
  });
  readonly status = this.reply.status;
  readonly error = this.reply.error;
  readonly matches = computed(() => (this.reply.hasValue() ? this.reply.value() : []));

  private readonly groupFavOn = signal(false);
  /** Another sport starts with its own first one, also when the chosen sport has left the offer. */
  readonly column = linkedSignal({
    source: this.selectedSport,
    computation: (sport) => untracked(() => this.betPicks.getPMFirstColumn(sport, this.groupFavOn())),
  });

  constructor(private readonly requests: Requests) {
    let told: string | null = null;
    // Also when the sport has left the offer, and every sport is shown again.
    effect(() => {
      const sport = this.selectedSport();
      if (sport !== told) this.steps.tell({ kind: 'sport chosen', list: this.requests.list, sport });
      told = sport;
    });
  }

  updateSelectedSport(sport: string | null): void {
    const { list, isRepeatMeasured } = this.requests;
    if (isRepeatMeasured && sport === this.selectedSport())
      this.steps.tell({ kind: 'sport chosen', list, sport });
    this.choice.set({ sport });
    this.reload();
  }

  updateColumn(column: number): void {
    this.column.set(column);
  }

  updateGroupFav(isOn: boolean): void {
    this.groupFavOn.set(isOn);
  }

  /**
   * Asks for everything again and leaves what is shown in view until the replies come. So it does for what is
   * still on its way: a line that has died may never say so.
   */
  reload(): boolean {
    if (!this.sportsReply.reload()) this.again.sports.update((times) => times + 1);
    if (!this.reply.reload()) this.again.matches.update((times) => times + 1);
    return true;
  }
}
