/*
 * Lists the virtual games, builds the nested menu that leads to them and draws the menu's
 * pictures. Entries of the menu find their game by its English name. `nodeOf` turns them into what
 * clients get and numbers their pictures with `resourceOf`; `drawVirtualResource` later works out
 * entry, kind and language from such a number alone. Both rely on the order of `all`, so a change
 * in the menu gives other numbers to the entries after it.
 */
import type { VirtualMenuNode } from '../../src/app/casino/virtual/virtual-menu';
import { Language, languageOf, Words, wordsIn } from '../language';
import { Handler, PLATFORM, Routes } from '../routing';
import { Game, recordOf } from './casino-games';
import { drawn } from './game-pictures';

/** Games that run by themselves, whoever plays: name, provider, id, and what is special. */
const known: [name: string, provider: string, gameId: string, special?: Partial<Game>][] = [
  ['Hen Marathon', 'NS7', 'HenMarathon'],
  ['Rocketman', 'DEZAV', 'Rocketman'],
  ['Lantern Draw', 'NS7', 'LanternDraw', { demoAvailable: false }],
  ['Six of Forty', 'LIW', 'LuckySix'],
  ['Snail Sprint', 'EXEFEED', 'snail-sprint'],
  ['Harbour Cup', 'BET_RADAR', 'vfec'],
  ['Varland Open', 'BET_RADAR', 'vti'],
  ['Orchard Downs', 'BET_RADAR', 'vhk'],
];

/**
 * `gid` and `orderNumber` follow the place in `known`, so a game put in the middle renumbers those
 * behind it. `special` is spread last to win over the defaults, as `demoAvailable` does for
 * Lantern Draw.
 */
export const virtualGames = known.map(([gameName, provider, gameId, special], index): Game => ({
  gid: 901 + index,
  gameId,
  provider,
  gameName,
  demoAvailable: true,
  usedInJackpot: false,
  type: { value: 'vg' },
  orderNumber: index + 1,
  ...special,
}));

interface Entry {
  name: Words;
  /** Groups are known by it. */
  id?: string;
  /** In a square of 24. */
  icon?: string;
  isNew?: boolean;
  /**
   * An entry without any counts as a game.
   */
  holds?: Entry[];
}

/** By its name, whether it is on offer or not. */
const game = (name: string, more: Partial<Entry> = {}): Entry => ({ name: [name, name], ...more });

const menu: Entry[] = [
  {
    id: 'virtualGames',
    name: ['Virtual games', 'Virtualne igre'],
    icon: '<circle cx="12" cy="12" r="9"/><path d="M12 3v18M3 12h18M6 6l12 12M18 6L6 18"/>',
    holds: [
      game('Hen Marathon'),
      {
        id: 'draws',
        name: ['(24/7) Draws', '(24/7) Izvlačenja'],
        holds: [
          game('Lantern Draw'),
          { id: 'balls', name: ['Balls', 'Loptice'], holds: [game('Six of Forty')] },
        ],
      },
      game('Rocketman'),
      // It has been taken off the offer.
      game('Paper Regatta'),
    ],
  },
  {
    id: 'virtualSports',
    name: ['Virtual sports', 'Virtualni sportovi'],
    icon: '<path d="M5 21V4c5-3 9 3 14 0v10c-5 3-9-3-14 0"/>',
    holds: [game('Harbour Cup'), game('Varland Open'), game('Orchard Downs')],
  },
  game('Snail Sprint', {
    icon: '<path d="M3 18h13c4 0 5-3 5-6M16 18a6 6 0 1 0-6-6 3 3 0 0 0 6 0"/>',
    isNew: true,
  }),
];

/**
 * Each entry comes right before those it holds: the first group is 0, Hen Marathon 1, the draws 2,
 * Lantern Draw 3.
 */
const entriesIn = (entries: Entry[]): Entry[] =>
  entries.flatMap((entry) => [entry, ...entriesIn(entry.holds ?? [])]);
const all = entriesIn(menu);

/** What menus show of an entry, in one language. The number of such a resource tells all of it. */
const KINDS = ['icon', 'picture', 'named picture'] as const;
/**
 * The place in this list is the last part of a resource's number. The 2 in the sums below is its
 * length, so a third language needs both changed.
 */
