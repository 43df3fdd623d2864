import { inject, Injectable } from '@angular/core';
import { catchError, Observable, of, switchMap, throwError, timeout } from 'rxjs';
import { PlatformApi } from '../core/http/platform-api';
import { isRefused } from '../core/http/submit-once';
import { ZorbResponse } from '../core/http/zorb-response';
import { UserForm } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { texts } from '../core/texts/texts';

/** Names of countries by their codes, such as "MK". */
export type Countries = Record<string, string>;

/** Where the platform believes a visitor to be, by the network address. */
export interface GeoIPData {
  countryCode?: string | null;
  city?: string | null;
  postalCode?: string | null;
}

/** Milliseconds. Nobody waits longer for a guess. */
const LONGEST_GUESS = 3000;

/** What forms with personal data look up, and how they change the player's record. */
@Injectable({ providedIn: 'root' })
export class UserDetailsService {
  private readonly api = inject(PlatformApi);
  private readonly text = texts();
  private readonly users = inject(UserService);

  getListOfCountries(): Observable<Countries | null> {
    return this.api.find('/getListOfCountries.json');
  }

  /**
   * `change` gets the record as it is now: a page may show an older one, and the platform forgets what it isn't sent.
   * Without a record, nothing is sent.
   */
  changeRecord(change: (record: UserForm) => UserForm): Observable<ZorbResponse> {
    const notSaved = { zorbResponseStatus: 'ERROR', message: this.text('message.not_saved') } as const;
    return this.users.getUserDetailsForm().pipe(
      catchError((error: unknown) => (isRefused(error) ? throwError(() => error) : of(null))),
      switchMap((record) => (record ? this.users.saveUserForm(change(record)) : of(notSaved))),
    );
  }

  /** Null when the platform has no guess, or none in time. */
  getGeoIPData(): Observable<GeoIPData | null> {
    return this.api.find<GeoIPData>('/getGeoIPData.json').pipe(
      timeout(LONGEST_GUESS),
      catchError(() => of(null)),
    );
  }
}
