import { signal } from '@angular/core';
import { Observable, ReplaySubject, Subscription } from 'rxjs';
import type { Load } from '../../core/ui/load-state.component';

/** What the platform is asked for at the start and at every reload. An answer that fails leaves the last one. */
export class Polled<T> {
  private readonly answers = new ReplaySubject<T>(1);
  private readonly status = signal<ReturnType<Load['status']>>('loading');
  private readonly error = signal<Error | undefined>(undefined);
  private polling?: Subscription;

  readonly answer: Observable<T> = this.answers.asObservable();

  /** For `wz-load-state`, where a screen shows nothing without it. */
  readonly load: Load = {
    status: this.status.asReadonly(),
    error: this.error.asReadonly(),
    reload: () => {
      this.status.set('reloading');
      this.poll();
      return true;
    },
  };

  constructor(private readonly request: () => Observable<T>) {}

  /** A later call takes the place of one that is still under way. */
  poll(): void {
    this.polling?.unsubscribe();
    this.polling = this.request().subscribe({
      next: (answer) => {
        this.error.set(undefined);
        this.status.set('resolved');
        this.answers.next(answer);
      },
      error: (error: unknown) => {
        if (this.status() === 'resolved') return;
        this.error.set(error instanceof Error ? error : new Error('No answer', { cause: error }));
        this.status.set('error');
      },
    });
  }
}
