import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, map, Observable, startWith } from 'rxjs';
import { KeptAnswer } from '../http/kept-answer';
import { PlatformApi } from '../http/platform-api';

export type EnabledProviders = Partial<Record<string, unknown>>;

/** Knows which outside providers of games and features are switched on. Screens that ask follow a reload. */
@Injectable({ providedIn: 'root' })
export class ProviderService {
  private readonly api = inject(PlatformApi);
  private readonly enabled = new KeptAnswer<EnabledProviders>({ asksAgain: true });

  pollEnabledProviders(): void {
    void this.enabled.ask(this.api.get('/getEnabledProviders.json'));
  }

  isEnableProvider(code: string | null | undefined): boolean {
    return !!code && (this.enabled.value()?.[code] ?? null) !== null;
  }

  /** False until the providers are known. */
  isProviderDataReady(): Observable<boolean> {
    const isReady = this.enabled.value() !== null;
    return this.enabled.answer.pipe(
      map(() => true),
      startWith(isReady),
      distinctUntilChanged(),
    );
  }
}
