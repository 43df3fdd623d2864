/*
 * Lists all entries of the side menu, grouped in cards, and keeps those that can be shown under
 * the given conditions. `sideMenuCards` has `allCards` build the full list, drops entries through
 * `isShown`, and then drops the cards left empty. The outcome depends on the passed conditions and
 * nothing else, so it has to be computed again when one of them changes, above all when `isOpen`
 * goes from null to an answer. The order of the list is the order on the screen.
 */
import baseballOutline from 'icons/baseball-outline.svg';
import businessOutline from 'icons/business-outline.svg';
import callOutline from 'icons/call-outline.svg';
import cardOutline from 'icons/card-outline.svg';
import chatbubblesOutline from 'icons/chatbubbles-outline.svg';
import checkmarkDoneOutline from 'icons/checkmark-done-outline.svg';
import diamondOutline from 'icons/diamond-outline.svg';
import diceOutline from 'icons/dice-outline.svg';
import documentTextOutline from 'icons/document-text-outline.svg';
import downloadOutline from 'icons/download-outline.svg';
import flashOutline from 'icons/flash-outline.svg';
import footballOutline from 'icons/football-outline.svg';
import gameControllerOutline from 'icons/game-controller-outline.svg';
import helpCircleOutline from 'icons/help-circle-outline.svg';
import homeOutline from 'icons/home-outline.svg';
import languageOutline from 'icons/language-outline.svg';
import listOutline from 'icons/list-outline.svg';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import mailOutline from 'icons/mail-outline.svg';
import mapOutline from 'icons/map-outline.svg';
import megaphoneOutline from 'icons/megaphone-outline.svg';
import peopleOutline from 'icons/people-outline.svg';
import podiumOutline from 'icons/podium-outline.svg';
import pricetagOutline from 'icons/pricetag-outline.svg';
import radioOutline from 'icons/radio-outline.svg';
import receiptOutline from 'icons/receipt-outline.svg';
import returnUpBackOutline from 'icons/return-up-back-outline.svg';
import ribbonOutline from 'icons/ribbon-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import shieldCheckmarkOutline from 'icons/shield-checkmark-outline.svg';
import timeOutline from 'icons/time-outline.svg';
import trophyOutline from 'icons/trophy-outline.svg';
import tvOutline from 'icons/tv-outline.svg';
import { pageFromSideMenu, VirtualMenuNode } from '../../casino/virtual/virtual-menu';
import { IcParams } from '../../core/config/app-config';
import { RoutePath } from '../../core/navigation/route-path';

/** An entry leads to a page of the client or to an outside one, or does something by itself. */
export interface MenuEntry {
  /** Text key, or the text itself. */
  label: string;
  /**
   * Required even where `iconId` is given, since that id may be null.
   */
  icon: string;
  /** Pictures of the platform's: one in the place of the icon, and a mark behind the text. */
  iconId?: number | string | null;
  /**
   * Like `iconId`, filled just for the entries that come from the virtual menu.
   */
  extraIconId?: number | string | null;
  /** The entry shows while the page is open (`OpenPages`). */
  route?: string;
  /** Address of an outside page, shown over the client. Without one there is nothing to open. */
  page?: string;
  /**
   * A name and not a function: the component that draws the menu has to carry it out, so a new
   * action needs its counterpart there. An entry with an action and no route needs no address to
   * be shown.
   */
  action?: 'liveChat' | 'vendorChat' | 'phone' | 'oldSite' | 'language' | PartnerCasino;
  highlighted?: boolean;
  /** What only this menu asks for. */
  isShown?: boolean | null;
}

/** Parts of the partner's casino, which is a site of its own. */
export type PartnerCasino = 'openVuvorCasino' | 'openLiveVuvorCasino' | 'openBuyBonusSectionVuvor';

/**
 * Handed in as plain values, which lets the cards be built without Angular, as the test does.
 */
