/*
 * Plays the esports partner on the world's own offer. The client loads the script from the address
 * in the parameters; the script builds an iframe, and the page in it fetches matches through the
 * query route. That route checks the brand, then the name and hash of the query, and derives the
 * matches afresh from the offer and the live list. Moves inside the frame travel outwards as
 * ROUTE_CHANGE messages, which the script passes to the client's event handler.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { Fixture } from '../offer/fixtures';
import { Call, Document, Refusal, Routes } from '../routing';
import type { World } from '../world';
import { partnerOrigin } from './partners';

/** The provider's code in the list of those that are switched on. */
export const ESPORTS = 'ODDIN';

const SITE = '/api/esports';
const BRAND = 'vexlor-brand';

/** The partner answers only the queries that it has stored, by their hashes. */
const QUERIES = { match: 'c1f0', allMatch: 'a27e' };

/**
 * Both limits are measured from the world's clock to the kick-off, and a match exactly on a limit
 * is left out.
 */
const HOURS_AHEAD = 12;
const HOURS_BACK = 6;

/**
 * The hashes go out as one string, name and hash joined by a colon and the pairs by an at sign:
 * match:c1f0@allMatch:a27e. The frame gets the same table written into its page, so a changed hash
 * reaches both.
 */
export const parameters = (call: Call): IcParams => ({
  oddinIFrameScriptUrl: `${partnerOrigin(call)}${SITE}/bifrost.js`,
  oddinIFrameBaseUrl: `${partnerOrigin(call)}${SITE}/frame`,
  oddinIFrameBrandToken: BRAND,
  oddinApiUrl: `${partnerOrigin(call)}${SITE}/query`,
  oddinApiHashes: Object.entries(QUERIES)
    .map((query) => query.join(':'))
    .join('@'),
});

export interface EsportsMatch {
  id: string;
  state: 'SCHEDULED' | 'STARTED' | 'CLOSED';
  datePlannedStart: string;
  teams: { team: { name: string } }[];
  tournament: { id: string; name: string; sport: { id: string; name: string } };
  /**
   * The frame reads the first market of the first group, so that is where the odds for the winner
   * must be. Null odds are shown as a dash.
   */
  mainMarketGroups: { markets: { outcomes: { name: string; odds: number | null }[] }[] }[];
}

interface Query {
  operationName?: string;
  variables?: Partial<Record<'matchId' | 'sportType', string | null>> &
    Partial<Record<'liveOnly' | 'historic', boolean>>;
  /**
   * The hash is looked for here, not a query text. Every level is optional, since the body comes
   * from outside; a missing one ends in the refusal of an unknown query.
   */
  extensions?: { persistedQuery?: { sha256Hash?: string } };
}

function matches({ offer, live, clock }: World): EsportsMatch[] {
  // The offer's started matches include those that are no longer live. This set tells them apart:
  // in it a match is STARTED, otherwise CLOSED.
  const running = new Set(live.now().map(({ fixture }) => fixture.id));
  // Takes negative counts for the past: -6 gives the clock minus 21,600,000 milliseconds.
  const hours = (count: number): number => clock.now() + count * 3_600_000;
  const isShown = ({ sport, kickOff }: Fixture): boolean =>
    sport === 'E' && kickOff > hours(-HOURS_BACK) && kickOff < hours(HOURS_AHEAD);
  const recordOf = (fixture: Fixture, state: EsportsMatch['state']): EsportsMatch => {
    const { id, matchCode, league, home, away, kickOff } = fixture;
    // The prefix is part of the id. The frame sends the id back whole, and the query for one match
    // compares it whole, so a bare number finds nothing.
    return {
      id: `od:match:${String(id)}`,
      state,
      datePlannedStart: new Date(kickOff).toISOString(),
      teams: [{ team: { name: home.name } }, { team: { name: away.name } }],
      tournament: {
        id: `od:tournament:${league.name}`,
        name: league.name,
        sport: { id: 'od:sport:1', name: 'Arena' },
      },
      mainMarketGroups: [
        {
          markets: [
            {
              outcomes: [
                { name: home.name, odds: offer.odd(matchCode, 1) },
                { name: away.name, odds: offer.odd(matchCode, 3) },
              ],
            },
          ],
        },
      ],
    };
  };
  // Started matches come before those ahead, each group in the order of the offer. The time window
  // applies to both, so a match that kicked off more than six hours ago disappears even from the
  // results.
  return [
    ...offer
      .started()
      .filter(isShown)
      .map((fixture) => recordOf(fixture, running.has(fixture.id) ? 'STARTED' : 'CLOSED')),
    ...offer
      .ahead()
      .filter(isShown)
      .map((fixture) => recordOf(fixture, 'SCHEDULED')),
  ];
}

/**
 * Name and hash must belong together: the right name with the other query's hash is refused with
 * 400.
 */
function answer(world: World, { operationName, variables = {}, extensions }: Query): unknown {
  const hash = extensions?.persistedQuery?.sha256Hash;
  const { matchId, liveOnly, historic } = variables;
  // An unknown id, or a match outside the time window, gives null and no error; the frame then
  // shows its "No matches" text as the heading.
  if (operationName === 'match' && hash === QUERIES.match)
    return { match: matches(world).find(({ id }) => id === matchId) ?? null };
  if (operationName !== 'allMatch' || hash !== QUERIES.allMatch)
    throw new Refusal(400, 'The partner knows no such query');
  // Live wins if both flags are set. The tab for upcoming matches sends both as false and so gets
  // the scheduled ones.
  const state = liveOnly ? 'STARTED' : historic ? 'CLOSED' : 'SCHEDULED';
  const edges = matches(world).filter((match) => match.state === state);
  // The wrapping in edges and nodes is what the frame unpacks; an empty list is a valid answer.
  return { allMatch: { edges: edges.map((node) => ({ node })) } };
}

