import { AsyncValidatorFn } from '@angular/forms';
import { forkJoin, map, Observable } from 'rxjs';
import { ParameterHelper } from '../core/config/parameter-helper';
import { checkedByPlatform, refusalAs } from '../core/forms/checked-by-platform';
import type { ZorbResponse } from '../core/http/zorb-response';

/** What the platform can be asked about while somebody registers. */
interface RegistrationChecks {
  checkPasswordFormat(password: string): Observable<ZorbResponse>;
  checkPersonalNumberFormat(personalNumber: string, country: string): Observable<ZorbResponse>;
  checkIfPersonalNumberAvailable(personalNumber: string, country: string): Observable<ZorbResponse>;
}

export const RegistrationAsyncValidators = {
  passwordFormatValidator: (service: Pick<RegistrationChecks, 'checkPasswordFormat'>): AsyncValidatorFn =>
    checkedByPlatform((password) => service.checkPasswordFormat(password).pipe(map(refusalAs('notValid')))),

  /** Of one country: a new one needs a new validator. */
  personalNumberFormatValidator: (
    service: Omit<RegistrationChecks, 'checkPasswordFormat'>,
    country: string,
  ): AsyncValidatorFn =>
    checkedByPlatform((personalNumber) =>
      forkJoin([
        service.checkPersonalNumberFormat(personalNumber, country).pipe(map(refusalAs('notValid'))),
        service.checkIfPersonalNumberAvailable(personalNumber, country).pipe(map(refusalAs('notAvailable'))),
      ]).pipe(map(([malformed, taken]) => malformed ?? taken)),
    ),

  /** Whether the personal number of a country has 13 digits, from which date of birth and sex follow. */
  isJMBG: (country: string): boolean =>
    country !== '' &&
    String(ParameterHelper.getParameterValue('PERSONAL_NUMBER_CHECK_COUNTRY_LIST') ?? '')
      .split(';')
      .includes(country),
};
