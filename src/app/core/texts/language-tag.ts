const TAGS: Partial<Record<string, string>> = { sr: 'sr-Latn', sr_ME: 'sr-Latn-ME', ba: 'bs' };

/** How browsers name a language of ours, for names and order in it. They throw at a code that they can't read. */
export const languageTag = (language: string): string =>
  TAGS[language] ?? (language.replace('_', '-') || 'en');
