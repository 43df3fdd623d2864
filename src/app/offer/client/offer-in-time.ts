import { computed, effect, inject, ResourceRef, Signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { keptResource } from '../../core/http/kept-resource';
import { TimeFilter } from '../es-match';
import { Annex, currentAnnex, isSameTime } from './time-filter';

/**
 * What the offer holds in a chosen time; nothing is asked for while there is no choice or no request. Every
 * setting of the filter asks again: another choice starts afresh, the same one leaves what is held in view
 * until there is a newer reply. Call it in a field. The signals that `request` reads are followed too.
 */
export function offerInTime<T>(
  filter: Signal<TimeFilter | null>,
  request: (lang: string, annex: Annex, filter: TimeFilter) => Observable<T> | null,
): ResourceRef<T | undefined> {
  const translate = inject(TranslateService);
  const choice = computed(filter, { equal: isSameTime });
  const reply = keptResource({
    renewsWhenOld: true,
    params: () => {
      const chosen = choice();
      const lang = translate.getCurrentLang() ?? 'en';
      return (chosen && request(lang, untracked(currentAnnex), chosen)) ?? undefined;
    },
    stream: (asked) => asked,
  });
  effect(() => {
    filter();
    reply.reload();
  });
  return reply;
}
