/*
 * Serves a page for slots and one for live casino that show how the client opened them. The route
 * picks title and language, and `told` adds whose session came along and lists the rest of the
 * query. Nothing is remembered between requests: the player is looked up from the session in the
 * address.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import { Language, languageOf, Words, wordsIn } from '../language';
import { Call, Document, Refusal, Routes } from '../routing';
import { partnerOrigin } from './partners';

const SITE = '/partner-casino';

/** Tests name it in `provider3`, which shows the entries that lead to this casino. */
export const PARTNER_CASINO = 'VUVOR';

export const parameters = (call: Call): IcParams => ({
  VUVOR_URL: `${partnerOrigin(call)}${SITE}/slots`,
  casinoLiveUrl: `${partnerOrigin(call)}${SITE}/live`,
  vuvorBuyBonusUrlMob: 'buy-bonus',
  vuvorBuyBonusUrlDesk: 'buy-bonus',
});

/**
 * The keys are the last part of the address, and a part that isn't among them gets a 404.
 */
const titles: Partial<Record<string, Words>> = {
  slots: ["The partner's slots", 'Slotovi partnera'],
  live: ["The partner's live casino", 'Kazino uživo partnera'],
};

const visitor: Words = ['You are looking around as a visitor.', 'Razgledate kao posetilac.'];
const player: Words = ['You are signed in as', 'Prijavljeni ste kao'];

/**
 * Turns a sign into its numeric form, `<` into `&#60;`. All four are replaced in one pass, so the
 * `&` that this puts in isn't escaped again.
 */
const escaped = (text: string): string =>
  text.replace(/[&<>"]/g, (sign) => `&#${String(sign.charCodeAt(0))};`);

/** Whose session it got, and all else that it was told. */
function told({ world, query }: Call, language: Language): string {
  // These two are taken out so that they don't turn up in the list; the remaining values, `locale`
  // among them, do.
  const { sessionId, userUuid, ...others } = query;
  const info = world.accounts.sessionOf(sessionId)?.player.info;
  // The session alone isn't enough: `userUuid` has to belong to the same player. If the two
  // disagree, or the session isn't found, the page greets a visitor.
  const isKnown = info && info.uuid === userUuid;
  const who = isKnown ? `${wordsIn(language, player)} ${info.firstname}.` : wordsIn(language, visitor);
  const lines = Object.entries(others).map(
    ([name, value]) => `<dt>${escaped(name)}</dt><dd>${escaped(String(value))}</dd>`,
  );
  return `<p>${escaped(who)}</p><dl>${lines.join('')}</dl>`;
}

/** In the place of the partner's casino: a page that shows what it was told. */
export const routes: Routes = {
  [`GET ${SITE}/:part`]: (call) => {
    const language = languageOf(call.query.locale);
    const words = titles[call.params.part ?? ''];
    if (!words) throw new Refusal(404, 'No such page');
    const title = wordsIn(language, words);
    return new Document(
      'text/html; charset=utf-8',
      `<!doctype html><html lang="${language}"><meta name="viewport" content="width=device-width">
      <title>${title}</title><style>body { margin: 24px; font: 15px/22px sans-serif; background: #fff }
      dt { font-weight: 700 } dd { margin: 0 0 8px }</style><h1>${title}</h1>${told(call, language)}</html>`,
    );
  },
};
