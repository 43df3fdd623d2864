/*
 * Sorts the casino's games into lobbies and rooms and answers clients who ask for lobbies, the
 * start page, single games or a player's favourites. Rooms are rules and not lists: each has a
 * test that a game passes or fails, and a lobby is worked out from these for each request. The
 * routes turn the query into a language, a code or a condition and leave the rest to Casino. Its
 * own state is just the number of games and the favourites.
 */
import type { CasinoGame } from '../../src/app/casino/casino-game';
import type {
  CasinoHomeConfiguration,
  CasinoLobby,
  FavoriteCasinoGames,
  LobbiesInfo,
  LobbyCasinoGame,
} from '../../src/app/casino/lobby/lobby-records';
import { command } from '../command';
import { Language, languageOf, Words, wordsIn } from '../language';
import type { Player } from '../people/accounts';
import { forPlayer, Handler, PLATFORM, Refusal, Routes } from '../routing';
import { casinoGames, Game, recordOf } from './casino-games';
import { virtualGames } from './virtual';

/**
 * `holds` decides which games are in the room, and a game may be in several rooms at once. The
 * label has the English words first, then the Serbian.
 */
interface Room {
  code: string;
  label: Words;
  holds: (game: Game) => boolean;
}

/**
 * The order of the rooms is the order in which clients get them.
 */
interface Lobby {
  code: string;
  name: Words;
  /**
   * Sent to clients, and 'virtual' also makes Casino.lobby take the virtual games in place of the
   * casino's own.
   */
  implementationName: string;
  rooms: Room[];
}

const isLive = ({ type }: Game): boolean => type.value === 'lg';

/**
 * Despite the label, live games are left out. Lobbies that want them too copy this room with a
 * rule that takes everything.
 */
const all: Room = { code: 'ALL', label: ['All games', 'Sve igre'], holds: (game) => !isLive(game) };
const top: Room = {
  code: 'TOP',
  label: ['Top games', 'Top igre'],
  // A game without an order number counts as 0 and is therefore in.
  holds: (game) => (game.orderNumber ?? 0) <= 24,
};
const fresh: Room = {
  code: 'NEW',
  label: ['New games', 'Nove igre'],
  // The field may be missing, and the comparison turns that into false.
  holds: (game) => game.newGame === true,
};
const jackpot: Room = {
  code: 'JACKPOT',
  label: ['Jackpot games', 'Džekpot igre'],
  holds: (game) => game.usedInJackpot === true,
};
const tables: Room = { code: 'TABLES', label: ['Live tables', 'Stolovi uživo'], holds: isLive };
const roulette: Room = {
  code: 'ROULETTE',
  label: ['Roulette', 'Rulet'],
  // Goes by the start of the name, so renaming a table can take it out of its room.
  holds: (game) => isLive(game) && game.gameName.startsWith('Roulette'),
};

const blackjack: Room = {
  code: 'BLACKJACK',
  label: ['Blackjack', 'Blekdžek'],
  holds: (game) => isLive(game) && game.gameName.startsWith('Blackjack'),
};
/**
 * Makes a room's rule from a list of providers; a game passes when its provider is one of them.
 */
const isFrom =
  (...providers: string[]) =>
  ({ provider }: Game): boolean =>
    providers.includes(provider);
const sports: Room = {
  code: 'SPORTS',
  label: ['Virtual sports', 'Virtualni sportovi'],
  holds: isFrom('BET_RADAR'),
};
const draws: Room = { code: 'DRAWS', label: ['Draws', 'Izvlačenja'], holds: isFrom('NS7', 'LIW') };

/**
 * A code is unique among lobbies but may also be that of a room, as TABLES is. The order here
 * gives the order that lobbiesInfo sends.
 */
