/*
 * Serves a script and its styles that offer buttons with matches in place of a camera, and the
 * token and pictures that the script needs. The builder's setters fill one settings object and
 * return the builder, so calls can be chained, and `appendTo` hands that object to the element.
 * Once in the page, the element reads the settings, gets a token, fetches the pictures and makes a
 * button for each; a click passes the picture to the `onResults` function. Language, token
 * provider and `onResults` must therefore be set before `appendTo`. A failure on the way shows "No
 * picture".
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { SnapOddsResult } from '../../src/app/live/camera-odds/snap-odds-sdk';
import type { Fixture } from '../offer/fixtures';
import { Call, Document, PLATFORM, Refusal, Routes } from '../routing';
import type { World } from '../world';
import { partnerOrigin } from './partners';

/** What a television shows, and what the partner makes of it. */
export interface Picture extends SnapOddsResult {
  name: string;
}

/**
 * Given out by the token route and compared by the pictures route, so both have to use this one
 * value.
 */
const TOKEN = 'camera-access';

export const parameters = (call: Call): IcParams => ({
  'snap_odds.scriptUrl': `${partnerOrigin(call)}/api/snap-odds/sdk.js`,
  'snap_odds.stylesheetUrl': `${partnerOrigin(call)}/api/snap-odds/sdk.css`,
});

/** A match that runs, and one that hasn't started. */
function pictures({ live, offer }: World): Picture[] {
  // Gives two pictures at most, and fewer if no match runs or none is ahead. The running match is
  // known by the last part of its `eid`, after the final `_`, and the one ahead by its own id.
  const running = live.now().find(({ header }) => header.ls === 'RUNNING');
  const ahead = offer.ahead().at(-1);
  return [
    ...(running ? [pictureOf(running.fixture, running.header.eid?.split('_').at(-1))] : []),
    ...(ahead ? [pictureOf(ahead, String(ahead.id))] : []),
  ];
}

/**
 * An `eid` that ends in `_123` becomes `sr:match:123`. The default takes effect when a running
 * match has no `eid`: the id then ends at the colon, where a template would otherwise write
 * "undefined".
 */
const pictureOf = ({ home, away }: Fixture, id = ''): Picture => ({
  name: `${home.name} – ${away.name}`,
  sportEvent: { sportDataProviderMatchId: `sr:match:${id}` },
});

/** No camera, but two televisions to point at. */
const sdk = `(() => {
  const source = document.currentScript.src;
  const words = {
    en: { title: 'Point at a television', failed: 'No picture' },
    sr: { title: 'Usmerite ka televizoru', failed: 'Nema slike' },
  };
  customElements.define('snapodds-view', class extends HTMLElement {
    async connectedCallback() {
      const { language, accessTokenProvider, take } = this.settings;
      const text = words[language] ?? words.en;
      const title = document.createElement('p');
      title.textContent = text.title;
      this.replaceChildren(title);
      try {
        const { accessToken } = await accessTokenProvider();
        const reply = await fetch(new URL('/api/snap-odds/pictures?token=' + accessToken, source));
        if (!reply.ok) throw new Error(reply.statusText);
        for (const picture of await reply.json()) {
          const screen = document.createElement('button');
          screen.textContent = picture.name;
          screen.onclick = () => take(picture);
          this.append(screen);
        }
      } catch {
        title.textContent = text.failed;
      }
    }
  });
  const builder = () => {
    const settings = {};
    const set = (name) => (value) => ((settings[name] = value), calls);
    const calls = {
      setLanguage: set('language'),
      setAutoSnap: set('autoSnap'),
      setVibrate: set('vibrate'),
      setAccessTokenProvider: set('accessTokenProvider'),
      setSnapBackHidden: set('snapBackHidden'),
      onResults: set('take'),
      onClose: set('close'),
      appendTo: (container) =>
        container.append(Object.assign(document.createElement('snapodds-view'), { settings })),
    };
    return calls;
  };
  window.SnapoddsSdk = { operatorsBuilder: builder };
})();`;

/**
 * The element has no shadow root and puts its paragraph and buttons straight into the page, which
 * is why an ordinary stylesheet reaches them. A custom element is inline unless told otherwise, so
 * without `display` the column and its height would be lost.
 */
const styles = `
snapodds-view { display: flex; flex-direction: column; justify-content: center; gap: 1.5rem; min-height: 100%;
  padding: 1.5rem; box-sizing: border-box; background: #1b1e22; color: #fff; font: 1rem/1.5 sans-serif;
  text-align: center }
snapodds-view p { margin: 0 }
snapodds-view button { min-height: 8rem; padding: 1rem; color: inherit; background: #2f6b3d;
  border: .5rem solid #000; border-radius: .5rem; font: inherit; font-weight: 700 }`;

/** In the place of the partner that recognises matches by camera. */
export const routes: Routes = {
  [`GET ${PLATFORM}/snapOdds/requestToken.json`]: () => ({ accessToken: TOKEN }),

  'GET /api/snap-odds/sdk.js': () => new Document('text/javascript', sdk),
  'GET /api/snap-odds/sdk.css': () => new Document('text/css', styles),
  'GET /api/snap-odds/pictures': ({ world, query, reply }) => {
    // The script fetches from the partner's origin while it runs in the client's page, so the
    // browser needs this header to let it read the pictures.
    void reply.header('Access-Control-Allow-Origin', '*');
    if (query.token !== TOKEN) throw new Refusal(403, 'No access to the camera');
    return pictures(world);
  },
};
