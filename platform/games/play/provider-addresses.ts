/*
 * Works out from the address of a game which game is opened, by whom and with what settings. The
 * first part of the path selects a Reading, which says under what names a provider sends its
 * values, and openedBy applies it to the query. What is absent or does not fit is collected in
 * missing instead of thrown, so that gamePage can show it. The session found here is the one that
 * the page sends back with its spins.
 */
import { Language, languageOf } from '../../language';
import type { Player } from '../../people/accounts';
import type { World } from '../../world';
import type { Game } from '../casino-games';
import { DEMO_OPERATOR } from './launch-parameters';

/** How one provider reads the addresses that it is opened with. */
interface Reading {
  /** The name of a value that holds all the others. */
  packed?: string;
  /** The name of the game's value; without one, the game is the last part of the path. */
  game?: string;
  /**
   * How the id in the address is compared with a game; without it, the id has to equal the gameId.
   */
  isMeant?: (game: Game, id: string) => boolean;
  /** The session of the platform that the game plays for. */
  session: string;
  /** The uuid that has to belong to that session. */
  player?: string;
  /** What an address for fun says. Where nothing says so, one without a session is for fun. */
  fun?: [name: string, value: string];
  /**
   * A language named here is also required: the address counts as incomplete without it.
   */
  language?: string;
  /** Where the game leads back to. */
  lobby?: string;
  limit?: string;
  /** What else has to be there. */
  others?: string[];
}

const byOtherId = ({ externalGameID }: Game, id: string): boolean => externalGameID === id;
/**
 * The underscore keeps numbers whole: "12" fits "VG_12", but "2" does not.
 */
const byNumber = ({ gameId }: Game, id: string): boolean => gameId.endsWith(`_${id}`);

/**
 * The value key holds a query string of its own, in which the other names are looked up.
 */
const keyed: Reading = {
  packed: 'key',
  game: 'symbol',
  session: 'token',
  language: 'language',
  lobby: 'lobbyUrl',
};

/** By the first part of the path. */
const readings: Partial<Record<string, Reading>> = {
  NS7: { session: 'token', player: 'id', language: 'lang', others: ['currency'] },
  ALEA: { session: 'sessionId', player: 'userUuid', language: 'lang', others: ['instance'] },
  DEZAV: { session: 'token', language: 'lang' },
  FAZI: {
    game: 'gameName',
    session: 'token',
    player: 'integrationPlayerID',
    fun: ['moneyType', '0'],
    language: 'languageCode',
    lobby: 'lobbyUrl',
    others: ['platform', 'currency'],
  },
  VIVO_GAMES: {
    game: 'tableID',
    isMeant: byNumber,
    session: 'token',
    fun: ['operatorID', DEMO_OPERATOR],
    language: 'language',
    limit: 'limitID',
    others: ['variant', 'application'],
  },
  SPINOMENAL: { game: 'GameID', session: 'token', fun: ['funMode', 'true'] },
  BETSOFT: { game: 'GameID', isMeant: byNumber, session: 'Token', language: 'lang' },
  TOM_HORN: { game: 'GameID', isMeant: byNumber, session: 'Token', language: 'lang' },
  PLATIPUS: { game: 'gameconfig', isMeant: byNumber, session: 'token', language: 'lang', lobby: 'lobby' },
  SPRIBE: {
    isMeant: byOtherId,
    session: 'token',
    player: 'user',
    language: 'lang',
    lobby: 'return_url',
    others: ['currency'],
  },
  KALAMBA: {
    game: 'gameCode',
    session: 'sessionId',
    player: 'userUuid',
    fun: ['moneyMode', 'fun'],
    language: 'locale',
  },
  HABANERO: { game: 'keyname', session: 'token', fun: ['mode', 'fun'], others: ['brandid', 'ifrm'] },
  EXEFEED: {
    // A game "abc-exe" is opened as "abc".
    isMeant: ({ gameId }, id) => gameId.replace('-exe', '') === id,
    session: 'sessionUuid',
    player: 'userUuid',
    language: 'language',
    others: ['deviceType', 'ccy'],
  },
  EZUGI: { game: 'openTable', session: 'token', language: 'language' },
  ISOFTBET: {
    session: 'token',
    player: 'uid',
    fun: ['mode', '0'],
    language: 'lang',
    others: ['cur'],
  },
  VEX_CASINO: keyed,
  PT_GAMING: keyed,
  CASIMI: { session: 'sessionId', player: 'userUuid', language: 'language', others: ['currency'] },
  PLAYSON: {
    game: 'gameName',
    session: 'key',
    language: 'lang',
    lobby: 'exit_url',
    others: ['partner', 'platform'],
  },
  NSCASINO: { session: 'sessionId', player: 'userUuid', language: 'locale', others: ['currency'] },
  LEAP: {
    game: 'gameID',
    isMeant: byOtherId,
    session: 'token',
    player: 'player_id',
    fun: ['playmode', 'fun'],
    language: 'language',
    lobby: 'lobby_URL',
    others: ['skin_id', 'currency'],
  },
  GALAXSYS: {
    game: 'gameId',
    session: 'token',
    fun: ['playMode', 'demo'],
    language: 'lang',
    others: ['displayType', 'deviceType', 'operatorId', 'mainDomain'],
  },
  BET_RADAR: { game: 'product', session: 'id', language: 'lang', others: ['clientId', 'currency'] },
  LIW: { game: 'game', session: 'token', language: 'lang', others: ['currency'] },
  SUMMUS: {
    game: 'gameId',
    session: 'sessionToken',
    player: 'playerId',
    fun: ['gameMode', 'D'],
    language: 'lang',
    lobby: 'lobbyUrl',
    others: ['currency', 'token', 'devicetype'],
  },
};

