/*
 * Makes the list of casino games: a fixed set written out by hand, followed by as many invented
 * ones as are needed to reach a count. Names and numbers of the invented games follow from their
 * index, and the rest is drawn from a seeded source, so the list is the same on each call.
 * recordOf strips a game down to what clients may get.
 */
import type { CasinoGame } from '../../src/app/casino/casino-game';
import { randomFrom } from '../random';

/**
 * Makes the name and the type certain for code that sorts games into rooms, and adds what stays on
 * the platform.
 */
export interface Game extends CasinoGame {
  gameName: string;
  type: { value: string };
  /** A file in `pictures/`, or none: then one is drawn. */
  picture?: string;
}

/** As clients get it. */
export function recordOf(game: Game): CasinoGame {
  // Deleting from a copy keeps the picture on the game itself. The copy is shallow, so `type` is
  // still shared with it.
  const record = { ...game };
  delete record.picture;
  return record;
}

/** A game of every provider, so that each way to start one can be tried: name, provider, id, and what is special. */
const known: [name: string, provider: string, gameId: string, special?: Partial<Game>][] = [
  ['Ember Fox', 'KALAMBA', 'ember_fox', { favorite: true }],
  ['Juniper Crown', 'PRAG', 'vs20juniper', { usedInJackpot: true }],
  ['Lemon Yard', 'FAZI', 'LemonYard'],
  ['Brass Octopus', 'SPRIBE', 'octopus', { externalGameID: 'brass-octopus', newGame: true }],
  ['Moth Parade', 'HABANERO', 'SGMothParade', { usedInJackpot: true }],
  ['Velvet Cactus', 'PLAYSON', 'velvet_cactus'],
  ['Night Tram', 'GAMEART', '4021'],
  ['Copper Beetle', 'ISOFTBET', '902001', { newGame: true }],
  ['Carp Bank', 'CASIMI', 'carp-bank', { newGame: true }],
  ['Owl Exchange', 'PT_GAMING', 'owl_exchange', { newGame: true }],
  ['Pepper Moon', 'VEX_CASINO', 'vxpepper', { newGame: true }],
  ['Snail Derby', 'EXEFEED', 'greyhound-exe', { newGame: true }],
  ['Tulip Tax', 'GALAXSYS', 'tulip', { newGame: true, usedInJackpot: true }],
  ['Cherry Ledger', 'TANGENTE', 'CHL7'],
  ['Plain Seven', 'BEEFEE', 'seven'],
  ['Bell Harbour', 'NSCASINO', '5f0c7c3e-bell'],
  ['Saturn Bakery', 'SUMMUS', '733'],
  ['Marble Ram', 'LEAP', 'ram', { externalGameID: 'LP_MARBLE' }],
  ['Plum Thunder', 'LEAP_DIR', 'plum', { externalGameID: 'LD_PLUM', favorite: true }],
  ['Glass Pear', 'ALEA', 'glass-pear'],
  ['Anchor Lane', 'DEZAV', 'lucky-balls'],
  ['Dice Abbey', 'NS7', 'LuckySix'],
  ['Mushroom Choir', 'VIVO_GAMES', 'SP_1204', { gameProducer: 'SPINOMENAL' }],
  ['Roulette Ines', 'VIVO_GAMES', 'VG_18', { gameProducer: 'VIVO', externalGameID: 'roulette' }],
  ['Blackjack Marek', 'VIVO_GAMES', 'VG_21', { gameProducer: 'VIVO', externalGameID: 'blackjack' }],
  ['Baccarat Odile', 'VIVO_GAMES', 'VG_32', { gameProducer: 'VIVO', externalGameID: 'baccarat' }],
  ['Roulette Saya', 'EZUGI', '1000', { type: { value: 'lg' } }],
  ['Blackjack Noor', 'EZUGI', '3200', { type: { value: 'lg' } }],
  ['Dice Bruno', 'EZUGI', '1010', { type: { value: 'lg' }, demoAvailable: false }],
];

/**
 * Ten first words and ten second words give 100 different names before a number is needed.
 */
const FIRST = ['Amber', 'Velvet', 'Copper', 'Quiet', 'Salt', 'Paper', 'Winter', 'Hollow', 'Ruby', 'Tin'];
const SECOND = [
  'Lantern',
  'Harbour',
  'Kettle',
  'Sparrow',
  'Orchard',
  'Comet',
  'Anvil',
  'Violin',
  'Pond',
  'Barrel',
];
const PROVIDERS = ['KALAMBA', 'PRAG', 'HABANERO', 'PLAYSON', 'GAMEART', 'ISOFTBET', 'CASIMI'];

/**
 * VG_18 is a table, but SP_1204 from the same provider isn't.
 */
const isTable = (provider: string, gameId: string): boolean =>
  provider === 'VIVO_GAMES' && gameId.startsWith('VG_');

/**
 * 'Ember Fox' becomes 'ember-fox', without an extension.
 */
const fileOf = (name: string): string => name.toLowerCase().replaceAll(' ', '-');

/**
 * `special` is spread last so that it can overrule the defaults: the EZUGI games start as 'sg'
 * here and become 'lg' through it.
 */
const knownGames = known.map(([gameName, provider, gameId, special], index): Game => ({
  gid: 1001 + index,
  gameId,
  provider,
  gameName,
  demoAvailable: true,
  usedInJackpot: false,
  newGame: false,
  favorite: false,
  type: { value: isTable(provider, gameId) ? 'lg' : 'sg' },
  orderNumber: index + 1,
  picture: fileOf(gameName),
  ...special,
}));

/** The known games, and as many others as are asked for: the same ones each time. */
export function casinoGames(count: number): Game[] {
  // Started afresh on each call, which is what makes the list repeat. A larger count only adds
  // games at the end.
  const random = randomFrom('casino');
  // The 29 known games count towards the total: 300 asks for 271 others, and 10 for none.
  const others = Array.from({ length: Math.max(0, count - knownGames.length) }, (_, index): Game => {
    const round = Math.floor(index / (FIRST.length * SECOND.length));
    // The first word changes with each game, the second after every ten. Index 123 gives 'Quiet'
    // and 'Kettle' in round 1, so the name is 'Quiet Kettle 2'.
    const words = [FIRST[index % FIRST.length], SECOND[Math.floor(index / FIRST.length) % SECOND.length]];
    const provider = PROVIDERS[Math.floor(random() * PROVIDERS.length)] ?? 'KALAMBA';
    // The draws happen in the order of these fields, after the one for the provider. One more or
    // one fewer would change the games that follow.
    return {
      gid: 2001 + index,
      gameId: `game${String(index + 1)}`,
      provider,
      gameName: [...words, ...(round > 0 ? [String(round + 1)] : [])].join(' '),
      demoAvailable: random() < 0.9,
      usedInJackpot: random() < 0.2,
      newGame: random() < 0.1,
      favorite: random() < 0.05,
      type: { value: 'sg' },
      orderNumber: knownGames.length + index + 1,
    };
  });
  // A small count doesn't cut into the known games: 10 still gives all 29.
  return [...knownGames, ...others].slice(0, Math.max(count, knownGames.length));
}
