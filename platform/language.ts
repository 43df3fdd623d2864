/**
 * Narrows a locale code to two languages, English unless it is exactly 'sr', and picks texts
 * accordingly.
 */
export type Language = 'en' | 'sr';

export const languageOf = (code: string | undefined): Language => (code === 'sr' ? 'sr' : 'en');

/** A text in both languages. */
export type Words = readonly [en: string, sr: string];

export const wordsIn = (language: Language, [english, serbian]: Words): string =>
  language === 'sr' ? serbian : english;
