import type { Choice } from '../core/forms/select-field.component';
import { languageTag } from '../core/texts/language-tag';
import type { Countries } from './user-details.service';

/** By name, after the countries that the operator puts first: those stand in both places. */
export function countryChoices(countries: Countries, top: readonly string[], language: string): Choice[] {
  const choices = Object.entries(countries).map(([value, text]) => ({ value, text }));
  const tag = languageTag(language);
  choices.sort((a, b) => a.text.localeCompare(b.text, tag));
  const first = top.flatMap((code) => choices.filter(({ value }) => value === code));
  return [...first, ...choices];
}
