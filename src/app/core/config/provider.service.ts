import { HttpClient } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { DomainService } from '../http/domain.service';

export type EnabledProviders = Partial<Record<string, unknown>>;

/** Knows which outside providers of games and features are switched on. Screens that ask follow a reload. */
@Injectable({ providedIn: 'root' })
export class ProviderService {
  private readonly http = inject(HttpClient);
  private readonly domain = inject(DomainService);
  private readonly enabled = signal<EnabledProviders>({});
  private readonly ready = new BehaviorSubject(false);

  pollEnabledProviders(): void {
    this.http.get<EnabledProviders>(`${this.domain.getAddress()}/getEnabledProviders.json`).subscribe({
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
