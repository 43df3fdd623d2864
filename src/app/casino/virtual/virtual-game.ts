import type { CasinoGame } from '../casino-game';
import { isVirtualSport } from '../launch/virtual-sport';
import { getVirtualGameKey, VirtualGames } from './virtual-menu';

/** The game of an address, which names its provider in small letters. Null when it isn't on offer. */
export function virtualGameAt(games: VirtualGames, provider: string, gameId: string): CasinoGame | null {
  const game = games.get(getVirtualGameKey(provider.toUpperCase(), gameId)) ?? null;
  if (!game || !isVirtualSport(gameId)) return game;
  // Anybody can watch these.
  return game.provider === 'BET_RADAR' ? { ...game, demoAvailable: true } : null;
}
