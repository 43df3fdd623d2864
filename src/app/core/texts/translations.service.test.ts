/*
 * Checks that answers in a language that is no longer chosen are dropped: both languages are asked
 * for first, then "sr" is answered before "en", and the "sr" texts must remain.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { settled, startClient } from '../../../testing/core';
import { SeoTags } from './seo-text';
import { TranslationsService } from './translations.service';

it('takes page titles and promo tags only in the language that is still chosen when they arrive', async () => {
  const value = { value: 'derby', level: 'ROOT' };
  // Without this parameter initializePromoTags would send no request.
  const http = startClient({ parameterValueMap: { ZORB_PREMATCH_PROMO_TAGS: value } });
  const translate = TestBed.inject(TranslateService);
  const service = TestBed.inject(TranslationsService);
  let titles: SeoTags = {};
  service.getSeoTags().subscribe((tags) => (titles = tags));

  for (const language of ['en', 'sr']) {
    translate.use(language);
    void service.initializeSeoTags();
    service.initializePromoTags();
  }
  for (const language of ['sr', 'en']) {
    for (const what of ['seo', 'promo']) {
      http.expectOne(({ url }) => url.endsWith(`/translate/${language}/${what}`)).flush({ text: language });
    }
    // The service takes the tags over in promise callbacks, which run after flush has returned.
    await settled();
  }
  expect([titles, service.promoTagMap]).toEqual([{ text: 'sr' }, { text: 'sr' }]);
});
