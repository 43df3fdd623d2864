import { signal } from '@angular/core';
import { firstValueFrom, Observable } from 'rxjs';
import { notEmpty } from '../../core/http/not-empty';

/** Holds the last reply of a request that is sent again and again; a failed one leaves it as it was. */
export class LatestReply<T> {
  private readonly held = signal<T | null>(null);
  private readonly failed = signal(false);
  private requests = 0;

  /** Null until the first reply; templates and `computed` that read it follow it. */
  get value(): T | null {
    return this.held();
  }

  /** Whether there is no reply, and none to come unless the request is sent again. */
  get isMissing(): boolean {
    return this.failed() && this.held() === null;
  }

  /** False when the request failed, or a later one has taken its place. */
  async load(request: Observable<T | null>): Promise<boolean> {
    const number = ++this.requests;
    this.failed.set(false);
    try {
      const reply = await firstValueFrom(request.pipe(notEmpty()));
      if (number !== this.requests) return false;
      this.held.set(reply);
      return true;
    } catch {
      if (number === this.requests) this.failed.set(true);
      return false;
    }
  }
}
