import logoFacebook from 'icons/logo-facebook.svg';
import logoInstagram from 'icons/logo-instagram.svg';
import logoTwitter from 'icons/logo-twitter.svg';
import logoYoutube from 'icons/logo-youtube.svg';
import { IcParams } from '../../core/config/app-config';
import { RoutePath } from '../../core/navigation/route-path';
import { CARD_BRANDS } from '../../payments/cards/card-brands';

/** An entry leads to a page of the client, or to an outside page over it. */
export interface FooterEntry {
  label: string;
  route?: string;
  /** Its address but for the language, which stands at the end. */
  page?: string;
  /** May never be overlooked. */
  isStrong?: boolean;
}

/** Opens in a tab of its own. */
export interface FooterLink {
  name: string;
  address?: string;
  icon?: string;
}

export interface FooterConditions {
  icParams: IcParams;
  /** The edition of the client. */
  instanceCode?: string;
  /** Whether a parameter of the platform is switched on. */
  isOn: (parameter: string) => boolean;
}

const when = <T>(condition: unknown, ...entries: T[]): T[] => (condition ? entries : []);

/** Without an address there is nothing to open. */
const page = (label: string, address: string | undefined, language = ''): FooterEntry[] =>
  when(address, { label, page: `${address ?? ''}${language}` });

export const mainEntries = ({ icParams }: FooterConditions): FooterEntry[] => [
  ...page('promo.heading_title', icParams['externalLinks.blog']),
  ...page('title.vip_club', icParams['menuLinks.vipClub'], '?lang='),
  { label: 'router.home.results', route: RoutePath.RESULTS },
  { label: 'router.ticketStatus', route: '/ticket-status' },
];

export function moreEntries({ icParams }: FooterConditions): FooterEntry[] {
  const terms = icParams.showTermsAndPrivacy === 'true';
  // Only that it is there counts, not what it says.
  const hasConditions = terms && (icParams.termsAndConditions ?? null) !== null;
  return [
    ...when(
      icParams.showWayOfPayment === 'true',
      ...page('menu.deposit_payment_methods', icParams['externalLinks.wayOfPayin'], '?locale='),
    ),
    { label: 'footer.bet_places', route: '/location-map' },
    ...page('header.submenu_rules', icParams['externalLinks.gameRules'], '?lang='),
    ...page('header.submenu_games_description', icParams['externalLinks.gameDescription'], '?lang='),
    ...page('header.submenu_help', icParams['menuLinks.help'], '?locale='),
    { label: 'footer.download', route: RoutePath.DOWNLOAD },
    ...page('global.responsible_betting', icParams['menuLinks.responsibleBetting'], '?locale=').map(
      (entry) => ({ ...entry, isStrong: true }),
    ),
    ...when(
      hasConditions,
      ...page(
        'registration_email.terms_and_conditions',
        icParams['externalLinks.registrationGeneralConditions'],
        '?lang=',
      ),
    ),
    ...when(
      terms,
      ...page('registration.dialog_header.privacy', icParams['externalLinks.privacyFooter'], '?lang='),
    ),
    ...page('footer.contact', icParams['menuLinks.contactLink'], '?lang='),
  ];
}

/** Who carries the payments. Some have no page to lead to. */
export function paymentLinks({ icParams, instanceCode, isOn }: FooterConditions): FooterLink[] {
  // Any text switches them on, whatever it says.
  if (!icParams.enablePaymentOptions) return [];
  const isDaded = instanceCode === 'daded';
  const brands: Record<keyof typeof CARD_BRANDS, FooterLink> = CARD_BRANDS;
  return [
    brands.mastercard,
    brands.maestro,
    brands.visa,
    ...when(isDaded, brands.dinacard, brands.visaSecure, brands.mastercardSecure),
    ...when(isOn('ZORB_ENABLE_MONRI'), brands.monri),
    ...when(
      isDaded,
      { name: 'Tenfore', address: 'https://www.tenfore.rs' },
      { name: 'Payspot', address: 'https://www.payspot.rs' },
    ),
    ...when(isOn('ZORB_ENABLE_ALTAPAY_PAYMENT'), { name: 'AltaPay', address: 'https://www.altapay.com' }),
    ...when(isOn('ZORB_ASOFT_IPG_ENABLE'), brands.novaBanka),
    ...when(isOn('ZORB_ENABLE_SPINE_PAY'), { name: 'IPS scan' }),
    ...when(isOn('ZORB_ENABLE_KLIKER'), { name: 'Kliker' }),
    ...when(isOn('ZORB_ENABLE_XBON'), { name: 'Xbon' }),
    ...when(instanceCode === 'derev', { name: 'Dopuna' }),
  ];
}

export const socialLinks = ({ icParams }: FooterConditions): FooterLink[] =>
  [
    { name: 'Facebook', icon: logoFacebook, address: icParams['externalLinks.facebook'] },
    { name: 'Instagram', icon: logoInstagram, address: icParams['externalLinks.instagram'] },
    { name: 'Twitter', icon: logoTwitter, address: icParams['externalLinks.twitter'] },
    { name: 'YouTube', icon: logoYoutube, address: icParams['externalLinks.youtube'] },
  ].filter(({ address }) => address);
