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
  /** It will probably come: only its room is there, so that it moves no other. */
  isExpected?: boolean;
}

export interface StripConditions {
  icParams: IcParams;
  extraEvents: boolean;
  /** Whether the partner may still report some; null until it is known whether there is a partner. */
  areEventsExpected: boolean | null;
  /** The operator's own entries; null until they are known. */
  items: ToolbarItem[] | null;
  /** The casino's lobbies; null until they are known. */
  lobbies: LobbiesInfo | null;
  /** The menu of virtual games; null until it is known. */
  virtualMenu: VirtualMenuNode[] | null;
  /** Whether the casino has something on its start page; null until that is known. */
  hasCasinoRooms: boolean | null;
  /** The addresses of the games that entries of the operator's lead to, as far as they are known. */
  gameRoutes: ReadonlyMap<ToolbarItem, string>;
  text: Text;
  hasPage: (route: string) => boolean;
  /** Null until the providers are known. */
  isEnabled: (provider: string | undefined) => boolean | null;
}

const at = (path: string) => (url: string) => url === path;
const within = (part: string) => (url: string) => url.includes(part);
/** The page of a game has more in its address, such as whether it is a demo. */
const below = (path: string | undefined) => (url: string) =>
  path !== undefined && (url === path || url.startsWith(`${path}/`) || url.startsWith(`${path}?`));

/** The two rows of the menu, with the entries that the configuration switches on. */
export function stripRows({ icParams, text, hasPage, isEnabled, ...conditions }: StripConditions): {
  main: StripEntry[];
  secondary: StripEntry[];
} {
  const page = (
    route: string,
    name: string,
    isShown: boolean | null = true,
    isMarked = at(route),
  ): (StripEntry | null)[] => {
    if (!hasPage(route) || isShown === false) return [];
    return [isShown && { name, route, isMarked }];
  };
  /** Without an address there is nothing to open. */
  const outsidePage = (address: string | undefined, name: string): StripEntry[] =>
    address ? [{ name, page: address }] : [];

  const hasGames = isEnabled(icParams.provider3);
  const virtualGames = (menu: VirtualMenuNode[] | null): (StripEntry | null)[] => {
    if (!menu) return hasPage(`${RoutePath.VIRTUAL_STACK_MENU}/id/name`) ? [null] : [];
    const isMarked = within(RoutePath.VIRTUAL_STACK_MENU);
    return menu
      .slice(0, 1)
      .flatMap((first) => page(pageOfVirtualTab(first), first.name, true, isMarked))
      .map((entry) => entry && { ...entry, isSection: true });
  };

  const main = [
    ...page(RoutePath.HOME, text('f_menu.offer')),
    ...page(RoutePath.LIVE_OFFER, text('global.live')),
    ...page(RoutePath.VUVOR_SLOT, text(casinoTitle()), hasGames),
    ...page(
      RoutePath.VUVOR_LIVE,
      liveCasinoTitle(icParams, text),
      !!icParams.casinoLiveUrl && hasGames,
      within(RoutePath.VUVOR_LIVE),
    ),
    ...virtualGames(conditions.virtualMenu),
    ...page(
      RoutePath.CASINO_LOBBY,
      text('header.main_menu_casino'),
      conditions.hasCasinoRooms,
      within(RoutePath.CASINO_LOBBY),
    ),
    ...page(RoutePath.BUY_BONUS, text('vuvor.buyBonus'), !!icParams.vuvorBuyBonusUrlDesk && hasGames),
    ...outsidePage(icParams.promoLink, text('promo.heading_title')),
    ...page(
      RoutePath.TIKET_ARENA,
      text('ticket.arena.header'),
      icParams.enableTicketArena === 'true',
      within(RoutePath.TIKET_ARENA),
    ),
  ];
  const secondary = [
    ...page(RoutePath.ESPORTS, 'Esports', isEnabled('ODDIN'), within(RoutePath.ESPORTS)),
    ...page(
      RoutePath.KERO_SPORTS,
      text('kero.menu_item'),
      conditions.extraEvents || conditions.areEventsExpected,
      within(RoutePath.KERO_SPORTS),
    ).map((entry) => entry && { ...entry, isExpected: !conditions.extraEvents }),
    ...(conditions.items?.flatMap((item) => {
      if (item.type === 'LOBBY' && !conditions.lobbies) return hasPage(RoutePath.CASINO_LOBBY) ? [null] : [];
      return ownEntry(item, { hasPage, lobbies: conditions.lobbies ?? {} }, conditions.gameRoutes.get(item));
    }) ?? [null]),
    ...page(RoutePath.RESULTS, text('router.home.results')),
    ...outsidePage(icParams['menuLinks.vipClub'], text('title.vip_club')),
  ];
  return { main: untilUnknown(main), secondary: untilUnknown(secondary) };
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
