/*
 * Serves two scripts that define custom elements, and the list of games that both of them fetch.
 * `games` builds the list anew from the world at each request, and `game` decides whether a
 * fixture is in it and with which bets. The banner asks again every ten seconds and passes what it
 * finds to the page as two events, one for games ahead and one for live ones. The widget asks
 * once, when its `initconfig` is set, and draws one game or a list to choose from.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { Fixture } from '../offer/fixtures';
import { Call, Document, Routes } from '../routing';
import type { World } from '../world';
import { partnerOrigin } from './partners';

/** The provider's code in the list of those that are switched on. */
export const KERO = 'KEROBET';

/** What the partner calls the sports that it takes. */
const SPORTS: Partial<Record<string, string>> = { S: 'soccer', T: 'tennis', B: 'basketball' };

const HOURS_AHEAD = 6;

/** Bets on a score within so many minutes. Some games have none for the moment. */
const MINUTES = [1, 2, 3, 5, 10, 15];

/**
 * An empty `minutes` means that the game has no bets now, and the widget then leaves it out of its
 * list. The banner sends the list itself for games ahead, but only its length for live ones. The
 * widget works out the odds as 1 + 9 / minutes: 10.00 within 1 minute, 1.90 within 10.
 */
export interface KeroGame {
  /**
   * A string, because the widget looks for its game with `===`, and a number would not equal the
   * same digits as text.
   */
  game_id: string;
  sport: string;
  isLive: boolean;
  name: string;
  minutes: number[];
}

/**
 * The sport map becomes one string, `S:soccer#T:tennis#B:basketball`, so neither `:` nor `#` can
 * be part of a code or a name in SPORTS.
 */
export const parameters = (call: Call): IcParams => ({
  'kero.scriptUrl': `${partnerOrigin(call)}/api/kero/widget.js`,
  'kero.bannerScriptUrl': `${partnerOrigin(call)}/api/kero/banner.js`,
  'kero.partnerName': 'vexlor',
  'kero.sportMap': Object.entries(SPORTS)
    .map(([own, theirs]) => `${own}:${theirs}`)
    .join('#'),
});

/** Every second match of the partner's sports: what runs, under its outside id, and what starts soon. */
function games({ live, offer, clock }: World): KeroGame[] {
  // One that goes by another id is none of the partner's.
  const running = live
    .now()
    .filter(({ fixture, header }) => header.eid?.endsWith(`_${String(fixture.id)}`))
    .flatMap(({ fixture }) => game(fixture, true));
  // The limit itself is left out: a match that kicks off exactly six hours from now is not yet in
  // the list.
  const until = clock.now() + HOURS_AHEAD * 3_600_000;
  const coming = offer.ahead().filter(({ kickOff }) => kickOff < until);
  return [...running, ...coming.flatMap((fixture) => game(fixture, false))];
}

/**
 * Gives a list of one or none, so that `flatMap` can drop a fixture without a second filter.
 * Sports that SPORTS lacks and odd match codes fall out here.
 */
function game({ id, matchCode, sport, home, away }: Fixture, isLive: boolean): KeroGame[] {
  const theirs = SPORTS[sport];
  if (!theirs || matchCode % 2 === 1) return [];
  // Even codes are halved first, so that neighbouring matches differ by one bet. Code 10 gives 5 %
  // 7 = 5 and so the first five entries, code 12 gives all six, and code 14 gives 7 % 7 = 0, a
  // game without bets.
  const minutes = MINUTES.slice(0, (matchCode / 2) % (MINUTES.length + 1));
  return [{ game_id: String(id), sport: theirs, isLive, name: `${home.name} – ${away.name}`, minutes }];
}

/**
 * Pasted into both scripts, inside the function that wraps each, so the two can be loaded into one
 * page without their constants clashing. The address is worked out at once because
 * `document.currentScript` is null by the time a callback runs. Resolved against the script's own
 * address, it leads to the partner's host and not to that of the page.
 */
const askForGames = `
  const address = new URL('/api/kero/games', document.currentScript.src);
  const askForGames = () => fetch(address).then((reply) => reply.json());`;

/** Shows nothing here, and tells the page which games there are. */
const banner = `(() => {${askForGames}
  customElements.define('kero-banner', class extends HTMLElement {
    connectedCallback() {
      this.tell();
      setInterval(() => this.tell(), 10000);
    }
    async tell() {
      const games = await askForGames().catch(() => null);
      if (!games) return;
      const bySport = (isLive) => Object.fromEntries(this.config.sports
        .map((sport) => [sport, games.filter((game) => game.sport === sport && game.isLive === isLive)])
        .filter(([, found]) => found.length > 0)
        .map(([sport, found]) => [sport, found.map(({ game_id, minutes }) =>
          ({ game_id, markets: isLive ? minutes.length : minutes }))]));
      this.dispatchEvent(new CustomEvent('pregameEvents', { detail: bySport(false) }));
      this.dispatchEvent(new CustomEvent('liveEvents', { detail: bySport(true) }));
    }
  });
})();`;

/** One game with its bets, or all games to choose from. */
const widget = `(() => {${askForGames}
  const words = {
    en: { all: 'Will there be a score?', within: 'Within', none: 'No bets on this match right now.', stakes: 'Stakes in' },
    sr: { all: 'Da li će pasti poen ili gol?', within: 'Za', none: 'Trenutno nema opklada na ovaj meč.', stakes: 'Ulozi u' },
  };
  const element = (name, ...children) => {
    const made = document.createElement(name);
    made.append(...children);
    return made;
  };
  const style = 'section { padding: 1rem; font: 1rem/1.5 sans-serif } h2 { font-size: 1.25rem; margin: 0 }' +
    'summary { padding: .75rem 0; cursor: pointer } li { padding: .25rem 0 }';
  customElements.define('app-kero', class extends HTMLElement {
    set initconfig({ lang, currency, game_id, team_home, away_home }) {
      const text = words[lang] ?? words.en;
      const betsOf = ({ minutes }) => element('ul', ...minutes.map((count) =>
        element('li', text.within + ' ' + count + ' min: ' + (1 + 9 / count).toFixed(2))));
      const title = game_id === undefined ? text.all : team_home + ' – ' + away_home;
      const section = element('section', element('h2', title), element('p', text.stakes + ' ' + currency));
      this.attachShadow({ mode: 'open' }).append(element('style', style), section);
      askForGames().then((games) => {
        const open = games.filter(({ minutes }) => minutes.length > 0);
        const game = open.find((one) => one.game_id === game_id);
        if (game) section.append(betsOf(game));
        else if (game_id !== undefined) section.append(text.none);
        else section.append(...open.map((one) => element('details', element('summary', one.name), betsOf(one))));
      });
    }
  });
})();`;

/** In the place of the partner with extra events. */
export const routes: Routes = {
  'GET /api/kero/banner.js': () => new Document('text/javascript', banner),
  'GET /api/kero/widget.js': () => new Document('text/javascript', widget),
  'GET /api/kero/games': ({ world, reply }): KeroGame[] => {
    // The scripts run in the client's page but fetch from the partner's origin, and without this
    // header the browser would keep the reply from them.
    void reply.header('access-control-allow-origin', '*');
    return games(world);
  },
};
