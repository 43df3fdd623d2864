/*
 * Holds the settings that the platform gives to clients, the commands by which tests change them
 * and the routes by which clients read them. The constants carry the usual values, and
 * Configuration keeps what tests have changed beside them. A changed parameter goes from its
 * command through setParameter and then over the broker to clients, while the other commands
 * replace a field of Configuration through steering. Parameters are known by name and also by
 * their place in the table, so the order of that table is part of what is sent.
 */
import type { IcParams, ServerProperties } from '../src/app/core/config/app-config';
import type { AccessCheckReply } from '../src/app/core/config/app-load.service';
import type { ParameterContent, ParameterMaps } from '../src/app/core/config/parameters';
import { command } from './command';
import { RESIZER } from './games/play/scripts';
import { cardProperties } from './money/cards';
import { pageAddress } from './outside/pages';
import { PUSH_LIBRARY } from './people/pushes';
import { THIRTEEN_DIGITS } from './people/countries';
import { PLATFORM, REST_API, Routes } from './routing';
import type { World } from './world';
import { tagProperties } from './outside/tags';

/**
 * The two contexts go out without their leading slash, which slice(1) drops. Order matters around
 * the spreads: a key below them wins over the same key in tagProperties or cardProperties, and one
 * above them loses.
 */
const properties: ServerProperties = {
  instanceCode: 'vexlor',
  version: '1.0.0',
  minVersion: '20.0.0',
  context: PLATFORM.slice(1),
  context_zorb2: REST_API.slice(1),
  responsiveThreshold: 1200,
  design: 'vexlor',
  ...tagProperties,
  ...cardProperties,
  'googleMaps.apiKey': 'vexlor-maps',
  luckySixIFrameResizerUrl: RESIZER,
  pushLibrary: PUSH_LIBRARY,
};

/** Bonus percentages by number of matches, behind their count: "3#1#0#2#0#3#5". */
const bonusTable = (percentages: number[]): string =>
  [percentages.length, ...percentages.flatMap((percentage, index) => [index + 1, percentage])].join('#');

