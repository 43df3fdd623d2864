/*
 * Checks that of two quick language changes the last one holds, whatever order the texts arrive
 * in. The loader hands out a subject for each language, so the test itself decides when the texts
 * come.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateLoader, TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { pageStore } from '../device/page-store';
import { PageKey } from '../device/stored-keys';
import { InitializerService } from '../initializer.service';
import { LanguageService } from './language.service';
import { LocaleStateService } from './locale-state.service';

const texts: Record<string, Subject<Record<string, string>>> = {};

class SlowTexts {
  getTranslation(language: string) {
    return (texts[language] = new Subject());
  }
}

const arrive = (language: string) => {
  texts[language]?.next({});
  texts[language]?.complete();
};

// In the second row "en" is loaded and still current, so it needs no arrival, and its change ends
// before anything is stored or reloaded.
it.each([
  { choices: ['sr', 'mk'], arrivals: ['mk', 'sr'], last: 'mk' },
  { choices: ['sr', 'en'], arrivals: ['sr'], last: 'en' },
])('keeps $last when it was chosen last, whichever texts come first', async ({ choices, arrivals, last }) => {
  const reload = vi.fn(() => Promise.resolve());
  startClient({}, [provideTranslateLoader(SlowTexts), { provide: InitializerService, useValue: { reload } }]);
  TestBed.inject(TranslateService).use('en');
  arrive('en');
  // Set beforehand, because the way back to "en" writes nothing to the store.
  pageStore.set(PageKey.language, 'en');

  for (const language of choices) void TestBed.inject(LanguageService).change(language);
  arrivals.forEach(arrive);
  await settled();

  expect(TestBed.inject(TranslateService).getCurrentLang()).toBe(last);
  expect(pageStore.get(PageKey.language)).toBe(last);
  expect(TestBed.inject(LocaleStateService).getLocale()).toBe(last === 'en' ? null : last);
  expect(reload).toHaveBeenCalledTimes(last === 'en' ? 0 : 1);
});
