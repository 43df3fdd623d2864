import { HttpHeaders, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { from, of, switchMap } from 'rxjs';
import { takeEarlyReply } from './early-replies';

/**
 * Answers the first requests of the client with what the start page has already asked for. It stands last
 * in the chain, so that it compares what would really be sent.
 */
export const earlyReplyInterceptor: HttpInterceptorFn = (request, next) => {
  if (request.method !== 'GET') return next(request);
  const headers = request.headers.keys().map((name) => [name, request.headers.get(name) ?? '']);
  const early = takeEarlyReply(request.urlWithParams, Object.fromEntries(headers) as Record<string, string>);
  if (!early) return next(request);
  return from(early).pipe(
    switchMap((answer) =>
      answer ? of(new HttpResponse({ ...answer, headers: new HttpHeaders(answer.headers) })) : next(request),
    ),
  );
};