/** Name, type and value. Flags are sent in the forms that a client may meet. */
const settings: [name: string, type: string, value: ParameterContent][] = [
  ['B_VALUTA', 'T', 'EUR'],
  ['BOOK_ANNEX_CODE', 'T', '1'],
  ['ZORB_PREMATCH_PROMO_TAGS', 'T', 'derby'],
  ['ZORB_ENABLE_SNAP_ODDS', 'B', 'D'],
  ['B_USE_FAST_TRACK', 'B', 'D'],

  ['ZORB_DEFAULT_PAYIN', 'F', 5],
  ['ZORB_INCREASE_PAYIN', 'T', '1, 2, 5, 10, 20, 50, 100, 200, 500'],
  ['ZORB_INCREASE_DEPOSIT_PAYIN', 'T', '10, 20, 50, 100, 200'],
  ['BET_MINIMALNA_UPLATA', 'F', 1],
  ['BET_MAKSIMALNA_UPLATA', 'F', 5000],
  ['BET_MAX_BROJ_UTAKMICA', 'I', 20],
  ['BET_MAX_BROJ_KOMBINACIJA', 'I', 10_000],
  ['BET_MAKSIMALNA_ISPLATA', 'F', 100_000],
  ['BET_LIVE_MAX_ISPLATA', 'F', 50_000],
  ['BET_MAX_PAYOUT_PER_RISK_LEVEL', 'T', '1;100000#2;50000#3;25000'],
  ['B_ZAOKRUZIVANJE', 'I', 100],

  ['BET_MINIMALNA_KVOTA_ZA_BONUS', 'F', 1.3],
  [
    'BONUS_PARAMETERS',
    'T',
    bonusTable([0, 0, 0, 3, 5, 7, 10, 13, 16, 20, 24, 28, 32, 36, 40, 45, 50, 55, 60, 70]),
  ],
  [
    'BONUS_PARAMETERS_LIVE',
    'T',
    bonusTable([0, 0, 0, 0, 3, 4, 5, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 30]),
  ],
  ['BET_LIVE_HAS_BONUS', 'B', 0],
  ['BET_BONUS_TO_FREEBET', 'B', 'N'],

  // No tax, as the slip shows wins before it. Tests set a type.
  ['BET_TAX_TYPE', 'T', null],
  ['BET_TAXRATE', 'F', 15],
  ['BET_MAX_NEOPOREZIVI_DOBITAK', 'F', 1000],

  ['BET_AUTHORIZATION_TIMEOUT', 'F', 30],
  ['ZORB_AUTH_CHANGED_TICKET_IUSER_DURATION', 'I', 2],
  ['ZORB_AUTH_CHANGED_LIVE_TICKET_IUSER_DURATION', 'I', 30],
  ['B_USE_AUTOMATIC_PREPAYMENT', 'B', 'D'],
  ['B_PREPAYMENT_MIN_AUTHORIZATION_AMOUNT', 'F', 50],
  ['B_PREPAYMENT_TIMEOUT_FOR_SAME_TICKET', 'I', 60],

  ['ZORB_SHOW_JACKPOT', 'B', 'D'],
  ['M_JACKPOT_GOLD_CONFIG', 'T', '11'],
  ['M_JACKPOT_SILVER_CONFIG', 'T', '12'],
  ['M_JACKPOT_BRONZE_CONFIG', 'T', '13'],
  ['JACKPOT_SCHEDULED_CONFIG', 'T', '14'],

  ['ZORB_ENABLE_MONRI', 'B', 'D'],
  // Their tiles have the same name. Tests switch them on.
  ['ZORB_ENABLE_CARD_PAYMENT', 'B', 'N'],
  ['ZORB_ASOFT_IPG_ENABLE', 'B', 'N'],
  ['ZORB_MIN_EMS_REQUEST_AMOUNT', 'F', 5],
  ['ZORB_MAX_EMS_REQUEST_AMOUNT', 'F', 5000],

  ['ZORB_ENABLE_KLIKER', 'B', 'D'],
  ['ZORB_ENABLE_XBON', 'B', 'D'],
  ['ZORB_ENABLE_IPAY', 'B', 'D'],
  ['ZORB_VOUCHER_ENABLE', 'B', 'D'],
  ['ZORB_ENABLE_AIRCASH', 'B', 'D'],
  ['ZORB_ENABLE_AVOUCER', 'B', 'D'],
  ['ZORB_ENABLE_PAYMENT_BY_ACCOUNT', 'B', 'D'],
  ['ZORB_ENABLE_DIDID', 'B', 'D'],
  ['ZORB_ENABLE_TIZI', 'B', 'D'],
  ['TIZI_ALLOWED_COUNTRIES', 'T', 'RS#ME'],
  ['ZORB_ENABLE_SPINE_PAY', 'B', 'D'],
  ['ZORB_SPINEPAY_MIN_AMOUNT', 'F', 5],
  ['ZORB_SPINEPAY_MAX_AMOUNT', 'F', 1000],
  ['ZORB_ENABLE_MPAY_DEPOSIT', 'B', 'D'],
  ['ZORB_MIN_MPAY_DEPOSIT_AMOUNT', 'F', 5],
  ['ZORB_MAX_MPAY_DEPOSIT_AMOUNT', 'F', 200],
  ['ENABLE_MOBILE_QR_DEPOSIT_PAYIN', 'B', 'D'],
  ['MIN_AMOUNT_MOBILE_QR_DEPOSIT_PAYIN', 'F', 10],
  ['MAX_AMOUNT_MOBILE_QR_DEPOSIT_PAYIN', 'F', 500],
  ['ZORB_TRANSFER_ENABLE', 'B', 'D'],
  ['ZORB_TRANSFER_CONFIRM_TIME', 'I', 3],
  ['ZORB_ENABLE_GENERATE_TAN', 'B', 'D'],

  ['ZORB_ENABLE_PAYOUT_BETTING_SHOP', 'B', 'D'],
  ['ZORB_WITHDRAWAL_BANK_REQUEST_ALLOWED', 'B', 'D'],
  ['ZORB_ENABLE_MPAY_WITHDRAWAL', 'B', 'D'],
  ['ZORB_ENABLE_ACKRILA_WITHDRAWAL', 'B', 'D'],
  ['ENABLE_SECRET_QUESTION_FOR_WITHDRAWAL', 'B', 'D'],
  ['ZORB_WITHDRAWAL_BANK_MIN_REQUEST_AMMOUNT', 'F', 10],
  ['ZORB_WITHDRAWAL_BANK_MAX_REQUEST_AMMOUNT', 'F', 2000],
  ['ZORB_ACKRILA_MIN_WITHDRAWAL_AMOUNT', 'F', 10],
  ['ZORB_ACKRILA_MAX_WITHDRAWAL_AMOUNT', 'F', 500],

  ['ENABLE_SECRET_QUESTION_FOR_REGISTRATION', 'B', 'D'],
  ['PERSONAL_NUMBER_CHECK_COUNTRY_LIST', 'T', THIRTEEN_DIGITS.join(';')],
  ['ZORB_TOP_COUNTRIES', 'T', 'RS#ME'],
];

/**
 * One parameter without its name, which is its key in the map.
 */
interface Parameter {
  /**
   * Only 'B' is treated apart here: the value is then read as a flag.
   */
  type: string;
  /** Null when it isn't set. */
  value: ParameterContent;
}

