import type { IcParams, ServerProperties } from '../src/app/core/config/app-config';
import type { AccessCheckReply } from '../src/app/core/config/app-load.service';
import type { ParameterContent, ParameterMaps } from '../src/app/core/config/parameters';
import { pageAddress } from './pages';
import { PLATFORM, REST_API, Routes } from './routing';

const properties: ServerProperties = {
  instanceCode: 'vexlor',
  version: '1.0.0',
  minVersion: '20.0.0',
  context: PLATFORM.slice(1),
  context_zorb2: REST_API.slice(1),
  responsiveThreshold: 1200,
  design: 'vexlor',
};

/** Name, type and value. Flags are sent in the forms that a client may meet. */
const parameters: [name: string, type: string, value: ParameterContent][] = [
  ['B_VALUTA', 'T', 'EUR'],
  ['BOOK_ANNEX_CODE', 'T', '1'],
  ['ZORB_PREMATCH_PROMO_TAGS', 'T', 'derby'],
];

const clientParameters: IcParams = {
  defaultLanguage: 'en',
  languages: 'en#sr',
  showTermsAndPrivacy: 'true',
  'externalLinks.telephone': '0800 555 0140',
  'externalLinks.cookiesPolicy': pageAddress('cookies'),
  promoLink: pageAddress('promotions'),
  'menuLinks.vipClub': pageAddress('vip-club'),
  'menuLinks.contactLink': pageAddress('contact'),
  'externalLinks.depositPaymentType': pageAddress('deposits'),
  'externalLinks.gameRules': pageAddress('rules'),
  'externalLinks.gameDescription': pageAddress('games'),
  'externalLinks.helpLink': pageAddress('help'),
  'externalLinks.responsibleBetting': pageAddress('responsible'),
  'externalLinks.registrationGeneralConditions': pageAddress('terms'),
  'externalLinks.privacy': pageAddress('privacy'),
  'externalLinks.statisticsType': 'BRS5',
  'externalLinks.statistics': `${pageAddress('statistics')}?lang=$langCode&match=`,
};

export class Configuration {
  /** Set by tests: the country from which access is refused, and perhaps a page to show instead. */
  restriction: [country?: string, redirectUrl?: string] | null = null;
}

export const configurationRoutes: Routes = {
  'GET /properties': () => properties,

  [`GET ${PLATFORM}/parametersData.json`]: (): ParameterMaps => ({
    parameterTypeMap: Object.fromEntries(parameters.map(([name, type], key) => [key + 1, { name, type }])),
    parameterValueMap: Object.fromEntries(
      parameters.map(([name, , value]) => [name, { value, level: 'ROOT' }]),
    ),
  }),

  [`GET ${PLATFORM}/iParameters.json`]: () => clientParameters,

  [`GET ${PLATFORM}/isAllowedAccess.json`]: ({ world }): AccessCheckReply => {
    const { restriction } = world.configuration;
    return restriction ? { zorbResponseStatus: 'ERROR', data: restriction } : { zorbResponseStatus: 'OK' };
  },
};