const LANGUAGES: Language[] = ['en', 'sr'];
const FIRST_ID = 5000;
/**
 * Just below the first id, so it can't meet the number of an entry.
 */
const NEW = 4999;

/**
 * Hen Marathon is entry 1, so its plain picture in Serbian is 5000 + (1 * 3 + 1) * 2 + 1 = 5009.
 * The entry is looked up as an object; a copy of it would not be found.
 */
const resourceOf = (entry: Entry, kind: (typeof KINDS)[number], language: Language): number =>
  FIRST_ID + (all.indexOf(entry) * KINDS.length + KINDS.indexOf(kind)) * 2 + LANGUAGES.indexOf(language);

/** On phones, the names of the first group's entries stand below their pictures. Elsewhere they are in them. */
function nodeOf(entry: Entry, language: Language, isPhone: boolean, isSpelled = false): VirtualMenuNode {
  const { id, name, icon, isNew, holds = [] } = entry;
  const found = virtualGames.find(({ gameName }) => gameName === name[0]);
  // An entry whose game is off the offer, such as Paper Regatta, still gets an id and a provider,
  // but the id "gone" belongs to no game in the list.
  const played = { gameId: found?.gameId ?? 'gone', provider: found?.provider ?? 'NS7' };
  // The two nulls for the game stay on groups and are overwritten on entries that hold nothing.
  // `isSpelled` reaches only the direct entries of the first group: the draws get a plain picture
  // on phones, but Lantern Draw inside them a named one.
  return {
    id: id ?? `game-${String(all.indexOf(entry))}`,
    name: wordsIn(language, name),
    virtualTab: holds.map((inner) => nodeOf(inner, language, isPhone, isPhone && id === 'virtualGames')),
    gameId: null,
    provider: null,
    ...(holds.length === 0 && played),
    bckImage: resourceOf(entry, isSpelled ? 'picture' : 'named picture', language),
    menuIcon: icon ? resourceOf(entry, 'icon', language) : null,
    extraIconId: isNew ? NEW : null,
  };
}

const menuFor =
  (isPhone: boolean): Handler =>
  ({ query }) =>
    menu.map((entry) => nodeOf(entry, languageOf(query.locale), isPhone));

/** Null for a resource of something else. */
export function drawVirtualResource(resourceId: number): string | null {
  if (resourceId === NEW)
    return '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><circle cx="12" cy="12" r="5" fill="#3d8fd1"/></svg>';
  const number = resourceId - FIRST_ID;
  // Undoes `resourceOf`: 5009 leaves 9, which is entry 1, kind 4 % 3 = 1 and language 9 % 2 = 1.
  const entry = all[Math.floor(number / 2 / KINDS.length)];
  // With the 13 entries above, the numbers run from 5000 to 5077; beyond them there is no entry.
  if (!entry || number < 0) return null;
  const kind = KINDS[Math.floor(number / 2) % KINDS.length];
  if (kind === 'icon')
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#8a857e" stroke-width="1.5">${entry.icon ?? ''}</svg>`;
  // The drawing becomes a square of 300, moved up by 50, so that its middle fills the frame of 300
  // by 200. It is found by the English name in both languages.
  const drawing = drawn(entry.name[0]).replace('<svg ', '<svg width="300" height="300" y="-50" ');
  const name = wordsIn(LANGUAGES[number % 2] ?? 'en', entry.name);
  const title = `<path d="M0 144h300v56H0z" fill="#171614"/><text x="150" y="180" fill="#f6f4f1" font-family="sans-serif"
    font-size="24" font-weight="600" text-anchor="middle">${name}</text>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 200">${drawing}${kind === 'picture' ? '' : title}</svg>`;
}

export const routes: Routes = {
  [`GET ${PLATFORM}/casino2/getVirtualGames.json`]: () => ({ virtualGames: virtualGames.map(recordOf) }),
  [`GET ${PLATFORM}/getVirtualMenuForAppResourceId.json`]: menuFor(true),
  [`GET ${PLATFORM}/getVirtualMenuResourceId.json`]: menuFor(false),
};
