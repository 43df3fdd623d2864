import type { CasinoGame } from '../casino-game';

/** Where a provider shows a game; rejects when it can't be started. */
export function providerAddress(_demo: boolean, game: CasinoGame): Promise<string | null> {
  return Promise.reject(new Error(`No way to start games of ${game.provider}`));
}
