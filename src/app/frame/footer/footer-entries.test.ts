/*
 * Checks which footer entries, payment names and networks come out of given parameters. The
 * functions tested are plain ones, so each case just builds its conditions with `given` and
 * compares the resulting lists, order included.
 */
import { IcParams } from '../../core/config/app-config';
import { FooterConditions, mainEntries, moreEntries, paymentLinks, socialLinks } from './footer-entries';

/**
 * `others` is spread last, so a case can replace `isOn`; otherwise every platform parameter is
 * off.
 */
const given = (icParams: IcParams, others: Partial<FooterConditions> = {}): FooterConditions => ({
  icParams,
  isOn: () => false,
  ...others,
});

/**
 * Entries that lead to a route have no `page`, and the empty array drops them from the list.
 */
const outside = (icParams: IcParams) =>
  [...mainEntries(given(icParams)), ...moreEntries(given(icParams))].flatMap(({ page }) => page ?? []);

// An empty address counts as none. The way of paying needs its address and its switch. The
// conditions need `showTermsAndPrivacy` as well as `termsAndConditions`, which may be an empty
// text, as the last case shows.
it.each<[IcParams, string[]]>([
  [{}, []],
  [{ 'externalLinks.blog': '', 'menuLinks.vipClub': '', 'menuLinks.help': '' }, []],
  [
    { 'externalLinks.blog': '/blog/', 'menuLinks.vipClub': '/vip', 'menuLinks.help': '/help' },
    ['/blog/', '/vip?lang=', '/help?locale='],
  ],
  [{ 'externalLinks.wayOfPayin': '/pay' }, []],
  [{ 'externalLinks.wayOfPayin': '/pay', showWayOfPayment: 'true' }, ['/pay?locale=']],
  [{ showWayOfPayment: 'true', showTermsAndPrivacy: 'true', termsAndConditions: '' }, []],
  [{ 'externalLinks.privacyFooter': '/privacy', termsAndConditions: 'x' }, []],
  [
    {
      showTermsAndPrivacy: 'true',
      termsAndConditions: '',
      'externalLinks.registrationGeneralConditions': '/terms',
      'externalLinks.privacyFooter': '/privacy',
    },
    ['/terms?lang=', '/privacy?lang='],
  ],
])('with %j it offers the outside pages %j', (icParams, expected) => {
  expect(outside(icParams)).toEqual(expected);
});

// The first column counts as a text, not as a yes or no: the empty one switches payments off even
// in an edition with an extra entry, while "false" switches them on. In the last case Kliker is
// named before Monri but comes out after it, since the function sets the order.
it.each<[string, string | undefined, string[], string]>([
  ['', 'derev', [], ''],
  ['false', undefined, [], 'Mastercard Maestro Visa'],
  ['true', 'derev', [], 'Mastercard Maestro Visa Dopuna'],
  ['true', 'vexlor', ['ZORB_ENABLE_KLIKER', 'ZORB_ENABLE_MONRI'], 'Mastercard Maestro Visa Monri Kliker'],
])('payments "%s" in the edition %s with %j: %s', (enablePaymentOptions, instanceCode, on, expected) => {
  const isOn = (parameter: string) => on.includes(parameter);
  const links = paymentLinks(given({ enablePaymentOptions }, { instanceCode, isOn }));
  expect(links.map(({ name }) => name).join(' ')).toBe(expected);
});

it('leads only to those networks where the operator is', () => {
  // One address is empty and two others aren't given at all; both kinds are left out.
  const links = socialLinks(
    given({ 'externalLinks.youtube': 'https://v.example', 'externalLinks.twitter': '' }),
  );
  expect(links.map(({ name }) => name)).toEqual(['YouTube']);
});
