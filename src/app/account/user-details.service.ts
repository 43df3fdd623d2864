import { inject, Injectable } from '@angular/core';
import { catchError, Observable, of, timeout } from 'rxjs';
import { PlatformApi } from '../core/http/platform-api';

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

/** What forms with personal data look up. */
@Injectable({ providedIn: 'root' })
export class UserDetailsService {
  private readonly api = inject(PlatformApi);

  getListOfCountries(): Observable<Countries | null> {
    return this.api.find('/getListOfCountries.json');
  }

  /** Null when the platform has no guess, or none in time. */
  getGeoIPData(): Observable<GeoIPData | null> {
    return this.api.find<GeoIPData>('/getGeoIPData.json').pipe(
      timeout(LONGEST_GUESS),
      catchError(() => of(null)),
    );
  }
}
