/*
 * Checks which entries survive the conditions, and in what order the cards come.
 */
import type { IcParams } from '../../core/config/app-config';
import { sideMenuCards } from './side-menu-entries';

/**
 * Reduces a card to its labels joined by commas, so one string stands for one card.
 */
const labels = (icParams: IcParams, isOpen: (route: string) => boolean | null) =>
  sideMenuCards({
    icParams,
    liveChat: false,
    vendorChat: true,
    mobileWeb: true,
    camera: false,
    casinoTitle: 'casino',
    liveCasinoTitle: 'live casino',
    virtualMenu: [],
    contestTitle: 'contest',
    isOpen,
  }).map((card) => card.map(({ label }) => label).join());

it('shows what leads somewhere, and the extra events last of all', () => {
  // The contest's page is open, yet its card is missing below, because `enableContestForDevices`
  // isn't set. The empty club address drops that entry too.
  const pages = ['/home', '/poker', '/contest', '/external-frame/vuvor-slot', '/kero-sports'];
  expect(
    labels({ promoLink: '/promotions', 'menuLinks.vipClub': '' }, (route) => pages.includes(route)),
  ).toEqual([
    'info_contact.chat',
    'menu.home',
    'casino,POKER',
    'promo.heading_title',
    'title.language',
    'kero.menu_item',
  ]);
  // While no page is known to be open, just the entries without a route remain.
  expect(labels({ 'externalLinks.oldSiteLink': '/old' }, () => null)).toEqual([
    'info_contact.chat',
    'menu.back_to_the_old_version',
    'title.language',
  ]);
});
