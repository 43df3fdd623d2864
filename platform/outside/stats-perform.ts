/*
 * Gives access to the stream of a running match, and serves the script that shows its score. The
 * client first asks for a token by fixture id; the script then reads id and token from the data
 * attributes of its own tag and asks for the score every two seconds. It stops once its stage has
 * left the page, and a failed request leaves the last text standing until the next one. `matchOf`
 * serves both routes, so a match that no longer runs loses token and score alike.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import { Call, Document, PLATFORM, Refusal, Routes } from '../routing';
import type { World } from '../world';
import { partnerOrigin } from './partners';

const OUTLET = 'vexlor-outlet';

/** In the place of the provider's player: a stage with the score, for as long as it is in the page. */
const player = `(() => {
  const script = document.getElementById('statsPerformScript');
  const { uuid, oauthtoken, highlightlist, lang, statsswitch } = script.dataset;
  const stage = document.createElement('div');
  stage.style.cssText = 'display: grid; place-content: center; min-height: 14rem; text-align: center; color: #fff;' +
    'background: radial-gradient(#35734a, #173b24); font: 700 1rem sans-serif; white-space: pre-line';
  script.after(stage);
  const query = new URLSearchParams({ token: oauthtoken, highlights: highlightlist ?? 'false' });
  const address = new URL('/api/stats-perform/fixtures/' + uuid + '?' + query, script.src);
  const ask = () => fetch(address).then((reply) => reply.json()).then(({ text, message, corners }) => {
    const title = lang === 'hr' ? 'Korneri' : 'Corners';
    stage.textContent = message ?? text + (statsswitch ? '\\n' + title + ' ' + corners : '');
  }, () => {});
  ask();
  const timer = setInterval(() => (stage.isConnected ? ask() : clearInterval(timer)), 2000);
})();`;

function matchOf(world: World, fixtureId: string | undefined) {
  const match = world.live.now().find(({ header }) => header.spi === fixtureId);
  // Without the check of `fixtureId`, a request that names none would find the first match that
  // has no `spi`, as undefined equals undefined. Where header and result share a name, the result
  // wins.
  return fixtureId && match ? { ...match.header, ...match.result } : undefined;
}

/**
 * The `+` has to be encoded on its way through an address, or it arrives as a space and the token
 * is refused. `URLSearchParams` in the script does so.
 */
const tokenFor = (fixtureId: string): string => `access/${fixtureId}+`;

/** Half of the streams have highlights. Like some installations, the platform leaves a false flag out. */
const highlightsOf = (matchCode: number): { highlightsSupported?: boolean } =>
  matchCode % 16 < 8 ? { highlightsSupported: true } : {};

export const parameters = (call: Call): IcParams => ({
  'statsPerform.scriptUrl': `${partnerOrigin(call)}/api/stats-perform/player.js`,
  'statsPerform.enabledLmt': 'true',
  'statsPerform.enabledStats': 'true',
});

export const routes: Routes = {
  [`GET ${PLATFORM}/stream/statsPerform/getAccessToken.json`]: ({ world, query }) => {
    const match = matchOf(world, query.fixtureId);
    // No match or no `referer` is answered with empty data and not with a refusal.
    if (!match || !query.referer) return { data: null };
    const { mc } = match;
    const access = { assetId: `asset-${String(mc)}`, oauthAccessToken: tokenFor(query.fixtureId ?? '') };
    // Code 20 gives 20 % 16 = 4 and so the flag; code 26 gives 10, and the field is missing
    // altogether.
    return { data: { ...access, outletKey: OUTLET, ...highlightsOf(mc) } };
  },

  'GET /api/stats-perform/player.js': () => new Document('text/javascript', player),

  'GET /api/stats-perform/fixtures/:id': ({ world, params, query, reply }) => {
    void reply.header('Access-Control-Allow-Origin', '*');
    const match = matchOf(world, params.id);
    if (!match) throw new Refusal(404, 'No such match');
    if (query.token !== tokenFor(params.id ?? '')) throw new Refusal(403, 'No access to this stream');
    // Only the exact text `true` asks for highlights; the script sends `false` when its tag
    // doesn't mention them.
    if (query.highlights === 'true' && !highlightsOf(match.mc).highlightsSupported)
      throw new Refusal(409, 'This stream has no highlights');
    const { h, a, hs, as } = match;
    const score = `${hs?.CURRENT_SCORE ?? 0} : ${as?.CURRENT_SCORE ?? 0}`;
    // `Number` comes before the sum so that counts given as text are added and not joined; a side
    // without a count adds 0.
    const corners = Number(hs?.FULLTIME_CORNERS ?? 0) + Number(as?.FULLTIME_CORNERS ?? 0);
    return { text: `${h ?? ''} ${score} ${a ?? ''}`, corners };
  },
};