export interface MenuConditions {
  /**
   * The values are strings: switches count as on when they equal `'true'`, and an empty address is
   * the same as none.
   */
  icParams: IcParams;
  /**
   * The two chats are independent and share a label, so with both set the card has two entries of
   * the same name.
   */
  liveChat: boolean;
  vendorChat: boolean;
  /** In a browser on a phone, not in the installed web app. */
  mobileWeb: boolean;
  /**
   * Needed for the `TV` entry, in addition to its page being open.
   */
  camera: boolean;
  /**
   * Names two entries, the partner's casino and the page `/casino`. Both appear if both are open.
   */
  casinoTitle: string;
  liveCasinoTitle: string;
  /** What there is to play. */
  virtualMenu: VirtualMenuNode[];
  contestTitle: string;
  /** Null until it is known. */
  isOpen: (route: string) => boolean | null;
}

/** The cards of the menu, with the entries that lead somewhere. */
export const sideMenuCards = (conditions: MenuConditions): MenuEntry[][] =>
  allCards(conditions)
    .map((card) => card.filter((entry) => isShown(entry, conditions)))
    .filter((card) => card.length > 0);

/**
 * An entry has to pass two tests: its own `isShown` must not forbid it, and it must lead
 * somewhere. A true `isShown` isn't enough by itself.
 */
function isShown(entry: MenuEntry, { isOpen }: MenuConditions): boolean {
  // Undefined passes, as most entries set no condition. Null has to hide like false, because some
  // conditions come straight from `isOpen`, which answers null while it doesn't know.
  if (entry.isShown === false || entry.isShown === null) return false;
  // A route decides alone, and null from `isOpen` hides the entry until the page is known to be
  // open. Without a route, an action or an address that isn't empty will do: `page: ''` is hidden,
  // `page: '/promotions'` is shown.
  return entry.route ? isOpen(entry.route) === true : !!entry.action || !!entry.page;
}

/**
 * Returns entries that can't be shown as well, some with an empty label or no address, so the
 * result must go through `isShown` before it is drawn. An entry of the virtual menu needs its own
 * route to be open, like the fixed ones.
 */