/** Addresses that the platform itself hands out. */
const own: Reading = { game: 'game', session: 'session', fun: ['demo', 'true'], lobby: 'lobby' };

/**
 * Games of these studios have VIVO_GAMES as their provider but are opened under the studio's name.
 * The values are spelled as in gameProducer, hence the space in "TOM HORN".
 */
const studios: Partial<Record<string, string>> = {
  SPINOMENAL: 'SPINOMENAL',
  BETSOFT: 'BETSOFT',
  TOM_HORN: 'TOM HORN',
  PLATIPUS: 'PLATIPUS',
};

/**
 * When missing is empty, game is set, and player is null only in a game for fun.
 */
export interface Opened {
  game: Game | null;
  /** Null in a game for fun. */
  player: Player | null;
  session: string;
  language: Language;
  lobby: string | null;
  limit: string | null;
  /** What the address should have said. */
  missing: string[];
}

const isFrom = (game: Game, provider: string): boolean => {
  // For a studio the producer decides, and the provider's name in the path is not compared with
  // game.provider.
  if (studios[provider]) return game.provider === 'VIVO_GAMES' && game.gameProducer === studios[provider];
  return game.provider === provider || (provider === 'LEAP' && game.provider === 'LEAP_DIR');
};

export function openedBy(world: World, path: string, query: Partial<Record<string, string>>): Opened {
  // Empty parts and index.html are dropped, so "NS7/abc/index.html" gives the provider NS7 and the
  // game "abc".
  const [provider = '', ...parts] = path.split('/').filter((part) => part && part !== 'index.html');
  const reading = readings[provider] ?? own;
  const { isMeant = ({ gameId }: Game, id: string) => gameId === id } = reading;
  const packed = new URLSearchParams(reading.packed && query[reading.packed]);
  // Unpacked values come last and win over those of the same name in the query.
  const values: typeof query = { ...query, ...Object.fromEntries(packed) };
  // Clients that put an absent value into an address write "null" or "undefined" as text. Both
  // count as not said, like an empty value.
  const said = (name: string | undefined): string | null => {
    const value = name ? values[name] : undefined;
    return value && !['null', 'undefined'].includes(value) ? value : null;
  };

  const id = reading.game ? (said(reading.game) ?? said('game')) : parts.at(-1);
  const game = world.casino.all.find((game) => isFrom(game, provider) && isMeant(game, id ?? '')) ?? null;
  // Some addresses add more to the session after a colon, a dot or a bar: "abc:27" is the session
  // "abc".
  const session = said(reading.session)?.split(/[:.|]/)[0] ?? '';
  // Where the reading has a sign for fun, it alone decides, even if a session is given. FAZI with
  // moneyType=0 is for fun; with another value and no token, token is reported missing.
  const isForFun = reading.fun ? values[reading.fun[0]] === reading.fun[1] : !session;
  const player = isForFun ? null : (world.accounts.sessionOf(session)?.player ?? null);

  const expected = [reading.language, ...(reading.others ?? [])].filter((name) => name !== undefined);
  const missing = expected.filter((name) => said(name) === null);
  if (!game) missing.push(reading.game ?? 'game');
  if (!isForFun && !player) missing.push(reading.session);
  // Reached only with a player, since there is no uuid to compare without one. An absent value is
  // reported just as a wrong one.
  if (player && reading.player && said(reading.player) !== player.info.uuid) missing.push(reading.player);
  // The start of the value decides: "sr-Latn" and "mne" give "sr", while "de" or nothing gives
  // "en". The reading called own names no language, so what addressOf writes is found through the
  // second name and is not required.
  const language = /^(sr|rs|me|bs|mne)/.test(said(reading.language) ?? said('language') ?? '') ? 'sr' : 'en';
  const lobby = said(reading.lobby);
  const limit = said(reading.limit);
  return { game, player, session, language: languageOf(language), lobby, limit, missing };
}
