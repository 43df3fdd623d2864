/*
 * Sends offer requests through the REST client with `/offer/:lang/` put before the path, so
 * `values` must hold `lang` beside whatever else the path names. Failures of the request go
 * through `handleError`.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, Observable } from 'rxjs';
import { ErrorHandlerService } from '../../core/http/error-handler.service';
import { notEmpty } from '../../core/http/not-empty';
import { PlatformApi, Values } from '../../core/http/platform-api';

/** Requests under "/offer/:lang", by what follows there. */
@Injectable({ providedIn: 'root' })
export class OfferRequestService {
  private readonly api = inject(PlatformApi).rest;
  private readonly errors = inject(ErrorHandlerService);

  get<T>(path: string, values: Values): Observable<T> {
    // `notEmpty` comes after the `catchError` inside `find`, so an error raised by it would not
    // pass through `handleError`.
    return this.find<T>(path, values).pipe(notEmpty());
  }

  find<T>(path: string, values: Values): Observable<T | null> {
    return this.api.find<T>(`/offer/:lang/${path}`, values).pipe(catchError(this.errors.handleError));
  }

  put<T>(path: string, body: unknown, values: Values): Observable<T> {
    return this.api.put<T>(`/offer/:lang/${path}`, body, values).pipe(catchError(this.errors.handleError));
  }
}
