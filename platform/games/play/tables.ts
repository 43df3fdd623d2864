import type { VivoLiveTable } from '../../../src/app/casino/casino-game';
import { casinoGames } from '../casino-games';

const limits = [
  { limitID: '1', limitName: 'Standard', limitMin: 1, limitMax: 100 },
  { limitID: '2', limitName: 'High', limitMin: 25, limitMax: 2500 },
];

/** The live tables with their limits, as if all of them were open. */
export const liveTables = casinoGames(0)
  .filter(({ provider, gameId }) => provider === 'VIVO_GAMES' && gameId.startsWith('VG_'))
  .flatMap(({ gameId, gameName }): VivoLiveTable[] => {
    const [game = '', dealerName = ''] = gameName.split(' ');
    return limits.map((limit) => ({ ...limit, gameName: game, tableId: gameId.slice(3), dealerName }));
  });
