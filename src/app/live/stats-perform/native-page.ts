import type { IcParams, ServerProperties } from '../../core/config/app-config';
import { playerScript } from './player-script';

/**
 * Stands in a page of its own (see scripts/build.mjs), which the phone app frames. Anybody can write a link to
 * that page, and its scripts run next to the session of the web site: so the address of the player comes from
 * the platform, never from the query.
 */
async function showPlayer(app: HTMLElement): Promise<void> {
  const settings = Object.fromEntries(new URLSearchParams(location.search));
  const script = playerScript(await playerAddress(), settings);
  if (script) app.append(script);
}

/** As the client reads its parameters: the platform is where the properties of the site say. */
async function playerAddress(): Promise<string | undefined> {
  const properties = await ask<ServerProperties>('/properties');
  const { context = '', instanceCode = '', applicationTypeOverrider } = properties;
  const params = new URLSearchParams({
    instance_code: instanceCode,
    application: applicationTypeOverrider?.icParams ?? 'MOBILE',
  });
  const icParams = await ask<IcParams>(`/${context}/iParameters.json?${params.toString()}`);
  return { ...icParams, ...(properties as IcParams) }['statsPerform.scriptUrl'];
}

async function ask<T>(path: string): Promise<T> {
  const reply = await fetch(location.origin + path);
  return (await reply.json()) as T;
}

const app = document.getElementById('app');
if (app) void showPlayer(app);
