import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, filter, firstValueFrom, Observable } from 'rxjs';
import { AppConfig } from './config/app-config';
import { AppLoadError, AppLoadErrorState } from './config/app-load-error';
import { AppLoadService } from './config/app-load.service';
import { ParametersService } from './config/parameters.service';
import { pageStore } from './device/page-store';
import { PageKey } from './device/stored-keys';
import { RoutePath } from './navigation/route-path';
import { AuthStateService } from './session/auth-state.service';
import { AuthService } from './session/auth.service';
import { runInOrder, runTogether, START_UP } from './start-up-steps';
import { LocaleStateService } from './texts/locale-state.service';
import { ViewTypeRouterHandler } from './view/view-type-router-handler';

/** Conducts the client's start, right after the app-load step has completed, and every later reload. */
@Injectable({ providedIn: 'root' })
export class InitializerService {
  private readonly appLoad = inject(AppLoadService);
  private readonly injector = inject(Injector);
  private readonly locale = inject(LocaleStateService);
  private readonly parameters = inject(ParametersService);
  private readonly router = inject(Router);
  private readonly startUp = inject(START_UP);
  private readonly translate = inject(TranslateService);
  private readonly viewTypeRoutes = inject(ViewTypeRouterHandler);
  private readonly ready$ = new BehaviorSubject(false);

  constructor() {
    inject(AuthService)
      .getReloadSubject()
      .subscribe(() => void this.reloadApp());
    // Two tabs share one session: with the old one, this tab would soon end the new one as well.
    inject(AuthStateService)
      .changedElsewhere()
      .subscribe(() => {
        location.reload();
      });
    this.checkAccess();
  }

  initialize(): void {
    void this.initializeApp();
    this.viewTypeRoutes.initialize();
  }

  /** Emits once the shell can be shown, at once when it already can. The data may still be on its way. */
  isReady(): Observable<boolean> {
    return this.ready$.pipe(filter(Boolean));
  }

  async initializeApp(): Promise<void> {
    await this.initTranslation();
    this.ready$.next(true);
    await runInOrder(this.startUp.start, this.injector);
  }

  /** For a new language: configuration and data are loaded again. */
  async reload(): Promise<void> {
    await this.appLoad.initializeApp();
    await this.reloadApp();
  }

  /** Loads again what depends on the session, the language or the offer as a whole. */
  async reloadApp(): Promise<void> {
    await runTogether(this.startUp.reloadFirst, this.injector);
    await runInOrder(this.startUp.reload, this.injector);
  }

  /** Loads the data set of one command of the platform; without a command, every one of them. */
  async reloadSingle(command: string | null): Promise<void> {
    const due = this.startUp.commands.filter((step) => command === null || step.command === command);
    await runInOrder(due, this.injector);
  }

  /** Waits for the texts: a screen without them would show their keys. */
  private async initTranslation(): Promise<void> {
    const { defaultLanguage } = AppConfig.icParams;
    const stored = pageStore.get(PageKey.language);
    if (!stored && defaultLanguage) pageStore.set(PageKey.language, defaultLanguage);

    try {
      await this.useLanguage(stored ?? defaultLanguage ?? 'en', defaultLanguage);
    } catch (error) {
      AppLoadErrorState.hasError = true;
      AppLoadErrorState.error ??= new AppLoadError(error instanceof HttpErrorResponse ? error.status : 0);
    }
    if (defaultLanguage) this.translate.setFallbackLang(defaultLanguage);
    this.parameters.setCcy();
  }

  /** The platform may have given up a language since it was chosen: that must not keep the client from starting. */
  private async useLanguage(language: string, otherwise?: string): Promise<void> {
    this.locale.setLocale(language);
    try {
      await firstValueFrom(this.translate.use(language));
    } catch (error) {
      if (!otherwise || otherwise === language) throw error;
      await this.useLanguage(otherwise);
    }
  }

  private checkAccess(): void {
    this.appLoad.isAllowedAccess().subscribe({
      next: (reply) => {
        if (!reply || reply.zorbResponseStatus === 'OK') return;
        const [country, redirectUrl] = reply.data ?? [];
        this.appLoad.setRestrictionParams(country ?? null, redirectUrl ?? null);
        // The address bar shows the home page, so that a reload starts there and asks for access again.
        const extras = { replaceUrl: true, browserUrl: RoutePath.HOME };
        void this.router.navigateByUrl('/blocked-access', extras);
      },
      error: () => undefined, // A failed check blocks nobody.
    });
  }
}
