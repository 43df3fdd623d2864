import { pageOfLobby } from '../../casino/lobby/page-of-lobby';
import type { LobbiesInfo } from '../../casino/lobby/lobby-records';
import { pageAddress } from '../../core/navigation/page-address';
import { RoutePath } from '../../core/navigation/route-path';
import { webAddress } from '../../core/outside/web-address';
import { Annex } from '../../offer/client/time-filter';

/** An entry of the operator's own, as the platform sends it. */
export interface ToolbarItem {
  type: string;
  params?: Partial<Record<string, string>> | null;
  caption?: string | null;
  iconId?: string | number | null;
}

export interface TranslationRequest {
  sports: string[];
  leagues: { leagueCode?: string; leagueId?: string; leagueSport?: string; annex: Annex }[];
}

/** Names by sport id, and by league code. */
export interface TranslationReply {
  sports?: Partial<Record<string, string>> | null;
  leagues?: Partial<Record<string, string>> | null;
}

/** The answer to it has the same lists, with only what has matches. */
export interface SportsAndLeagues {
  leagueIds: (string | number)[];
  sportTypes: string[];
}

/** Where an entry leads: a page of the client, an outside page, or a game. One with none of them is only read. */
export interface ItemLink {
  route?: string;
  state?: { leagueId: string };
  page?: string;
  game?: GameName;
}

/** What the platform finds a game by. */
export interface GameName {
  gameId: string;
  provider: string;
}

/** What the client has, to which an entry can lead. */
export interface Destinations {
  hasPage: (route: string) => boolean;
  lobbies: LobbiesInfo;
}

const paramsOf = (items: readonly ToolbarItem[], type: string) =>
  items.filter((item) => item.type === type).map(({ params }) => params ?? {});

const given = (values: (string | undefined)[]): string[] => values.filter((value) => value !== undefined);

export const createTranslationRequest = (
  items: readonly ToolbarItem[],
  annex: Annex,
): TranslationRequest => ({
  sports: given(paramsOf(items, 'SPORT').map(({ SPORT_ID }) => SPORT_ID)),
  leagues: paramsOf(items, 'LEAGUE').map(({ LEAGUE_CODE, LEAGUE_ID, LEAGUE_SPORT }) => ({
    leagueCode: LEAGUE_CODE,
    leagueId: LEAGUE_ID,
    leagueSport: LEAGUE_SPORT,
    annex,
  })),
});

/** What has no name in the reply keeps the caption that the platform has sent. */
export function translateConfiguration(
  items: readonly ToolbarItem[],
  reply: TranslationReply | null,
): ToolbarItem[] {
  return items.map((item) => {
    const { SPORT_ID = '', LEAGUE_CODE = '' } = item.params ?? {};
    const names = { SPORT: reply?.sports?.[SPORT_ID], LEAGUE: reply?.leagues?.[LEAGUE_CODE] };
    const name = item.type === 'SPORT' || item.type === 'LEAGUE' ? names[item.type] : undefined;
    return name ? { ...item, caption: name } : item;
  });
}

export const createSportAndLEaguesReq = (items: readonly ToolbarItem[]): SportsAndLeagues => ({
  leagueIds: [...new Set(given(paramsOf(items, 'LEAGUE').map(({ LEAGUE_ID }) => LEAGUE_ID)))],
  sportTypes: [...new Set(given(paramsOf(items, 'SPORT').map(({ SPORT_ID }) => SPORT_ID)))],
});

/** As long as the platform hasn't said that there are none, the page itself will tell. */
export function hasMatches({ type, params }: ToolbarItem, known: Partial<SportsAndLeagues> | null): boolean {
  if (type === 'SPORT') return known?.sportTypes?.includes(params?.SPORT_ID ?? '') ?? true;
  if (type === 'LEAGUE') return known?.leagueIds?.map(String).includes(params?.LEAGUE_ID ?? '') ?? true;
  return true;
}

/** The page on which an entry is marked. */
export function getToolbarItemRoute({ type }: ToolbarItem): string | undefined {
  if (type === 'POKER') return RoutePath.POKER;
  return type === 'CONTEST' ? RoutePath.CONTEST : undefined;
}

export const isComingSoon = ({ type, params }: ToolbarItem): boolean =>
  type === 'PROMO_URL' && params?.PROMO_URL === '/coming-soon';

export const isBettingJackpot = ({ type, params }: ToolbarItem): boolean =>
  type === 'PROMO_URL' && /betting-jackpot|freebet-bonanza/.test(params?.PROMO_URL ?? '');

export function gameOfItem({ type, params }: ToolbarItem): GameName | null {
  const { GAME_ID, PROVIDER } = params ?? {};
  return type === 'GAME' && GAME_ID && PROVIDER ? { gameId: GAME_ID, provider: PROVIDER } : null;
}

/** Null for an entry that leads nowhere, or to a page that the client doesn't have. */
export function linkOf(item: ToolbarItem, { hasPage, lobbies }: Destinations): ItemLink | null {
  const { SPORT_ID, LEAGUE_ID, LEAGUE_SPORT, LOBBY_CODE, PROMO_URL } = item.params ?? {};
  const to = (route: string | undefined): ItemLink | null => (route && hasPage(route) ? { route } : null);
  const leagues = (sport: string | undefined) => to(sport && pageAddress('/leagues', sport));
  switch (item.type) {
    case 'SPORT':
      return leagues(SPORT_ID);
    case 'LEAGUE': {
      const page = leagues(LEAGUE_SPORT);
      return page && LEAGUE_ID ? { ...page, state: { leagueId: LEAGUE_ID } } : page;
    }
    case 'GAME': {
      const game = gameOfItem(item);
      return game && hasPage(`${RoutePath.CASINO_GAME}/${game.provider}/1`) ? { game } : null;
    }
    case 'LOBBY': {
      const lobby = lobbies[LOBBY_CODE ?? ''];
      return to(lobby && pageOfLobby(lobby.implementationName, lobby.code));
    }
    case 'PROMO_URL':
      if (isComingSoon(item)) return {};
      return to(ownPath(PROMO_URL)) ?? (webAddress(PROMO_URL) === null ? null : { page: PROMO_URL });
    default:
      return to(getToolbarItemRoute(item));
  }
}

/** The path of an address on the client's own host, which may be named in it or not. */
function ownPath(address: string | undefined): string | undefined {
  const whole = webAddress(address);
  return whole?.startsWith(`${location.origin}/`) ? whole.slice(location.origin.length) : undefined;
}
