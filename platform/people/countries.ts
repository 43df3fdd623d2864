import type { Language } from '../language';

const CODES =
  'RS ME BA HR MK SI AL AT AU BE BG BR CA CH CN CY CZ DE DK EE EG ES FI FR GB GR HU IE IL IN IS IT JP KR LT LU LV MA ' +
  'MT MX NL NO NZ PL PT RO SE SK TN TR UA US ZA';

/** Codes of countries with their names. */
export function countryNames(language: Language): Record<string, string> {
  const names = new Intl.DisplayNames([language === 'sr' ? 'sr-Latn' : 'en'], { type: 'region' });
  return Object.fromEntries(CODES.split(' ').map((code) => [code, names.of(code) ?? code]));
}

/** Where a personal number has 13 digits, which tell the date of birth. */
export const THIRTEEN_DIGITS = ['RS', 'ME', 'BA', 'MK'];

/** For the edition that asks for a town of its list. */
export const cities: Partial<Record<string, string[]>> = {
  MK: ['Bitola', 'Kumanovo', 'Ohrid', 'Prilep', 'Skopje', 'Tetovo', 'Veles'],
};
