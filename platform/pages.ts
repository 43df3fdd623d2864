/*
 * Serves short texts as complete HTML documents, looked up first by file name and then by
 * language.
 */
import { Document, PLATFORM, Refusal, Routes } from './routing';

/**
 * `Partial` makes a lookup by an unknown name or language possibly undefined, so the compiler
 * insists on the check before use.
 */
type Page = Partial<Record<string, { title: string; text: string }>>;

const pages: Partial<Record<string, Page>> = {
  cookies: {
    en: {
      title: 'Cookie policy',
      text: 'Cookies keep you signed in, remember your settings and tell us how Vexlor is used.',
    },
    sr: {
      title: 'Politika kolačića',
      text: 'Kolačići čuvaju vašu prijavu i podešavanja i govore nam kako se Vexlor koristi.',
    },
  },
};

/** The operator's own pages, which the client shows in frames. */
export const pageRoutes: Routes = {
  [`GET ${PLATFORM}/pages/:file`]: ({ params, query }) => {
    // "cookies.html" and "cookies" both lead to the key "cookies".
    const page = pages[params.file?.replace(/\.html$/, '') ?? ''];
    // Whatever isn't "sr", a missing language included, gets English, so a page needs at least an
    // `en` text to be found that way.
    const language = query.lang === 'sr' ? 'sr' : 'en';
    const shown = page?.[language];
    if (!shown) throw new Refusal(404, 'No such page');
    return new Document(
      'text/html; charset=utf-8',
      `<!doctype html><html lang="${language}"><meta name="viewport" content="width=device-width">
      <title>${shown.title}</title><style>body { margin: 24px; font: 15px/22px sans-serif; background: #fff }</style>
      <h1>${shown.title}</h1><p>${shown.text}</p></html>`,
    );
  },
};
