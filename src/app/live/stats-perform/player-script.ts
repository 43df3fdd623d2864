import { webAddress } from '../../core/outside/web-address';

/** How the platform lets the user into one stream. */
export interface StatsPerformAccess {
  assetId: string;
  oauthAccessToken: string;
  outletKey: string;
  highlightsSupported?: boolean;
}

/** The access, and the match at the provider that it is for. */
export interface StatsPerformStream extends StatsPerformAccess {
  fixtureId: string;
}

/** What the player is told: in the client from `StatsPerformStreamService`, on the phone's page from its query. */
export type PlayerSettings = Record<
  | 'userUuid'
  | 'enabledLmt'
  | 'enabledStats'
  | 'scriptUrl'
  | 'lang'
  | 'assetId'
  | 'fixtureId'
  | 'oauthAccessToken'
  | 'outletKey'
  | 'highlightsSupported',
  string
>;

export const SCRIPT_ID = 'statsPerformScript';

const DISPLAY_LANGUAGES: Partial<Record<string, string>> = {
  de: 'de',
  it: 'it',
  fr: 'fr',
  sr: 'hr',
  sr_me: 'hr',
};

/** The player's own language that comes next to the client's. */
export const getDisplayTextLang = (language: string): string =>
  DISPLAY_LANGUAGES[language.toLowerCase()] ?? 'en';

export const serialize = (fields: Record<string, string>): string =>
  Object.entries(fields)
    .map((field) => field.map(encodeURIComponent).join('='))
    .join('&');

/** The provider's script, which draws its player where it is put. Null when its address is no web address. */
export function playerScript(
  address: string | undefined,
  settings: Partial<PlayerSettings>,
): HTMLScriptElement | null {
  const src = webAddress(address);
  if (src === null) return null;
  const script = document.createElement('script');
  Object.assign(script, { async: true, type: 'text/javascript', id: SCRIPT_ID, src });
  const attributes = {
    uuid: settings.fixtureId,
    outletkey: settings.outletKey,
    apptype: 'csb',
    streamuuid: settings.assetId,
    streamuser: settings.userUuid,
    oauthtoken: settings.oauthAccessToken,
    env: 'betting',
    responsive: 'true',
    streamonly: 'true',
    // A stream without highlights doesn't play when it is there, whatever it says.
    highlightList: whenTrue(settings.highlightsSupported),
    overlaysposition: 'middle',
    overlaysevents: 'xg,shots,passes,tackles,fouls,offsides,corners',
    statsswitch: whenTrue(settings.enabledLmt),
    visswitch: whenTrue(settings.enabledStats),
    lang: settings.lang,
  };
  for (const [name, value] of Object.entries(attributes)) {
    if (value !== undefined) script.setAttribute(`data-${name}`, value);
  }
  return script;
}

const whenTrue = (value: string | undefined): string | undefined => (value === 'true' ? value : undefined);
