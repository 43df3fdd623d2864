import { signal } from '@angular/core';
import { firstValueFrom, Observable } from 'rxjs';

/** Holds the last reply of a request that is sent again and again; a failed one leaves it as it was. */
export class LatestReply<T> {
  private readonly held = signal<T | null>(null);
  private requests = 0;

  /** Null until the first reply; templates and `computed` that read it follow it. */
  get value(): T | null {
    return this.held();
  }

  /** False when the request failed, or a later one has taken its place. */
  async load(request: Observable<T>): Promise<boolean> {
    const number = ++this.requests;
    try {
      const reply = await firstValueFrom(request);
      if (number !== this.requests) return false;
      this.held.set(reply);
      return true;
    } catch {
      return false;
    }
  }
}
