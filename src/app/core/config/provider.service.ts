import { inject, Injectable, signal } from '@angular/core';
import { BehaviorSubject, Observable, Subscription } from 'rxjs';
import { PlatformApi } from '../http/platform-api';

export type EnabledProviders = Partial<Record<string, unknown>>;

/** Knows which outside providers of games and features are switched on. Screens that ask follow a reload. */
@Injectable({ providedIn: 'root' })
export class ProviderService {
  private readonly api = inject(PlatformApi);
  private readonly enabled = signal<EnabledProviders>({});
  private readonly ready = new BehaviorSubject(false);
  private polling?: Subscription;

  /** A later call takes the place of one that is still under way. */
  pollEnabledProviders(): void {
    this.polling?.unsubscribe();
    this.polling = this.api.get<EnabledProviders>('/getEnabledProviders.json').subscribe({
      next: (providers) => {
        this.enabled.set(providers);
        this.ready.next(true);
      },
      error: () => undefined, // The providers that are held stay.
    });
  }

  isEnableProvider(code: string | null | undefined): boolean {
    return !!code && (this.enabled()[code] ?? null) !== null;
  }

  /** False until the providers are known. */
  isProviderDataReady(): Observable<boolean> {
    return this.ready.asObservable();
  }
}
