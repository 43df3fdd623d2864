import { computed, signal } from '@angular/core';
import { identity, Observable, ReplaySubject, Subscription, tap } from 'rxjs';
import type { Load } from '../ui/load-state.component';
import { untilAnswered } from './until-answered';

/**
 * What the client asks for at the start and at every reload, for whoever uses it. An answer that fails leaves the last
 * one in force.
 */
export class KeptAnswer<T> {
  private readonly answers = new ReplaySubject<T>(1);
  private readonly held = signal<T | null>(null);
  private readonly status = signal<'loading' | 'resolved' | 'error'>('loading');
  private request?: Observable<T>;
  private asking?: Subscription;

  /** `asksAgain` is for what is read only, and the same for every player: a request that has failed is sent again. */
  constructor(private readonly options: { asksAgain?: boolean } = {}) {}

  /** Every answer; the last one at once. */
  readonly answer = this.answers.asObservable();
  /** Null until the first answer. */
  readonly value = this.held.asReadonly();

  /** For `wz-load-state`, where a screen shows nothing without it. Once there is an answer, nothing fails any more. */
  readonly load: Load = {
    status: this.status.asReadonly(),
    error: computed(() => (this.status() === 'error' ? new Error('No answer') : undefined)),
    reload: () => {
      if (this.status() === 'error') this.status.set('loading');
      if (this.request) void this.ask(this.request);
      return true;
    },
  };

  /**
   * Takes the place of a request that is still under way. Never rejects; false when what was held stays, because this
   * one has failed or given way to another.
   */
  ask(request: Observable<T>): Promise<boolean> {
    this.asking?.unsubscribe();
    this.request = request;
    return new Promise((resolve) => {
      const hasFailed = (): void => {
        if (this.status() !== 'resolved') this.status.set('error');
        resolve(false);
      };
      const { asksAgain } = this.options;
      this.asking = request
        .pipe(tap({ error: hasFailed }), asksAgain ? untilAnswered() : identity)
        .subscribe({
          next: (answer) => {
            this.status.set('resolved');
            this.held.set(answer);
            this.answers.next(answer);
            resolve(true);
          },
          error: () => undefined, // Told above, at the first failure.
        });
      this.asking.add(() => {
        resolve(false);
      });
    });
  }
}
