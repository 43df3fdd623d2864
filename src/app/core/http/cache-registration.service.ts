import { HttpEvent, HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, shareReplay, tap } from 'rxjs';

/** Which addresses may be answered by their last reply, and for how long. */
@Injectable({ providedIn: 'root' })
export class CacheRegistrationService {
  private readonly lifetimes = new Map<string, number>();
  private readonly replies = new Map<string, { reply: Observable<HttpEvent<unknown>>; until: number }>();

  /** The address as the request names it, and milliseconds. */
  addToCache(address: string, lifetime: number): void {
    this.lifetimes.set(address, lifetime);
  }

  /** Who asks meanwhile shares the request. A failed one is forgotten. */
  answer(
    request: HttpRequest<unknown>,
    ask: () => Observable<HttpEvent<unknown>>,
  ): Observable<HttpEvent<unknown>> {
    const lifetime = request.method === 'GET' ? this.lifetimes.get(request.url) : undefined;
    if (lifetime === undefined) return ask();
    const now = Date.now();
    for (const [key, { until }] of this.replies) if (until <= now) this.replies.delete(key);
    // Another session or language makes another key.
    const key = `${request.headers.get('x-auth-token') ?? ''} ${request.urlWithParams}`;
    const held = this.replies.get(key);
    if (held) return held.reply;
    const forget = () => this.replies.delete(key);
    const reply = ask().pipe(tap({ error: forget }), shareReplay(1));
    this.replies.set(key, { reply, until: now + lifetime });
    return reply;
  }
}

/** Stands behind the interceptor that puts the session and the language on a request. */
export const cachedReplyInterceptor: HttpInterceptorFn = (request, next) =>
  inject(CacheRegistrationService).answer(request, () => next(request));
