import type { Call } from '../routing';
import { Document, Refusal, Routes } from '../routing';
import type { World } from '../world';
import { payouts } from './payouts';
import { moneyLinks, qrCodes } from './qr-deposits';

const SHOP = '/api/betting-shop';

/** Something that people come to the counter for. */
export interface Desk {
  title: string;
  /** What the counter sees now, as HTML. Its forms post to `address`. */
  show: (world: World, address: string) => string;
  /** Does what a form of `show` asks for, and says what came of it. */
  serve: (call: Call, fields: Partial<Record<string, string>>) => string;
}

const desks: Partial<Record<string, Desk>> = { payouts, qrCodes, moneyLinks };

const page = (world: World, said = ''): Document => {
  const sections = Object.entries(desks).map(
    ([name, desk]) =>
      desk && `<section><h2>${desk.title}</h2>${desk.show(world, `${SHOP}/${name}`)}</section>`,
  );
  return new Document(
    'text/html; charset=utf-8',
    `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>Betting shop</title>
    <style>
      body { max-width: 480px; margin: 24px auto; padding: 0 16px; font: 16px/24px sans-serif; color: #222;
        background: #fff }
      form { display: flex; flex-wrap: wrap; align-items: center; gap: 8px; margin: 12px 0 }
      button, input { min-height: 44px; font: inherit }
    </style>
    <h1>Betting shop</h1><p role="status">${said}</p>${sections.join('')}
    <p><a href="${SHOP}">Look again</a></p></html>`,
  );
};

/** What the counter of a betting shop does, and whoever else hands out or takes money outside the client. */
export const routes: Routes = {
  [`GET ${SHOP}`]: ({ world }) => page(world),

  [`POST ${SHOP}/:desk`]: (call) => {
    const desk = desks[call.params.desk ?? ''];
    if (!desk) throw new Refusal(404, 'There is no such desk');
    return page(call.world, desk.serve(call, call.body ?? {}));
  },
};

export const byHand = (_world: World, origin: string): string =>
  `${origin}${SHOP} plays the betting shop, and whoever else pays out. It takes the money for QR codes, and prints links worth money.`;
