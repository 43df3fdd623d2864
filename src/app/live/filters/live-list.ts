import { computed, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { whileShown } from '../../core/view/while-shown';
import { MessageDispatcherService } from '../message-dispatcher.service';
import { LiveMessageProcessorService } from '../store/live-message-processor.service';
import type { LiveMatchHeader } from '../store/live-records';
import { runningMatches } from '../store/running-matches';
import { LiveFilterService } from './live-filter.service';

interface Narrowing {
  /** The most matches that are shown. */
  offset: () => number;
  /** What the screen asks of a match beyond the filters of all live screens. */
  passes?: (match: LiveMatchHeader) => boolean;
}

/** The running matches as one screen shows them. Create it where a component is created. */
export class LiveList {
  private readonly filters = inject(LiveFilterService);
  private readonly store = inject(LiveMessageProcessorService);
  private readonly running = runningMatches();

  /** A text key while there is no connection. */
  readonly wsError = toSignal(inject(MessageDispatcherService).getWebsocketErrorSubject(), {
    requireSync: true,
  });
  readonly kind = toSignal(whileShown(this.filters.getSelectedLiveFilterAsObservable()), {
    requireSync: true,
  });
  readonly sport = toSignal(whileShown(this.filters.getSelectedSportAsObservable()), { requireSync: true });

  private readonly isReady = toSignal(this.store.getInitMessageProceededObservable(), { requireSync: true });
  /** For `wz-offer-state`: the platform sends the offer unasked, so there is nothing to ask for again. */
  readonly state = {
    status: computed(() => (this.isReady() ? 'resolved' : 'loading')),
    error: signal(undefined),
    reload: () => false,
  };

  private readonly passing = computed(() => {
    this.kind(); // The service knows by what kind it judges.
    const { passes = () => true } = this.narrowing;
    return this.running().filter((match) => this.filters.displayLiveMatch(match) && passes(match));
  });
  /** Those that can be chosen, and the chosen one. */
  readonly sports = computed(() => {
    const sport = this.sport();
    const passing = new Set(this.passing().map((match) => match.sport));
    return [...new Set(this.running().flatMap((match) => match.sport ?? []))].filter(
      (code) => code === sport || passing.has(code),
    );
  });
  readonly matches = computed(() => {
    const sport = this.sport();
    return this.passing()
      .filter((match) => !sport || match.sport === sport)
      .slice(0, this.narrowing.offset());
  });
  readonly isEmpty = computed(() => this.isReady() && this.matches().length === 0);
  /** Whether there would be matches without any filter. */
  readonly isFiltered = computed(() => this.running().length > 0);
  readonly emptyText = computed(() =>
    this.isFiltered() ? 'message.no_matches_text' : 'live.no_matches_text',
  );

  constructor(private readonly narrowing: Narrowing) {
    // A sport that is over gives way to all. Nothing else that is chosen depends on which sports there are.
    effect(() => {
      const sport = this.sport();
      if (sport && this.isReady() && !this.running().some((match) => match.sport === sport)) {
        this.filters.updateSelectedSport(null);
      }
    });
  }
}
