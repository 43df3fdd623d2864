import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, filter, firstValueFrom, Observable } from 'rxjs';
import { AppConfig } from './config/app-config';
import { AppLoadError, AppLoadErrorState } from './config/app-load-error';
import { AppLoadService } from './config/app-load.service';
import { ParametersService } from './config/parameters.service';
import { pageStore } from './device/page-store';
import { PageKey } from './device/stored-keys';
import { LocaleStateService } from './texts/locale-state.service';

/** Conducts the client's start, right after the app-load step has completed. */
@Injectable({ providedIn: 'root' })
export class InitializerService {
  private readonly appLoad = inject(AppLoadService);
  private readonly locale = inject(LocaleStateService);
  private readonly parameters = inject(ParametersService);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly ready$ = new BehaviorSubject(false);

  constructor() {
    this.checkAccess();
  }

  initialize(): void {
    void this.initializeApp().then(() => {
      this.ready$.next(true);
    });
  }

  /** Emits once the shell can be shown, at once when it already can. */
  isReady(): Observable<boolean> {
    return this.ready$.pipe(filter(Boolean));
  }

  async initializeApp(): Promise<void> {
    await this.initTranslation();
  }

  /** Waits for the texts: a screen without them would show their keys. */
  private async initTranslation(): Promise<void> {
    const { defaultLanguage } = AppConfig.icParams;
    const stored = pageStore.get(PageKey.language);
    if (!stored && defaultLanguage) pageStore.set(PageKey.language, defaultLanguage);

    const language = stored ?? defaultLanguage ?? 'en';
    this.locale.setLocale(language);
    try {
      await firstValueFrom(this.translate.use(language));
    } catch (error) {
      AppLoadErrorState.hasError = true;
      AppLoadErrorState.error ??= new AppLoadError(error instanceof HttpErrorResponse ? error.status : 0);
    }
    if (defaultLanguage) this.translate.setFallbackLang(defaultLanguage);
    this.parameters.setCcy();
  }

  private checkAccess(): void {
    this.appLoad.isAllowedAccess().subscribe({
      next: (reply) => {
        if (!reply || reply.zorbResponseStatus === 'OK') return;
        const [country, redirectUrl] = reply.data ?? [];
        this.appLoad.setRestrictionParams(country ?? null, redirectUrl ?? null);
        void this.router.navigateByUrl('/blocked-access');
      },
      error: () => undefined, // A failed check blocks nobody.
    });
  }
}
