import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, Observable } from 'rxjs';
import { DomainService } from '../../core/http/domain.service';
import { ErrorHandlerService } from '../../core/http/error-handler.service';

export type OfferParams = Record<string, string | number>;

/** Requests under "/offer". A path is given in pieces, the language first; each piece is encoded. */
@Injectable({ providedIn: 'root' })
export class OfferRequestService {
  private readonly http = inject(HttpClient);
  private readonly domain = inject(DomainService);
  private readonly errors = inject(ErrorHandlerService);

  get<T>(path: (string | number)[], params: OfferParams = {}): Observable<T> {
    return this.http.get<T>(this.address(path), { params }).pipe(catchError(this.errors.handleError));
  }

  put<T>(path: (string | number)[], params: OfferParams, body: unknown): Observable<T> {
    return this.http.put<T>(this.address(path), body, { params }).pipe(catchError(this.errors.handleError));
  }

  address(path: (string | number)[]): string {
    return [this.domain.getRestApiAddress(), 'offer', ...path.map(encodeURIComponent)].join('/');
  }
}
