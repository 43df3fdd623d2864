import { IcParams } from '../../core/config/app-config';
import type { LobbiesInfo } from '../../casino/lobby/lobby-records';
import { pageOfVirtualTab, VirtualMenuNode } from '../../casino/virtual/virtual-menu';
import { RoutePath } from '../../core/navigation/route-path';
import { Text } from '../../core/texts/texts';
import { casinoTitle, liveCasinoTitle } from '../casino-title';
import { Destinations, getToolbarItemRoute, linkOf, ToolbarItem } from './toolbar-item';

/** An entry leads to a page of the client, to an outside page or to a game. One with none of them is only read. */
export interface StripEntry {
  name: string;
  route?: string;
  /** Address of an outside page, shown over the client. */
  page?: string;
  isGame?: boolean;
  /** Whether the entry is marked while the page in view has this address, its query included. */
  isMarked?: (url: string) => boolean;
  /** Stands for all pages on which it is marked, and leads nowhere from there. */
  isSection?: boolean;
  /** What the operator has set, for an entry of its own. */
  item?: ToolbarItem;
}

export interface StripConditions {
  icParams: IcParams;
  /** The operator's own entries; null until they are known. */
  items: ToolbarItem[] | null;
  /** The casino's lobbies; null until they are known. */
  lobbies: LobbiesInfo | null;
  /** The menu of virtual games; null until it is known. */
  virtualMenu: VirtualMenuNode[] | null;
  /** The addresses of the games that entries of the operator's lead to, as far as they are known. */
  gameRoutes: ReadonlyMap<ToolbarItem, string>;
  text: Text;
  /** Null until it is known. */
  isOpen: (route: string) => boolean | null;
}

const at = (path: string) => (url: string) => url === path;
const within = (part: string) => (url: string) => url.includes(part);
/** The page of a game has more in its address, such as whether it is a demo. */
const below = (path: string | undefined) => (url: string) =>
  path !== undefined && (url === path || url.startsWith(`${path}/`) || url.startsWith(`${path}?`));

/** The two rows of the menu. What isn't known yet stands as null, and holds back what comes after it. */
export function stripRows({ icParams, text, isOpen, ...conditions }: StripConditions): {
  main: StripEntry[];
  secondary: StripEntry[];
} {
  const page = (route: string, name: string, isMarked = at(route)): (StripEntry | null)[] => {
    const isShown = isOpen(route);
    if (isShown === false) return [];
    return [isShown && { name, route, isMarked }];
  };
  /** Without an address there is nothing to open. */
  const outsidePage = (address: string | undefined, name: string): StripEntry[] =>
    address ? [{ name, page: address }] : [];
  const hasPage = (route: string): boolean => isOpen(route) !== false;

  const virtualGames = (menu: VirtualMenuNode[] | null): (StripEntry | null)[] => {
    if (!menu) return hasPage(`${RoutePath.VIRTUAL_STACK_MENU}/id/name`) ? [null] : [];
    return menu
      .slice(0, 1)
      .flatMap((first) => page(pageOfVirtualTab(first), first.name, within(RoutePath.VIRTUAL_STACK_MENU)))
      .map((entry) => entry && { ...entry, isSection: true });
  };
  const ownEntries = (items: ToolbarItem[]): (StripEntry | null)[] =>
    items.flatMap((item) => {
      if (item.type === 'LOBBY' && !conditions.lobbies) return hasPage(RoutePath.CASINO_LOBBY) ? [null] : [];
      return ownEntry(item, { hasPage, lobbies: conditions.lobbies ?? {} }, conditions.gameRoutes.get(item));
    });

  return {
    main: untilUnknown([
      ...page(RoutePath.HOME, text('f_menu.offer')),
      ...page(RoutePath.LIVE_OFFER, text('global.live')),
      ...page(RoutePath.VUVOR_SLOT, text(casinoTitle())),
      ...page(RoutePath.VUVOR_LIVE, liveCasinoTitle(icParams, text), within(RoutePath.VUVOR_LIVE)),
      ...virtualGames(conditions.virtualMenu),
      ...page(RoutePath.CASINO_LOBBY, text('header.main_menu_casino'), within(RoutePath.CASINO_LOBBY)),
      ...page(RoutePath.BUY_BONUS, text('vuvor.buyBonus')),
      ...outsidePage(icParams.promoLink, text('promo.heading_title')),
      ...page(RoutePath.TIKET_ARENA, text('ticket.arena.header'), within(RoutePath.TIKET_ARENA)),
    ]),
    secondary: untilUnknown([
      ...page(RoutePath.ESPORTS, 'Esports', within(RoutePath.ESPORTS)),
      ...(conditions.items ? ownEntries(conditions.items) : [null]),
      ...page(RoutePath.RESULTS, text('router.home.results')),
      ...outsidePage(icParams['menuLinks.vipClub'], text('title.vip_club')),
      // The partner reports them long after the start.
      ...page(RoutePath.KERO_SPORTS, text('kero.menu_item'), within(RoutePath.KERO_SPORTS)),
    ]),
  };
}

function ownEntry(
  item: ToolbarItem,
  destinations: Destinations,
  gameRoute: string | undefined,
): StripEntry[] {
  const link = linkOf(item, destinations);
  if (!link || !item.caption) return [];
  const { route, page, game } = link;
  const isMarked = game ? below(gameRoute) : at(getToolbarItemRoute(item) ?? '');
  return [{ name: item.caption, route: route ?? gameRoute, page, isGame: !!game, item, isMarked }];
}

/** What stands behind an entry that isn't known yet waits for it, or it would move away under the pointer. */
function untilUnknown(entries: (StripEntry | null)[]): StripEntry[] {
  const unknown = entries.indexOf(null);
  return entries.slice(0, unknown < 0 ? undefined : unknown).filter((entry) => entry !== null);
}
