import { Injectable } from '@angular/core';
import { Observable, throwError } from 'rxjs';

/** What is read of a failed HTTP request. */
type FailedReply = Record<'message' | 'statusText', string> & { status: number; error: unknown };

/** Error mapper of requests whose failure no screen handles in its own way. */
@Injectable({ providedIn: 'root' })
export class ErrorHandlerService {
  readonly handleError = (response: FailedReply): Observable<never> => {
    const status = `Status Code:  ${String(response.status)}`;
    if (response.error instanceof Event) {
      console.error('An error occurred:', response.message);
    } else {
      console.error(`INTERNAL SERVER ERROR: ${status} Message: ${response.message}`);
    }
    return throwError(() => `${status} ${response.statusText}`);
  };
}
