import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { Document, Handler, Routes } from '../../routing';

const AT = '/outside/iframe-resizer';

/** The library by which games of "NS7" speak with the page around them: its part for that page, and for the game. */
export const RESIZER = `${AT}/parent.js`;
export const RESIZER_IN_GAME = `${AT}/game.js`;

const script =
  (name: string): Handler =>
  () => {
    const path = createRequire(import.meta.url).resolve(`iframe-resizer/js/${name}.min.js`);
    return new Document('text/javascript; charset=utf-8', readFileSync(path));
  };

export const routes: Routes = {
  [`GET ${RESIZER}`]: script('iframeResizer'),
  [`GET ${RESIZER_IN_GAME}`]: script('iframeResizer.contentWindow'),
};
