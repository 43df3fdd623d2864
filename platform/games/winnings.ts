/*
 * Collects what players win in the games and gives the biggest wins first. The list starts with a
 * few fixed wins under made-up names, grows through `add` and lives in memory.
 */
import type { CasinoMaxWinning } from '../../src/app/casino/winners/winners.service';
import type { Player } from '../people/accounts';
import { PLATFORM, Routes } from '../routing';
import { casinoGames, Game } from './casino-games';
import { somebody } from './somebody';

/** What games had paid before the platform opened. */
const EARLIER: [gameName: string, amount: number][] = [
  ['Anchor Lane', 1284.5],
  ['Cherry Ledger', 962],
  ['Plain Seven', 845.2],
  ['Bell Harbour', 610],
  ['Saturn Bakery', 588.75],
  ['Marble Ram', 540],
];

const winning = ({ gameId, provider, gameName }: Game, firstname: string, city: string, amount: number) => ({
  application: gameId,
  providerCode: provider,
  gameName,
  firstname,
  city,
  amount,
});

/** What players have won in the games. */
export class Winnings {
  /**
   * The seed holds the game's name, so each of these wins keeps its winner from start to start.
   * One whose game isn't in the casino is left out.
   */
  private readonly all: ReturnType<typeof winning>[] = EARLIER.flatMap(([name, amount]) => {
    const game = casinoGames(0).find(({ gameName }) => gameName === name);
    const { firstname, city } = somebody(`winning/${name}`);
    return game ? [winning(game, firstname, city, amount)] : [];
  });

  /** Whoever plays over the internet has no town. */
  add({ info }: Player, game: Game, amount: number): void {
    const city = info.location === 'internet' ? '' : info.location;
    this.all.push(winning(game, info.firstname, city, amount));
  }

  biggest(rows: number): CasinoMaxWinning[] {
    // Sorts a copy, so `all` stays in the order of winning, and equal amounts keep that order too.
    return this.all.toSorted((one, other) => other.amount - one.amount).slice(0, rows);
  }
}

export const routes: Routes = {
  // Without a readable `rows` the list is empty, since a slice up to NaN takes nothing.
  [`GET ${PLATFORM}/profile/maxWinnings.json`]: ({ world, query }): CasinoMaxWinning[] =>
    query.isVirtual === 'true' ? [] : world.winnings.biggest(Number(query.rows)),
};
