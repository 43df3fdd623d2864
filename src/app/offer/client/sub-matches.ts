import { inject, ResourceRef } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { keptResource } from '../../core/http/kept-resource';
import { EsMatch } from '../es-match';
import { PrematchService } from './prematch.service';
import { currentAnnex } from './time-filter';

/**
 * The matches that a super match is made of; none for any other. They are asked for once the match is there.
 * Call it in a field.
 */
export function subMatchesOf(match: () => EsMatch | null): ResourceRef<EsMatch[] | undefined> {
  const prematch = inject(PrematchService);
  const translate = inject(TranslateService);
  return keptResource({
    params: () => {
      const code = match()?.matchCode;
      return code === undefined ? undefined : { lang: translate.getCurrentLang() ?? 'en', code };
    },
    stream: ({ lang, code }) =>
      prematch.getOfferForSuperMatch(lang, currentAnnex(), code).pipe(map((reply) => reply?.esMatches ?? [])),
  });
}
