import type { IcParams, ServerProperties } from './core/config/app-config';
import type { ParameterMaps } from './core/config/parameters';
import { Environment } from './core/device/environment.production';
import { DEVICE_PREFIX, DeviceKey, PageKey } from './core/device/stored-keys';
import { Answer, askEarly } from './core/http/early-replies';
import { tellWhenClientIsMissing } from './missing-client';

/**
 * Stands in the start page itself (see scripts/build.mjs), and asks for what every start needs while the
 * client is still being downloaded: in the client's own order, with the session, version and locale that
 * the client will send. Where it guesses wrong the client just asks by itself.
 */
async function askForFirstScreen(): Promise<void> {
  const address = new URL(location.href);
  // The phone app asks other addresses, and a session in the address has to be taken over first.
  if ('Capacitor' in window || address.searchParams.has('token')) return;

  const session = heldSession();
  const ask = async <T>(path: string, params: Record<string, string>): Promise<T> => {
    const answer = await askEarly(`${path}?${new URLSearchParams(params).toString()}`, session);
    if (!answer || changesSession(answer)) throw new Error('The client has to go on by itself');
    return answer.body as T;
  };

  const properties = await ask<ServerProperties>('properties', { desktopVersion: '' });
  const view = innerWidth > (properties.responsiveThreshold || 1500) ? 'DESKTOP' : 'MOBILE';
  const version = { [`${view.toLowerCase()}Version`]: properties.version ?? '' };
  const platform = `/${properties.context ?? ''}`;
  const [{ parameterValueMap }, icParams] = await Promise.all([
    ask<ParameterMaps>(`${platform}/parametersData.json`, version),
    ask<IcParams>(`${platform}/iParameters.json`, {
      instance_code: properties.instanceCode ?? '',
      application: properties.applicationTypeOverrider?.icParams ?? view,
      ...version,
    }),
  ]);

  const { defaultLanguage } = { ...icParams, ...(properties as IcParams) };
  const locale = localStorage.getItem(PageKey.language) ?? defaultLanguage ?? 'en';
  const language = encodeURIComponent(locale);
  const restApi = `/${properties.context_zorb2 ?? ''}`;
  const offer = `${restApi}/offer/${language}`;
  const annex = String(parameterValueMap.BOOK_ANNEX_CODE?.value ?? null);
  const common = { ...version, locale };
  const isHome = ['/', '/home'].includes(address.pathname);
  await Promise.all([
    ask(Environment.TEXTS_PATH.replace('{lang}', language), common),
    isHome && ask(`${offer}/bonus/mob`, { annex, offset: '5', ...common }),
    isHome && ask(`${offer}/bonus/sports/mob`, { annex, ...common }),
    ask(`${offer}/bp`, common),
    ask(`${offer}/ttg_lang`, common),
    ask(`${restApi}/translate/${language}/sports`, common),
  ]);
}

/** As `AuthStateService` keeps it. */
function heldSession(): Record<string, string> {
  const stored = localStorage.getItem(DEVICE_PREFIX + DeviceKey.session) ?? '{}';
  const { token, rtkn, utkn, cstamp } = JSON.parse(stored) as Partial<Record<string, string | null>>;
  const values = Object.entries({ 'x-auth-token': token, rtkn, utkn, cstamp });
  return Object.fromEntries(values.filter((entry): entry is [string, string] => !!entry[1]));
}

const changesSession = ({ headers }: Answer): boolean =>
  headers.get('auth') === 'false' || headers.has('auth-token');

tellWhenClientIsMissing();
askForFirstScreen().catch(() => undefined);
