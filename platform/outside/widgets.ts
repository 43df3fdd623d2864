import type { IcParams } from '../../src/app/core/config/app-config';
import { Call, Document, Routes } from '../routing';
import { partnerOrigin } from './partners';

const SITE = '/api/widgets';

/** What each page shows, in no language: its address names none. */
const pages: Partial<Record<string, [title: string, amount: string]>> = {
  casino: ['Night Cup', '10,000.00 EUR'],
  rocketman: ['Rocketman', '1,204.00 EUR'],
  jackpots: ['Copper Reels', '12,480.50 EUR'],
  'table-jackpots': ['Paper Lanterns', '3,905.00 EUR'],
  slip: ['Tide Pool', '860.20 EUR'],
};

/** A page for the empty slip, "slip", is set by tests only: it hides how an empty slip looks. */
export function parameters(call: Call): IcParams {
  const site = partnerOrigin(call) + SITE;
  return {
    vuvorWidget: `${site}/casino`,
    rocketman_widget_url: `${site}/rocketman?currency=$ccy$&jackpots=ab`,
    alea_widget_url_1: `${site}/jackpots?currency=$ccy$&casino=$instnce$;${site}/jackpots`,
    alea_widget_url_2: `${site}/table-jackpots?currency=$ccy$&casino=$instnce$`,
  };
}

/** In the place of the partners whose pages stand beside those of the client. */
export const routes: Routes = {
  [`GET ${SITE}/:page`]: ({ params }) => {
    const [title, amount] = pages[params.page ?? ''] ?? ['', ''];
    return new Document(
      'text/html; charset=utf-8',
      `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>${title}</title>
      <style>body { display: flex; flex-direction: column; justify-content: end; box-sizing: border-box; height: 100vh;
        margin: 0; padding: 14px; font: 13px/20px sans-serif; color: #f6f4f1; background: #18344a }
        svg { width: 56px; margin: 0 0 auto auto; fill: none; stroke: #66b8ff; stroke-width: 1.5 }
        b { font-size: 20px; line-height: 28px }</style>
      <svg viewBox="0 0 24 24"><rect x="4" y="4" width="16" height="16" rx="3"/><path d="M8 8h.1M16 8h.1M12 12h.1M8 16h.1M16 16h.1"
        stroke-width="3" stroke-linecap="round"/></svg>
      <b>${amount}</b>${title}
      <script>if (location.pathname.endsWith('rocketman'))
        onclick = () => parent.postMessage('rocketman.click', '*');</script></html>`,
    );
  },
};
