/*
 * Answers the older casino page with its games, their types, and the new and favorite ones among
 * them. The games are picked by provider or producer, converted once, and the two shorter lists
 * are filtered from the converted records.
 */
import type { CasinoGame } from '../../../src/app/casino/casino-game';
import type { CasinoGameCatalogue } from '../../../src/app/casino/older-records';
import { languageOf, Words, wordsIn } from '../../language';
import { PLATFORM, Routes } from '../../routing';
import { Game, recordOf } from '../casino-games';

const PROVIDERS = ['FAZI', 'KALAMBA', 'GAMEART', 'VEX_CASINO', 'PT_GAMING'];

/**
 * Games of SPINOMENAL are known by their producer, because their provider is VIVO_GAMES, which is
 * not in the list.
 */
const isOlder = ({ provider, gameProducer }: Game): boolean =>
  PROVIDERS.includes(provider) || gameProducer === 'SPINOMENAL';

/**
 * The values have to be those that olderRecord gives out; the position here becomes the order, 0
 * and then 1.
 */
const types: [value: string, name: Words][] = [
  ['cl', ['Classic slots', 'Klasični slotovi']],
  ['sg', ['Video slots', 'Video slotovi']],
];

/** Numbers in the place of true and false, and kinds of its own. */
const olderRecord = (game: Game): CasinoGame => ({
  ...recordOf(game),
  demoAvailable: Number(game.demoAvailable),
  type: { value: game.provider === 'FAZI' ? 'cl' : 'sg' },
});

/** What the older casino page shows. */
export const routes: Routes = {
  [`GET ${PLATFORM}/casino2/getGames.json`]: ({ world, query }): CasinoGameCatalogue => {
    const casinoGames = world.casino.games.filter(isOlder).map(olderRecord);
    const language = languageOf(query.locale);
    return {
      casinoGames,
      gameTypes: types.map(([value, name], order) => ({ value, desc: wordsIn(language, name), order })),
      newGames: casinoGames.filter(({ newGame }) => newGame),
      favoriteGames: casinoGames.filter(({ favorite }) => favorite),
    };
  },
};
