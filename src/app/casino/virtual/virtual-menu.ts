import { pageAddress } from '../../core/navigation/page-address';
import { RoutePath } from '../../core/navigation/route-path';
import type { CasinoGame } from '../casino-game';

/** An entry of the operator's menu of virtual games: a group of others, or a game. */
export interface VirtualMenuNode {
  id: string;
  /** As it is shown. */
  name: string;
  /** What a group holds, in order. */
  virtualTab?: VirtualMenuNode[] | null;
  /** Groups have none. */
  gameId?: string | null;
  provider?: string | null;
  /** Resources of the platform: the picture on menu pages, and the icon in menus. */
  bckImage?: number | string | null;
  menuIcon?: number | string | null;
  /** A mark behind the name. */
  extraIconId?: number | string | null;
}

/** The games that are on offer, by `getVirtualGameKey`. */
export type VirtualGames = ReadonlyMap<string, CasinoGame>;

/** Both parts keep their case. */
export const getVirtualGameKey = (provider: string, gameId: string): string => `${provider}#${gameId}`;

/** Of two records of a game, the later one counts. */
export const virtualGamesByKey = (games: readonly CasinoGame[]): VirtualGames =>
  new Map(games.map((game) => [getVirtualGameKey(game.provider, game.gameId), game]));

/** Whether an entry leads to something that can be played. */
export const isEnableVirtualTab = (node: VirtualMenuNode, games: VirtualGames): boolean =>
  node.gameId ? isOffered(node, games) : isActiveVirtualGame(node.virtualTab, games);

/** A game without a provider is a mistake of the operator's, and hides the list that it stands in. */
export function isActiveVirtualGame(
  nodes: readonly VirtualMenuNode[] | null | undefined,
  games: VirtualGames,
): boolean {
  if (!nodes || nodes.some(({ gameId, provider }) => gameId && !provider)) return false;
  return nodes.some((node) => isEnableVirtualTab(node, games));
}

const isOffered = ({ provider, gameId }: VirtualMenuNode, games: VirtualGames): boolean =>
  !!provider && !!gameId && games.has(getVirtualGameKey(provider, gameId));

/** The group of an id, however deep it stands. Of several, the last one counts. */
export function findVirtualTab(nodes: readonly VirtualMenuNode[], id: string): VirtualMenuNode | null {
  return nodes.reduce<VirtualMenuNode | null>((found, node) => {
    const inside = node.id === id ? node : findVirtualTab(node.virtualTab ?? [], id);
    return inside ?? found;
  }, null);
}

const GRID = '/virtual-grid-menu';

/** The one group whose page spells the names of its entries, where the phone's menu leads to it. */
const SPELLED = 'virtualGames';

/** Where an entry leads: what holds nothing is a game. */
export const pageOfVirtualTab = ({ id, name, provider, gameId, virtualTab }: VirtualMenuNode): string =>
  virtualTab?.length
    ? pageAddress(RoutePath.VIRTUAL_STACK_MENU, id, name || id)
    : pageAddress(RoutePath.VIRTUAL_GAME, provider?.toLowerCase() ?? '', gameId ?? '');

/** The group or game of an address. A group is known by its id alone: its name follows the language. */
export const shownAt = (address: string): string | undefined =>
  /^\/virtual-(?:stack|grid)-menu\/([^/]+)/.exec(address)?.[1] ?? address.split(/[?#]/)[0];

export const pageFromSideMenu = (node: VirtualMenuNode): string =>
  node.virtualTab?.length && node.id === SPELLED
    ? pageAddress(GRID, node.id, node.name || node.id)
    : pageOfVirtualTab(node);
