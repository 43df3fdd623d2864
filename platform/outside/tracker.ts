/*
 * Serves the scripts of two generations of match tracker and the score they show. The parameters
 * point the client at both scripts, each of which contains the same drawing code behind a
 * different interface. Once a widget is added, that code asks the match route for a line of text
 * straight away and then on a timer, and the route builds the line from the matches running at
 * that moment.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import { TRACKED } from '../live/outside-ids';
import { Document, Refusal, Routes } from '../routing';

/**
 * `$lang` goes out unfilled. The route accepts any file name and answers with the same script, so
 * its value doesn't change what is served.
 */
export const parameters = (): IcParams => ({
  enable_lmt: 'true',
  lmtUrl: '/api/tracker/$lang.js',
  lmt_sports: TRACKED.join(),
  enable_lmt3: 'true',
  lmt_url3: '/api/tracker3/loader.js',
  lmt3_sports: 'T,B',
});

/** Both generations draw the same: a pitch, and the score as they ask for it every two seconds. */
const pitch = `
  const show = (selector, matchId) => {
    const container = document.querySelector(selector);
    if (!container) return undefined;
    const pitch = document.createElement('div');
    pitch.style.cssText = 'display: grid; place-content: center; height: 14rem; text-align: center; color: #fff;' +
      'background: linear-gradient(#fff6, #fff6) center / 1px 100% no-repeat, #2f6b3d; font: 700 1rem sans-serif';
    container.replaceChildren(pitch);
    const ask = () => fetch('/api/tracker/matches/' + matchId)
      .then((reply) => reply.json())
      .then(({ text }) => (pitch.textContent = text), () => {});
    ask();
    const timer = setInterval(ask, 2000);
    return { pauseFeeds: () => clearInterval(timer), remove: () => pitch.remove() };
  };`;

/**
 * Handles count up from "widget-1" by the size of the map, which works because removed widgets
 * keep their entry. The callback runs before the handle is returned, and doesn't run if the
 * container isn't found.
 */
const script = `(() => {${pitch}
  const widgets = new Map();
  window.SRLive = {
    addWidget({ config, callback }) {
      const widget = show(config.container, config.matchId);
      if (!widget) return undefined;
      const handle = 'widget-' + (widgets.size + 1);
      widgets.set(handle, widget);
      callback();
      return handle;
    },
    getWidget: (handle) => widgets.get(handle),
    removeWidget: (handle) => widgets.get(handle)?.remove(),
    trigger() {},
  };
})();`;

/**
 * Calls made before loading wait in `SIR.q`. They must be read before `SIR` is replaced, and are
 * then replayed in order through the new function. Widgets are kept by selector here, not by
 * handle.
 */
const script3 = `(() => {${pitch}
  const widgets = new Map();
  const calls = {
    addWidget: (selector, name, { matchId }) => widgets.set(selector, show(selector, matchId)),
    removeWidget(selector) {
      if (!document.querySelector(selector)) return;
      widgets.get(selector)?.pauseFeeds();
      widgets.get(selector)?.remove();
    },
  };
  const waiting = window.SIR.q ?? [];
  window.SIR = (name, ...values) => calls[name](...values);
  for (const call of waiting) window.SIR(...call);
})();`;

/** In the place of the vendor's match trackers. */
export const routes: Routes = {
  'GET /api/tracker/:file': () => new Document('text/javascript', script),
  'GET /api/tracker3/:file': () => new Document('text/javascript', script3),
  'GET /api/tracker/matches/:id': ({ world, params }) => {
    // The id in the address is text, so `bri` is turned into text to compare.
    const match = world.live.now().find(({ header }) => String(header.bri) === params.id);
    if (!match) throw new Refusal(404, 'No such match');
    const { header, result } = match;
    // Home first, then away, to match the names around it. A side without a score counts as 0, so
    // 2 and nothing reads "2 : 0".
    const score = [result.hs, result.as].map((side) => side?.CURRENT_SCORE ?? 0);
    return { text: `${header.h} ${score.join(' : ')} ${header.a}` };
  },
};
