import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { forkJoin, map, NEVER, Observable, of, switchMap, timeout } from 'rxjs';
import { AppConfig } from '../core/config/app-config';
import { ParameterHelper } from '../core/config/parameter-helper';
import type { Choice } from '../core/forms/select-field.component';
import { notEmpty } from '../core/http/not-empty';
import type { UserForm } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { countryChoices } from './country-choices';
import { LoginService } from './login.service';
import { Countries, GeoIPData, UserDetailsService } from './user-details.service';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;

/** What a player's country is chosen from. */
export interface CountryLookup {
  countries: Countries;
  form: UserForm;
  guess: GeoIPData | null;
  /** Of an edition for one country only, which nobody can change. */
  onlyCountry: string | null;
}

/** Finds out in which country a player lives, as well as can be told before they say so. */
@Injectable({ providedIn: 'root' })
export class CountryLookups {
  private readonly details = inject(UserDetailsService);
  private readonly login = inject(LoginService);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);

  load(): Observable<CountryLookup> {
    return forkJoin({
      countries: this.details.getListOfCountries().pipe(notEmpty()),
      form: this.users.getUserDetailsForm(),
      guess: this.details.getGeoIPData(),
    }).pipe(
      timeout(LONGEST_ANSWER),
      switchMap(({ form, ...found }) => {
        if (form) return of({ ...found, form });
        // The session is over.
        this.login.logout();
        return NEVER;
      }),
      map((found) => ({ ...found, onlyCountry: this.onlyCountry })),
    );
  }

  /** One edition is for a single country, and lists its towns. */
  get onlyCountry(): string | null {
    return AppConfig.properties.instanceCode === 'zozuz' ? 'MK' : null;
  }

  /** The likely country; empty when there is none. */
  presetOf({ countries, form, guess, onlyCountry }: CountryLookup): string {
    const preset = onlyCountry ?? (form.country || guess?.countryCode || topCountries()[0]) ?? '';
    return preset in countries ? preset : '';
  }

  choicesOf({ countries }: CountryLookup): Choice[] {
    return countryChoices(countries, topCountries(), this.translate.currentLang() ?? '');
  }
}

/** Those that the operator puts first. */
const topCountries = (): string[] =>
  String(ParameterHelper.getParameterValue('ZORB_TOP_COUNTRIES') ?? '').split('#');