const lobbies: Lobby[] = [
  {
    code: 'SLOTS',
    name: ['Slots', 'Slotovi'],
    implementationName: 'classic',
    rooms: [top, fresh, jackpot, all],
  },
  {
    code: 'LIVE',
    name: ['Live casino', 'Kazino uživo'],
    implementationName: 'live',
    rooms: [tables, roulette],
  },
  {
    code: 'TABLES',
    name: ['Table games', 'Igre za stolom'],
    implementationName: 'unified',
    rooms: [{ ...all, holds: () => true }, tables, roulette, blackjack],
  },
  {
    code: 'VIRTUAL',
    name: ['Virtual lobby', 'Virtuelni lobi'],
    implementationName: 'virtual',
    rooms: [{ ...all, holds: () => true }, sports, draws],
  },
];

/** What the casino's start page shows of the lobbies. */
const homeRooms = [
  { lobby: 'SLOTS', room: top, showJackpot: false },
  { lobby: 'LIVE', room: tables, showJackpot: false },
  { lobby: 'SLOTS', room: fresh, showJackpot: false },
  { lobby: 'SLOTS', room: jackpot, showJackpot: true },
  { lobby: 'TABLES', room: roulette, showJackpot: false },
  { lobby: 'TABLES', room: blackjack, showJackpot: false },
];

/** The games of the outside providers, in the operator's rooms. */
export class Casino {
  /** How many games there are, at least one of each provider. */
  size = 300;
  /**
   * Keyed by the player object itself, so the same object has to come back for the favourites to
   * be found.
   */
  private readonly favourites = new Map<Player, FavoriteCasinoGames>();

  /**
   * Built anew on each read, so a change of size shows at once.
   */
  get games(): Game[] {
    return casinoGames(this.size);
  }

  /** With those that stand apart from the casino's lobbies. */
  get all(): Game[] {
    return [...this.games, ...virtualGames];
  }

  /**
   * Keyed by lobby code, with the order counted from 1: SLOTS is 1 and VIRTUAL is 4.
   */
  lobbiesInfo(language: Language): LobbiesInfo {
    return Object.fromEntries(
      lobbies.map(({ code, name, implementationName }, order) => [
        code,
        { code, name: wordsIn(language, name), implementationName, order: order + 1 },
      ]),
    );
  }

  /**
   * Lists each game once, together with the rooms that hold it. Ember Fox in SLOTS comes with TOP
   * and ALL, as it is third to none in order and not live.
   */
  lobby(code: string, language: Language): CasinoLobby {
    const lobby = lobbies.find((lobby) => lobby.code === code);
    if (!lobby) throw new Refusal(404, 'No such lobby');
    const { implementationName, rooms } = lobby;
    const games = implementationName === 'virtual' ? virtualGames : this.games;
    const lobbyCasinoGames = games.flatMap((game, index): LobbyCasinoGame[] => {
      // The sort value is the game's place in the full list, padded to five digits because texts
      // compare by character: '00009' comes before '00010', while '9' would come after '10'.
      const casinoRooms = rooms
        .filter(({ holds }) => holds(game))
        .map(({ code }) => ({ code, iLobbyCasinoGameSortValue: String(index).padStart(5, '0') }));
      // A game that no room holds is left out of the lobby.
      return casinoRooms.length > 0 ? [{ casinoGame: recordOf(game), casinoRooms }] : [];
    });
    const casinoRooms = rooms.map(({ code, label }) => ({ code, label: wordsIn(language, label) }));
    return { code, implementationName, casinoRooms, lobbyCasinoGames };
  }

  /**
   * Each room on the start page carries its whole lobby, so SLOTS is sent three times. The limit
   * of 20 games is only told to clients; nothing is cut here.
   */
  homeConfiguration(language: Language): CasinoHomeConfiguration {
    return {
      casinoHomeRooms: homeRooms.map(({ lobby, room, showJackpot }) => ({
        iLobby: this.lobby(lobby, language),
        lobbyCode: lobby,
        casinoRoomCode: room.code,
        label: wordsIn(language, room.label),
        maxNumberOfGames: 20,
        showJackpot,
        showFaziJackpot: showJackpot,
      })),
      homeTabLabel: wordsIn(language, ['Home', 'Početna']),
      winnersLabel: wordsIn(language, ['Winners', 'Dobitnici']),
      gameOfTheWeekLabel: wordsIn(language, ['Game of the week', 'Igra nedelje']),
      gameOfTheWeekInfo: null,
      gameOfTheWeekInfoLink: null,
    };
  }

