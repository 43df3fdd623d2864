/*
 * Answers the requests for texts: the client's language files, sport names, page titles and
 * descriptions, promotions and the disclaimer. Most routes pick one language from a table through
 * `inLanguage`, while the sports route turns its parameter into a language with `languageOf`.
 */
import en from './texts/en.json' with { type: 'json' };
import sr from './texts/sr.json' with { type: 'json' };
import { languageOf } from './language';
import { PLATFORM, Refusal, REST_API, Routes } from './routing';
import { allSports } from './sports';

const texts: Partial<Record<string, Record<string, string>>> = { en, sr };

const seo: Record<string, Record<string, string>> = {
  en: {
    'home.title': 'Vexlor - sports betting and casino',
    'home.meta.description': 'Odds on matches of the day and live, results and casino.',
    'home.meta.keywords': 'betting, odds, live, casino',
  },
  sr: {
    'home.title': 'Vexlor - klađenje i kazino',
    'home.meta.description': 'Kvote za mečeve dana i uživo, rezultati i kazino.',
    'home.meta.keywords': 'klađenje, kvote, uživo, kazino',
  },
};

const promo: Record<string, Record<string, string>> = {
  en: { derby: 'Derbies of the week' },
  sr: { derby: 'Derbiji nedelje' },
};

/**
 * A language that is missing or not in the table ends in a 404 refusal, so callers get a value or
 * an exception, never undefined.
 */
const inLanguage = <T>(all: Partial<Record<string, T>>, language: string | undefined): T => {
  const found = all[language ?? ''];
  if (!found) throw new Refusal(404, `No texts in "${language ?? ''}"`);
  return found;
};

export const routes: Routes = {
  'GET /texts/:file': ({ params }) => inLanguage(texts, params.file?.replace(/\.json$/, '')),

  [`GET ${REST_API}/translate/:language/sports`]: ({ params }) => {
    const language = languageOf(params.language);
    // The place in the list is the sort value, counted from 1: Football gets 1, Golf 11, and the
    // special parts follow with 12 and 13.
    return allSports.map(({ code, names }, index) => ({
      sportTypeCode: code,
      name: names[language],
      sortValue: index + 1,
    }));
  },

  [`GET ${REST_API}/translate/:language/seo`]: ({ params }) => inLanguage(seo, params.language),

  [`GET ${REST_API}/translate/:language/promo`]: ({ params }) => inLanguage(promo, params.language),

  [`GET ${PLATFORM}/getDisclaimerTranslations.json`]: () => ({
    default: en.disclaimer_vexlor,
    sr: sr.disclaimer_vexlor,
  }),
};