/** Builds the frame, and tells the page around it where in the offer the user is. */
const script = `window.oddin = {
  buildBifrost({ token, brandToken, baseUrl, language, currency, contentElement, eventHandler }) {
    const address = new URL(baseUrl);
    const told = { token, brandToken, language, currency };
    for (const [name, value] of Object.entries(told)) if (value) address.searchParams.set(name, value);
    const frame = document.createElement('iframe');
    frame.src = address;
    frame.title = 'Esports';
    frame.style = 'display: block; width: 100%; height: 100%; border: 0';
    addEventListener('message', ({ source, data }) => {
      if (source === frame.contentWindow) eventHandler(data);
    });
    document.querySelector(contentElement).replaceChildren(frame);
  },
};`;

/**
 * A place is a small object with a route, a list type and perhaps a match id, passed around as
 * JSON in base64. With a route in its address the frame just shows that place; without one it goes
 * to the live list, which also posts a message. Clicks go the same way, so the outer page hears of
 * each move. A token in the address decides between the currency line and the visitor line; the
 * script leaves empty values out of the address, so its mere presence is enough.
 */
const frame = `<!doctype html><meta name="viewport" content="width=device-width"><title>Esports</title>
<style>
  body { margin: 0; padding: 16px; font: 15px/22px sans-serif; color: #171614; background: #fff }
  button { min-height: 44px; padding: 0 12px; font: inherit; text-align: start; background: none; border: 1px solid #bbb }
  [aria-current] { font-weight: bold; border-color: #0d5cbf } li { margin: 8px 0 } ul { padding: 0; list-style: none }
  li button { width: 100% }
</style>
<p id="player"></p><nav></nav><main></main>
<script>
  const query = new URLSearchParams(location.search);
  const words = {
    en: { live: 'Live', upcoming: 'Upcoming', results: 'Results', none: 'No matches.', player: 'You can bet in', visitor: 'Sign in to bet.' },
    srl: { live: 'Uživo', upcoming: 'Uskoro', results: 'Rezultati', none: 'Nema mečeva.', player: 'Ulozi su u', visitor: 'Prijavite se za klađenje.' },
  };
  const say = words[query.get('language')] ?? words.en;
  const hashes = ${JSON.stringify(QUERIES)};
  const ask = async (operationName, variables) => {
    const extensions = { persistedQuery: { version: 1, sha256Hash: hashes[operationName] } };
    const headers = { 'Content-Type': 'application/json', 'X-Api-Key': query.get('brandToken') };
    const body = JSON.stringify({ operationName, variables, extensions });
    return (await (await fetch('${SITE}/query', { method: 'POST', headers, body })).json()).data;
  };
  const element = (name, text, fields = {}) => Object.assign(document.createElement(name), { textContent: text }, fields);
  const nameOf = ({ teams }) => teams.map(({ team }) => team.name).join(' – ');
  const main = document.querySelector('main');

  const show = async (place) => {
    const { type, matchId } = place;
    document.querySelector('nav').replaceChildren(...['live', 'upcoming', 'results'].map((list) => {
      const button = element('button', say[list], { onclick: () => go({ route: '/timeline', type: list }) });
      if (list === type) button.setAttribute('aria-current', 'true');
      return button;
    }));
    if (matchId) {
      const { match } = await ask('match', { matchId });
      main.replaceChildren(element('h1', match ? nameOf(match) : say.none));
      for (const { name, odds } of match?.mainMarketGroups[0].markets[0].outcomes ?? [])
        main.append(element('p', name + ': ' + (odds?.toFixed(2) ?? '-')));
      return;
    }
    const { allMatch } = await ask('allMatch', { liveOnly: type === 'live', historic: type === 'results' });
    const list = element('ul', '');
    for (const { node } of allMatch.edges) {
      const item = element('li', '');
      item.append(element('button', nameOf(node), { onclick: () => go({ route: '/match', type, matchId: node.id }) }));
      list.append(item);
    }
    main.replaceChildren(allMatch.edges.length > 0 ? list : element('p', say.none));
  };
  const go = (place) => {
    parent.postMessage({ type: 'ROUTE_CHANGE', route: btoa(JSON.stringify(place)) }, '*');
    show(place);
  };

  document.getElementById('player').textContent =
    query.has('token') ? say.player + ' ' + query.get('currency') + '.' : say.visitor;
  const route = query.get('route');
  if (route) show(JSON.parse(atob(route)));
  else go({ route: '/timeline', type: 'live' });
</script>`;

/**
 * The frame sends JSON and a key header, so a browser on another origin asks first. A new header
 * in the frame's requests must be added here too, or the browser blocks the query.
 */
const forAllSites = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'content-type, x-api-key, x-sbi',
};

/** In the place of the partner with esports. */
export const routes: Routes = {
  [`GET ${SITE}/bifrost.js`]: () => new Document('text/javascript', script),
  [`GET ${SITE}/frame`]: () => new Document('text/html; charset=utf-8', frame),

  [`OPTIONS ${SITE}/query`]: ({ reply }) => {
    void reply.headers(forAllSites);
    return {};
  },
  [`POST ${SITE}/query`]: ({ world, body, request, reply }) => {
    void reply.headers(forAllSites);
    // The token from the parameters comes back here by way of the frame's address, where the frame
    // reads it for this header.
    if (request.headers['x-api-key'] !== BRAND) throw new Refusal(401, 'No such brand');
    // The frame unwraps `data`. A post without a body is treated as an empty query, which ends in
    // the 400 for unknown queries.
    return { data: answer(world, body ?? {}) };
  },
};
