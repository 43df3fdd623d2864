import { HttpClient } from '@angular/common/http';
import { Observable } from 'rxjs';

/**
 * The platform's older endpoints take forms. URLSearchParams encodes every character that a form gives a meaning,
 * so that a password arrives as typed.
 */
export const postForm = <Reply>(
  http: HttpClient,
  address: string,
  fields: Record<string, string>,
): Observable<Reply> =>
  http.post<Reply>(address, new URLSearchParams(fields).toString(), {
    headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' },
  });
