import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Observable, of } from 'rxjs';
import { AppConfig } from '../config/app-config';
import { pageStore } from '../device/page-store';
import { PageKey } from '../device/stored-keys';
import { InitializerService } from '../initializer.service';
import { LocaleStateService } from './locale-state.service';
import { TranslationsService } from './translations.service';

/** The languages that have a flag. */
export const LanguageCode = {
  serbian: 'sr',
  english: 'en',
  bosnian: 'ba',
  montenegrin: 'sr_ME',
  macedonian: 'mk',
} as const;

/** The languages to choose from, and the change to another one. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly initializer = inject(InitializerService);
  private readonly locale = inject(LocaleStateService);
  private readonly translate = inject(TranslateService);
  private readonly translations = inject(TranslationsService);

  /** In the order of the installation, the current one always among them. */
  getLanguages(current: string): Observable<string[]> {
    const configured = AppConfig.icParams.languages?.split('#').filter(Boolean);
    const languages = configured ?? Object.values(LanguageCode);
    return of(languages.includes(current) ? languages : [current, ...languages]);
  }

  /**
   * Switches the whole client at once, without a reload of the page. When the texts of the new language
   * cannot be loaded nothing changes, and the answer is false. The last choice holds, whichever loads first.
   */
  async change(language: string): Promise<boolean> {
    const previous = this.translate.getCurrentLang();
    try {
      await firstValueFrom(this.translate.use(language));
    } catch {
      return false;
    }
    if (language === previous || language !== this.translate.getCurrentLang()) return true;
    pageStore.set(PageKey.language, language);
    this.locale.setLocale(language);
    void this.translations.initializeSeoTags();
    void this.initializer.reload();
    return true;
  }
}
