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

/** An entry leads to a page of the client, to an outside page, or does something by itself. */
export interface MenuEntry {
  /** Text key, or the text itself. */
  label: string;
  icon: string;
  /** Pictures of the platform's: one in the place of the icon, and a mark behind the text. */
  iconId?: number | string | null;
  extraIconId?: number | string | null;
  route?: string;
  /** Address of an outside page, shown over the client. */
  page?: string;
  action?: 'liveChat' | 'vendorChat' | 'phone' | 'oldSite' | PartnerCasino;
  highlighted?: boolean;
}

/** Parts of the partner's casino, which is a site of its own. */
export type PartnerCasino = 'openVuvorCasino' | 'openLiveVuvorCasino' | 'openBuyBonusSectionVuvor';

export interface MenuConditions {
  icParams: IcParams;
  liveChat: boolean;
  vendorChat: boolean;
  /** In a browser on a phone, not in the installed web app. */
  mobileWeb: boolean;
  camera: boolean;
  extraEvents: boolean;
  casinoTitle: string;
  liveCasinoTitle: string;
  casinoLobby: boolean;
  /** What there is to play. */
  virtualMenu: VirtualMenuNode[];
  contestTitle: string;
  isEnabled: (provider: string | undefined) => boolean;
}

/** The cards of the menu with the entries that the configuration switches on. */
export function sideMenuCards(conditions: MenuConditions): MenuEntry[][] {
  const { icParams } = conditions;
  const isOn = (name: string) => icParams[name] === 'true';
  const when = (condition: unknown, entry: MenuEntry): MenuEntry[] => (condition ? [entry] : []);
  /** Without an address there is nothing to open. */
  const page = (label: string, icon: string, address: string): MenuEntry[] =>
    when(icParams[address], { label, icon, page: icParams[address] });
  const phone = icParams['externalLinks.telephone'];
  const hasPartner = conditions.isEnabled(icParams.provider3);
  const terms = isOn('showTermsAndPrivacy');

  const cards: MenuEntry[][] = [
    [
      ...when(conditions.liveChat, {
        label: 'info_contact.chat',
        icon: chatbubblesOutline,
        action: 'liveChat',
      }),
      ...when(conditions.vendorChat, {
        label: 'info_contact.chat',
        icon: chatbubblesOutline,
        action: 'vendorChat',
      }),
      ...when(phone, { label: phone ?? '', icon: callOutline, action: 'phone' }),
    ],
    when(isOn('enableContestForDevices'), {
      label: conditions.contestTitle,
      icon: trophyOutline,
      route: RoutePath.CONTEST,
      highlighted: true,
    }),
    [{ label: 'menu.home', icon: homeOutline, route: RoutePath.HOME }],
    [
      { label: 'title.live', icon: radioOutline, route: RoutePath.LIVE_OFFER },
      { label: 'menu.offer', icon: footballOutline, route: '/categories' },
      ...when(conditions.camera, { label: 'TV', icon: tvOutline, route: RoutePath.SNAP_ODDS }),
      ...when(hasPartner, {
        label: conditions.casinoTitle,
        icon: diceOutline,
        action: 'openVuvorCasino',
      }),
      ...when(hasPartner && icParams.casinoLiveUrl, {
        label: conditions.liveCasinoTitle,
        icon: diceOutline,
        action: 'openLiveVuvorCasino',
      }),
      ...when(isOn('enable_casino_lobby'), {
        label: conditions.casinoTitle,
        icon: diceOutline,
        route: '/casino',
      }),
      ...when(conditions.casinoLobby, {
        label: 'header.main_menu_casino',
        icon: diceOutline,
        route: RoutePath.CASINO_LOBBY,
      }),
      ...when(hasPartner && icParams.vuvorBuyBonusUrlMob, {
        label: 'vuvor.buyBonus',
        icon: diceOutline,
        action: 'openBuyBonusSectionVuvor',
      }),
      ...when(isOn('enableTicketArena'), {
        label: 'ticket.arena.header',
        icon: peopleOutline,
        route: RoutePath.TIKET_ARENA,
      }),
      ...when(conditions.extraEvents, {
        label: 'kero.menu_item',
        icon: rocketOutline,
        route: RoutePath.KERO_SPORTS,
      }),
      ...when(isOn('enableQuillon') && conditions.isEnabled('QUILLON'), {
        label: 'POKER',
        icon: diamondOutline,
        route: RoutePath.POKER,
        highlighted: true,
      }),
      ...when(conditions.isEnabled('ODDIN'), {
        label: 'Esports',
        icon: gameControllerOutline,
        route: RoutePath.ESPORTS,
      }),
      ...conditions.virtualMenu.map((node) => ({
        label: node.name,
        icon: diceOutline,
        iconId: node.menuIcon,
        extraIconId: node.extraIconId,
        route: pageFromSideMenu(node),
      })),
    ],
    [
      ...page('promo.heading_title', megaphoneOutline, 'promoLink'),
      ...page('title.vip_club', ribbonOutline, 'menuLinks.vipClub'),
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
      ...when(icParams['externalLinks.oldSiteLink'] && conditions.mobileWeb, {
        label: 'menu.back_to_the_old_version',
        icon: returnUpBackOutline,
        action: 'oldSite',
      }),
    ],
    [
      ...page('menu.deposit_payment_methods', cardOutline, 'externalLinks.depositPaymentType'),
      { label: 'footer.bet_places', icon: mapOutline, route: '/location-map' },
      ...page('header.submenu_rules', listOutline, 'externalLinks.gameRules'),
      ...page('header.submenu_games_description', baseballOutline, 'externalLinks.gameDescription'),
      ...page('header.submenu_help', helpCircleOutline, 'externalLinks.helpLink'),
      ...when(icParams['externalLinks.download'], {
        label: 'footer.download',
        icon: downloadOutline,
        route: RoutePath.DOWNLOAD,
      }),
      ...page('global.responsible_betting', shieldCheckmarkOutline, 'externalLinks.responsibleBetting'),
      ...(terms
        ? [
            ...page(
              'registration_email.terms_and_conditions',
              documentTextOutline,
              'externalLinks.registrationGeneralConditions',
            ),
            ...page('registration.dialog_header.privacy', lockClosedOutline, 'externalLinks.privacy'),
          ]
        : []),
      ...page('business_operations.link', businessOutline, 'externalLinks.businessOperations'),
      ...page('footer.contact', mailOutline, 'menuLinks.contactLink'),
    ],
  ];
  return cards;
}
