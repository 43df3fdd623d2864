import { computed, inject, resource, Signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type { CasinoGame } from '../casino-game';
import { GameplayService } from '../launch/gameplay.service';
import { hasVivoTables, withLimits } from './lobby-rules';

const GAMES = 'Baccarat;Blackjack;Roulette;Poker';

/**
 * Adds the limits of live tables to a list of games, and leaves those tables out that aren't open. They join once
 * that is known. Call it where a component is created.
 */
export function withOpenTables<Entry extends { casinoGame: CasinoGame }>(games: Signal<readonly Entry[]>) {
  const gameplay = inject(GameplayService);
  const reply = resource({
    params: () => hasVivoTables(games()) || undefined,
    loader: () => gameplay.getVivoLiveTablesGames(GAMES, AppConfig.icParams.vivoGamesOperatorId ?? ''),
  });
  const tables = computed(() => Object.values(reply.value() ?? {}));
  return {
    games: computed(() => withLimits(games(), tables())),
    isWaiting: reply.isLoading,
    /** All tables closed at a time: that is what it looks like when they can't be asked for. */
    areMissing: computed(() => reply.status() === 'resolved' && tables().length === 0),
    reload: (): void => {
      reply.reload();
    },
  };
}