  /**
   * Nobody signed in and a player without favourites both give an empty object.
   */
  favouritesOf(player: Player | null): FavoriteCasinoGames {
    return (player && this.favourites.get(player)) ?? {};
  }

  /**
   * Replaces the whole set, so a game that is missing from the new one is no longer a favourite.
   */
  keepFavourites(player: Player, games: FavoriteCasinoGames): void {
    this.favourites.set(player, games);
  }

  /**
   * Searches the virtual games too, after the casino's own, and the first match wins. No match
   * gives null and not a refusal.
   */
  find(isWanted: (game: Game) => boolean): CasinoGame | null {
    const game = this.all.find(isWanted);
    return game ? recordOf(game) : null;
  }
}

export const commands = {
  /** How many games there are. */
  games: command({ count: true }, ({ casino, steering }, { count }: { count: number }) => {
    // Set through steering, as the other commands do, and not directly on the casino.
    steering.set(casino, 'size', count);
  }),
};

/** "id$PROVIDER@id$PROVIDER" */
const favouritesIn = (text: string): FavoriteCasinoGames =>
  Object.fromEntries(
    text
      .split('@')
      .filter((pair) => pair !== '')
      .map((pair) => [pair.slice(0, pair.lastIndexOf('$')), pair.slice(pair.lastIndexOf('$') + 1)]),
  );

const homeConfiguration: Handler = ({ world, query }) =>
  world.casino.homeConfiguration(languageOf(query.locale));

export const routes: Routes = {
  [`GET ${PLATFORM}/getLobbiesInfo.json`]: ({ world, query }) =>
    world.casino.lobbiesInfo(languageOf(query.locale)),

  // 'SLOTS.json' becomes 'SLOTS'. A code that no lobby has ends in the 404 from Casino.lobby.
  [`GET ${PLATFORM}/getLobbyForLobbyCode/:file`]: ({ world, query, params }) =>
    world.casino.lobby((params.file ?? '').replace(/\.json$/, ''), languageOf(query.locale)),

  [`GET ${PLATFORM}/getCasinoHomeRoomsConfigForMobileAppResourceId.json`]: homeConfiguration,
  [`GET ${PLATFORM}/getDeskLobbyHomeConfiguration.json`]: homeConfiguration,

  [`GET ${PLATFORM}/user/favoriteCasinoGames.html`]: ({ world, player }) => world.casino.favouritesOf(player),

  [`POST ${PLATFORM}/user/favoriteCasinoGames.html`]: forPlayer(({ world, player, query }) => {
    // 'ember_fox$KALAMBA@4021$GAMEART' becomes two entries, from id to provider. The split is at
    // the last $, so an id may contain one itself.
    world.casino.keepFavourites(player, favouritesIn(query.casinoGames ?? ''));
    return { status: 'OK' };
  }),

  // The query holds text and gid is a number: '1003' finds Lemon Yard. Without a gid, Number gives
  // NaN, which equals nothing, so the answer is null.
  [`GET ${PLATFORM}/casino2/getGameByGid.json`]: ({ world, query }) =>
    world.casino.find(({ gid }) => gid === Number(query.gid)),

  // Both have to match, so the same id at another provider isn't taken for this game.
  [`GET ${PLATFORM}/casino2/getCasinoGameById.json`]: ({ world, query }) =>
    world.casino.find(({ gameId, provider }) => gameId === query.gameId && provider === query.provider),
};