/**
 * Builds a new object on each call, so a caller that changes its copy leaves the next one alone.
 * Flags and numbers are written as text, such as 'true' and '2'. What tests have set isn't mixed
 * in here but waits in ownParameters.
 */
export const parameters = (): IcParams => ({
  defaultLanguage: 'en',
  languages: 'en#sr',
  coreDesign: 'vexlor',
  showTermsAndPrivacy: 'true',
  showFreeBet: 'true',
  'externalLinks.telephone': '0800 555 0140',
  support_telephone: '0800 555 0140',
  support_mail: 'help@vexlor.example',
  'externalLinks.cookiesPolicy': pageAddress('cookies'),
  promoLink: pageAddress('promotions'),
  company: 'Vexlor',
  showPrePayout: 'true',
  showAdditionalBetLines: 'true',
  enableBarcodeExpressTicket: 'true',
  'menuLinks.vipClub': pageAddress('vip-club'),
  'menuLinks.contactLink': pageAddress('contact'),
  'externalLinks.depositPaymentType': pageAddress('deposits'),
  'externalLinks.gameRules': pageAddress('rules'),
  'externalLinks.gameDescription': pageAddress('games'),
  'externalLinks.helpLink': pageAddress('help'),
  'externalLinks.responsibleBetting': pageAddress('responsible'),
  'externalLinks.registrationGeneralConditions': pageAddress('terms'),
  'externalLinks.privacy': pageAddress('privacy'),
  showPolitician: 'true',
  'externalLinks.politicianForMobile': pageAddress('politicians'),
  telephoneExample: '+381641234567',
  'externalLinks.telenorTermsAndConditions': pageAddress('terms'),
  enableContestForDevices: 'true',
  zorb2ResultsNotificationEnabled: 'true',
  enableZorb2MdcVibration: 'true',
  contestTitle: 't',
  nameOfPrizeGame: 'en:Tickets of the day#sr:Tiketi dana',
  championContestUrl: pageAddress('champions'),
  newVersionUrlAndroid: pageAddress('android-app'),
  showAddToHomeScreenBanner: 'true',
  ticketSuggestion: 'true',
  'externalLinks.statisticsType': 'BRS5',
  'externalLinks.statistics': `${pageAddress('statistics')}?lang=$langCode&match=`,
  // The language follows this one and the next at once.
  'externalLinks.blog': `${pageAddress('promotions')}?`,
  'menuLinks.ban18': `${pageAddress('adults')}?`,
  'jackpot.winnersDays': '2',
  showWayOfPayment: 'true',
  'externalLinks.wayOfPayin': pageAddress('deposits'),
  'menuLinks.help': pageAddress('help'),
  'externalLinks.download': pageAddress('app'),
  'menuLinks.responsibleBetting': pageAddress('responsible'),
  termsAndConditions: 'true',
  'externalLinks.privacyFooter': pageAddress('privacy'),
  enablePaymentOptions: 'true',
  'externalLinks.facebook': 'https://www.facebook.com',
  'externalLinks.instagram': 'https://www.instagram.com',
  'externalLinks.twitter': 'https://twitter.com',
  'externalLinks.youtube': 'https://www.youtube.com',
});

/**
 * The part that can change while the platform runs. The fields for tests start out empty, which
 * leaves the usual values in force.
 */
export class Configuration {
  /** Set by tests: the country from which access is refused, and perhaps a page to show instead. */
  restriction: [country?: string, redirectUrl?: string] | null = null;
  /** Set by tests: client parameters in the place of the usual ones. */
  ownParameters: IcParams = {};
  /** The same for server properties. */
  ownProperties: ServerProperties = {};
  /**
   * A Map keeps the order in which names first came in, and setting a known name again doesn't
   * move it. The numbers from keyOf and parameterMaps rest on this.
   */
  private readonly parameters = new Map<string, Parameter>(
    settings.map(([name, type, value]) => [name, { type, value }]),
  );

  /** What a parameter says; flags as true and false, null when it isn't set. */
  readonly parameter = (name: string): ParameterContent => {
    // An unknown name reads like a text that isn't set, so the caller gets null and no error.
    const { type, value } = this.parameters.get(name) ?? { type: 'T', value: null };
    // For a flag, 'D' gives true, while 'N' and 0 give false. Null is let through first, or a flag
    // that isn't set would read as false. Other types come back as they are.
    return type === 'B' && value !== null ? [true, 1, 'D', 'Y'].includes(value) : value;
  };

