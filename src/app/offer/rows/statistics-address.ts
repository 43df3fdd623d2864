/*
 * Builds the link to a match's statistics from two operator parameters, one choosing the format
 * and one giving the base address.
 */
import { IcParams } from '../../core/config/app-config';
import { EsMatch } from '../es-match';

/** The statistics provider's page of a match; null when the operator has none. */
export function statisticsAddress(
  match: Pick<EsMatch, 'id' | 'brMatchId'>,
  parameters: IcParams,
  language: string,
): string | null {
  const base = parameters['externalLinks.statistics'];
  const lang = ['sr', 'sr_ME', 'ba'].includes(language) ? 'srl' : language;
  if (!base) return null;
  switch (parameters['externalLinks.statisticsType']) {
    case 'BRS':
      return `${base}${match.id}&language=${lang}`;
    case 'BRS5':
      // A string pattern replaces just the first $langCode in the base.
      return base.replace('$langCode', lang) + String(match.id);
    case 'BRS5NW':
      // This type goes by brMatchId, so a match without one has no page.
      return match.brMatchId ? base.replace('$langCode', lang) + encodeURIComponent(match.brMatchId) : null;
    default:
      return null;
  }
}
