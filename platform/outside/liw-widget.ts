/*
 * Serves a script that puts a game into a page as a frame, and a token for the player. `addWidget`
 * passes the game, language, currency and token on in the frame's address, with LuckySix where no
 * game is named. That address is resolved while the script loads, since `document.currentScript`
 * is null later.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import { GAMES } from '../games/play/launch-parameters';
import { Call, Document, PLATFORM, Routes } from '../routing';
import { partnerOrigin } from './partners';

const SCRIPT = '/outside/liw/widget.js';

export const parameters = (call: Call): IcParams => ({ liwWidgetURL: partnerOrigin(call) + SCRIPT });

/** In the place of the provider's script, which builds its game into a page. */
const script = `
  const games = new URL('${GAMES}/LIW', document.currentScript.src);
  window.MagicGames = {
    addWidget({ container, lang, options, UserToken }) {
      const frame = document.createElement('iframe');
      const { game = 'LuckySix', defaultCurrency: currency } = options;
      frame.src = games + '?' + new URLSearchParams({ game, lang, currency, token: UserToken });
      frame.title = game;
      frame.style = 'display: block; width: 100%; height: 100%; border: 0';
      document.getElementById(container).append(frame);
    },
  };`;

export const routes: Routes = {
  [`GET ${SCRIPT}`]: () => new Document('text/javascript; charset=utf-8', script),

  // The token is the session header that came with the request, handed back as it is; a visitor
  // gets null.
  [`GET ${PLATFORM}/casino/liw/gameToken.json`]: ({ player, request }) => ({
    string: player ? request.headers['x-auth-token'] : null,
  }),
};