  /** Answers with the value that it had. */
  setParameter(name: string, value: ParameterContent): ParameterContent {
    // Matters just for names that are new. Null counts as text here.
    const type = typeof value === 'boolean' ? 'B' : typeof value === 'number' ? 'F' : 'T';
    const known = this.parameters.get(name);
    // The type of a known parameter wins over the guess: BET_MAX_BROJ_UTAKMICA set to 12 stays an
    // 'I' and doesn't become an 'F'. A flag set to null is thus still a flag when its value comes
    // back.
    this.parameters.set(name, { type: known?.type ?? type, value });
    // The entry was replaced and not changed in place, so `known` still holds the old value.
    return known?.value ?? null;
  }

  /** The number under which clients know a parameter. */
  keyOf(name: string): number {
    // Counts from 1: B_VALUTA is 1 and BOOK_ANNEX_CODE is 2. A name that isn't in the map gives 0,
    // as indexOf answers -1.
    return [...this.parameters.keys()].indexOf(name) + 1;
  }

  /**
   * Two halves that share the name: numbers lead to names and types, names lead to values. The
   * numbering must stay in step with keyOf, because tellParameter announces changes by that
   * number.
   */
  parameterMaps(): ParameterMaps {
    const all = [...this.parameters];
    // A parameter that is null keeps its number and type but is left out of the values.
    // BET_TAX_TYPE starts that way.
    return {
      parameterTypeMap: Object.fromEntries(all.map(([name, { type }], key) => [key + 1, { name, type }])),
      parameterValueMap: Object.fromEntries(
        all.flatMap(([name, { value }]) => (value === null ? [] : [[name, { value, level: 'ROOT' }]])),
      ),
    };
  }
}

export const commands = {
  /** Changes parameters for everybody, such as { BET_AUTHORIZATION_TIMEOUT: 1 }; null takes one away. */
  parameters: command(null, (world, details: Record<string, ParameterContent>) => {
    for (const [name, value] of Object.entries(details)) {
      const usual = world.configuration.setParameter(name, value);
      // Has to follow setParameter, since a new name has no number until it is in the map.
      tellParameter(world, name, value);
      // Restores the value from just before this change. When a parameter goes from 30 to 1 and
      // then to null, the second step back gives 1 and the first gives 30, so the usual value
      // returns only if the newest step runs first.
      world.steering.takeBackBy(() => {
        // A name that was new goes back to null but stays in the map, so the numbers behind it
        // don't shift.
        world.configuration.setParameter(name, usual);
        tellParameter(world, name, usual);
      });
    }
  }),

  /** Refuses access from a country, and may show a page instead. */
  restrict: command(
    { country: true, redirectUrl: true },
    ({ steering, configuration }, { country, redirectUrl }: { country: string; redirectUrl?: string }) => {
      // Without a page the list holds just the country. An empty redirectUrl counts as no page.
      steering.set(configuration, 'restriction', redirectUrl ? [country, redirectUrl] : [country]);
    },
  ),

  /** Changes client parameters. */
  configure: command(null, ({ steering, configuration }, details: IcParams) => {
    // Adds to what earlier commands set, and the newest value wins. The spread leaves the old
    // object whole, so it can be put back unchanged.
    steering.set(configuration, 'ownParameters', { ...configuration.ownParameters, ...details });
  }),

  /** Changes server properties; null takes one away. */
  setProperties: command(null, ({ steering, configuration }, details: ServerProperties) => {
    // Merged as in configure. A null stays in the object as a value, and that null is what hides
    // the usual property once the route lays these over the defaults.
    steering.set(configuration, 'ownProperties', { ...configuration.ownProperties, ...details });
  }),
};

function tellParameter({ broker, configuration }: World, name: string, value: ParameterContent): void {
  // Values travel as text here: 1 becomes '1' and false becomes 'false'.
  const change = { key: configuration.keyOf(name), value: String(value) };
  const levels = { level: 'ROOT', previousLevel: 'ROOT' };
  broker.publish('ZORB_CO_PARAMETER_ROOT', '#', 'CO_PARAMETERS', { ...change, ...levels });
}

/**
 * The tests' own properties come last in the spread and so win over the usual ones. They are read
 * anew for each request, so a change shows in the next reply.
 */
export const routes: Routes = {
  'GET /properties': ({ world }): ServerProperties => ({
    ...properties,
    ...world.configuration.ownProperties,
  }),

  [`GET ${PLATFORM}/parametersData.json`]: ({ world }): ParameterMaps => world.configuration.parameterMaps(),

  // A refusal is told in the body: after restrict with 'Nordmark' the data is ['Nordmark'], with
  // the page as second item if there is one.
  [`GET ${PLATFORM}/isAllowedAccess.json`]: ({ world }): AccessCheckReply => {
    const { restriction } = world.configuration;
    return restriction ? { zorbResponseStatus: 'ERROR', data: restriction } : { zorbResponseStatus: 'OK' };
  },
};