function allCards({ icParams, isOpen, ...conditions }: MenuConditions): MenuEntry[][] {
  // The number itself is the label. The empty label that stands in for a missing number is never
  // seen, since `isShown` is false then.
  const phone = icParams['externalLinks.telephone'];
  // May be null, and then `hasPartner && ...` for the bonus entry is null too, which `isShown`
  // takes as hidden. These entries carry an action and no route, so without this condition they
  // would show even with the partner's page closed.
  const hasPartner = isOpen(RoutePath.VUVOR_SLOT);
  // Holds back the terms and the privacy entry even where their addresses are set. When it is on,
  // each still needs its address.
  const hasTerms = icParams.showTermsAndPrivacy === 'true';
  return [
    [
      {
        label: 'info_contact.chat',
        icon: chatbubblesOutline,
        action: 'liveChat',
        isShown: conditions.liveChat,
      },
      {
        label: 'info_contact.chat',
        icon: chatbubblesOutline,
        action: 'vendorChat',
        isShown: conditions.vendorChat,
      },
      { label: phone ?? '', icon: callOutline, action: 'phone', isShown: !!phone },
    ],
    [
      {
        label: conditions.contestTitle,
        icon: trophyOutline,
        route: RoutePath.CONTEST,
        highlighted: true,
        isShown: icParams.enableContestForDevices === 'true',
      },
    ],
    [{ label: 'menu.home', icon: homeOutline, route: RoutePath.HOME }],
    [
      { label: 'title.live', icon: radioOutline, route: RoutePath.LIVE_OFFER },
      { label: 'menu.offer', icon: footballOutline, route: '/categories' },
      { label: 'TV', icon: tvOutline, route: RoutePath.SNAP_ODDS, isShown: conditions.camera },
      {
        label: conditions.casinoTitle,
        icon: diceOutline,
        action: 'openVuvorCasino',
        isShown: hasPartner,
      },
      {
        label: conditions.liveCasinoTitle,
        icon: diceOutline,
        action: 'openLiveVuvorCasino',
        isShown: isOpen(RoutePath.VUVOR_LIVE),
      },
      { label: conditions.casinoTitle, icon: diceOutline, route: '/casino' },
      { label: 'header.main_menu_casino', icon: diceOutline, route: RoutePath.CASINO_LOBBY },
      {
        label: 'vuvor.buyBonus',
        icon: diceOutline,
        action: 'openBuyBonusSectionVuvor',
        isShown: hasPartner && !!icParams.vuvorBuyBonusUrlMob,
      },
      { label: 'ticket.arena.header', icon: peopleOutline, route: RoutePath.TIKET_ARENA },
      { label: 'POKER', icon: diamondOutline, route: RoutePath.POKER, highlighted: true },
      { label: 'Esports', icon: gameControllerOutline, route: RoutePath.ESPORTS },
      ...conditions.virtualMenu.map((node) => ({
        label: node.name,
        icon: diceOutline,
        iconId: node.menuIcon,
        extraIconId: node.extraIconId,
        route: pageFromSideMenu(node),
      })),
    ],
    [
      { label: 'promo.heading_title', icon: megaphoneOutline, page: icParams.promoLink },
      { label: 'title.vip_club', icon: ribbonOutline, page: icParams['menuLinks.vipClub'] },
    ],
    [
      { label: 'title.top_matches', icon: podiumOutline, route: RoutePath.TOP_OFFER },
      { label: 'title.time_offer', icon: timeOutline, route: RoutePath.TIMELINE },
      { label: 'title.bonus_tip', icon: pricetagOutline, route: RoutePath.BONUS_OFFER },
      { label: 'l_title.super_match', icon: flashOutline, route: RoutePath.SUPER_OFFER },
    ],
    [
      { label: 'router.home.results', icon: checkmarkDoneOutline, route: RoutePath.RESULTS },
      { label: 'router.ticketStatus', icon: receiptOutline, route: '/ticket-status' },
      {
        label: 'menu.back_to_the_old_version',
        icon: returnUpBackOutline,
        action: 'oldSite',
        isShown: conditions.mobileWeb && !!icParams['externalLinks.oldSiteLink'],
      },
    ],
    [
      {
        label: 'menu.deposit_payment_methods',
        icon: cardOutline,
        page: icParams['externalLinks.depositPaymentType'],
      },
      { label: 'footer.bet_places', icon: mapOutline, route: '/location-map' },
      { label: 'header.submenu_rules', icon: listOutline, page: icParams['externalLinks.gameRules'] },
      {
        label: 'header.submenu_games_description',
        icon: baseballOutline,
        page: icParams['externalLinks.gameDescription'],
      },
      { label: 'header.submenu_help', icon: helpCircleOutline, page: icParams['externalLinks.helpLink'] },
      { label: 'footer.download', icon: downloadOutline, route: RoutePath.DOWNLOAD },
      {
        label: 'global.responsible_betting',
        icon: shieldCheckmarkOutline,
        page: icParams['externalLinks.responsibleBetting'],
      },
      {
        label: 'registration_email.terms_and_conditions',
        icon: documentTextOutline,
        page: icParams['externalLinks.registrationGeneralConditions'],
        isShown: hasTerms,
      },
      {
        label: 'registration.dialog_header.privacy',
        icon: lockClosedOutline,
        page: icParams['externalLinks.privacy'],
        isShown: hasTerms,
      },
      {
        label: 'business_operations.link',
        icon: businessOutline,
        page: icParams['externalLinks.businessOperations'],
      },
      { label: 'footer.contact', icon: mailOutline, page: icParams['menuLinks.contactLink'] },
      { label: 'title.language', icon: languageOutline, action: 'language' },
    ],
    // The partner reports them long after the start, and nothing may move under the finger then.
    [{ label: 'kero.menu_item', icon: rocketOutline, route: RoutePath.KERO_SPORTS }],
  ];
}
