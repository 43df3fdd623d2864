import { computed, inject, Injectable, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { ProviderService } from '../../core/config/provider.service';
import { gameIdOf, KeroEventsMap, readSportMap } from './kero-records';

/**
 * What bars, menus and lists need of the partner's extra events, without the service that asks the partner for
 * them. While the partner is switched off, there are none.
 */
@Injectable({ providedIn: 'root' })
export class KeroEvents {
  private readonly providers = inject(ProviderService);

  /** The partner reports all events again and again, mostly the same ones. */
  private readonly prematchEventsMap = signal<KeroEventsMap>({}, { equal: areSame });
  private readonly liveEventsMap = signal<KeroEventsMap>({}, { equal: areSame });

  readonly isEnabled = computed(() => {
    const { icParams } = AppConfig;
    const isSet = !!icParams['kero.scriptUrl'] && !!icParams['kero.partnerName'];
    return isSet && this.providers.isEnableProvider('KEROBET');
  });
  private readonly prematch = computed(() => (this.isEnabled() ? this.prematchEventsMap() : {}));
  private readonly live = computed(() => (this.isEnabled() ? this.liveEventsMap() : {}));

  readonly keroSportMap = computed(() => readSportMap(AppConfig.icParams['kero.sportMap']));
  readonly hasLiveEvents = computed(() => eventsOf(this.live()).length > 0);
  readonly areEventsAvailable = computed(() => this.hasLiveEvents() || eventsOf(this.prematch()).length > 0);

  /** Of both offers: the partner reports them by turns, and news of one says nothing of the other. */
  private readonly marketMap = computed(
    () =>
      new Map(
        [this.prematch(), this.live()].flatMap(eventsOf).map(({ game_id, markets }) => [game_id, markets]),
      ),
  );

  /** What the partner has reported stays until it reports anew. */
  updatePrematchEvents(events: KeroEventsMap): void {
    this.prematchEventsMap.set(events);
  }

  updateLiveEvents(events: KeroEventsMap): void {
    this.liveEventsMap.set(events);
  }

  /** For a sport by our own code. */
  getPrematchEventsCount(sport: string): number {
    return this.prematch()[this.getKeroSport(sport) ?? '']?.length ?? 0;
  }

  getLiveEventsCount(sport: string): number {
    return this.live()[this.getKeroSport(sport) ?? '']?.length ?? 0;
  }

  getKeroSport(sport: string): string | undefined {
    return this.keroSportMap().get(sport);
  }

  /** Of the match with this outside id. Null when the partner doesn't have it; it may also have it without any. */
  getNumberOfMarkets(externalId: string | undefined): number | null {
    return this.marketMap().get(gameIdOf(externalId) ?? '') ?? null;
  }
}

const areSame = (one: KeroEventsMap, other: KeroEventsMap): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

const eventsOf = (map: KeroEventsMap) => Object.values(map).flatMap((events) => events ?? []);
