/*
 * Builds the address of a game either from lists that the parameters hold or, where neither list
 * is set, from a base address. A player gets the entry for money first and the demo entry
 * otherwise. Once a list is in use, a game that it can't serve gives null and never falls back to
 * the base address.
 */
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { extended, query } from './address-parts';
import { Launch, setting } from './launch';

const addresses = (name: string): Map<string, string | undefined> | null => {
  const value = ParameterHelper.getParameterValue(name);
  return value ? ParameterHelper.convertDezavTokenToMap(String(value)) : null;
};

/** For money while there is a player. Addresses of the games come one by one, or all from one. */
export function dezavGame({ game, token, user, language, currency }: Launch): string | null {
  const { gameId } = game;
  // Joined before it goes into the query, as in "tok|me". It is undefined for visitors, so that
  // the query leaves it out.
  const player = token && user ? `${token}|${user.uuid}` : undefined;

  const real = addresses('DEZAV_GAME_URL_CONFIGURATION');
  const demo = addresses('DEZAV_GAME_DEMOURL_CONFIGURATION');
  if (real || demo) {
    const own = player && real?.get(gameId);
    if (own) return extended(own, { token: player, lang: language });
    const free = demo?.get(gameId);
    return free ? extended(free, { lang: language }) : null;
  }

  const base = setting(player && currency.toUpperCase() === 'EUR' ? 'dezavBaseUrlEur' : 'dezavBaseUrl');
  const interval = (gameId === 'lucky-balls' && AppConfig.icParams.dezavInterval) || undefined;
  return `${base}/${gameId}/index.html${query({ token: player, lang: language, interval })}`;
}
