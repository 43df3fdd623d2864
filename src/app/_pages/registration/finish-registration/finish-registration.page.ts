import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { forkJoin, NEVER, of, switchMap, timeout } from 'rxjs';
import { LoginService } from '../../../account/login.service';
import { UserDetailsService } from '../../../account/user-details.service';
import { AppConfig } from '../../../core/config/app-config';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { keptResource } from '../../../core/http/kept-resource';
import { notEmpty } from '../../../core/http/not-empty';
import { playerChanges } from '../../../core/session/player-changes';
import { UserService } from '../../../core/session/user.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { FormPage } from '../../../frame/form-page.component';
import { RegistrationService } from '../../../registration/registration.service';
import { FinishRegistrationComponent } from './finish-registration.component';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;

/** The second step to an account: the data without which nobody may bet. */
@Component({
  selector: 'wz-finish-registration-page',
  imports: [FinishRegistrationComponent, FormPage, LoadStateComponent],
  template: `
    <wz-form-page heading="title.finish_registration" inCards>
      <wz-load-state [reply]="reply">
        @if (reply.hasValue()) {
          <wz-finish-registration [given]="reply.value()" />
        }
      </wz-load-state>
    </wz-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FinishRegistrationPage {
  private readonly details = inject(UserDetailsService);
  private readonly login = inject(LoginService);
  private readonly registration = inject(RegistrationService);
  private readonly users = inject(UserService);

  private readonly player = toSignal(playerChanges());
  protected readonly reply = keptResource({
    params: () => this.player() ?? undefined,
    stream: () =>
      forkJoin({
        countries: this.details.getListOfCountries().pipe(notEmpty()),
        form: this.users.getUserDetailsForm(),
        guess: this.details.getGeoIPData(),
        questions: this.asksQuestion ? this.registration.getSecretQuestions() : of(null),
        cities: this.onlyCountry ? this.registration.getListOfCitiesForCountry(this.onlyCountry) : of(null),
      }).pipe(
        timeout(LONGEST_ANSWER),
        switchMap(({ form, ...given }) => {
          if (form) return of({ ...given, form, onlyCountry: this.onlyCountry });
          // The session is over.
          this.login.logout();
          return NEVER;
        }),
      ),
  });

  /** One edition is for a single country, and lists its towns. */
  private get onlyCountry(): string | null {
    return AppConfig.properties.instanceCode === 'zozuz' ? 'MK' : null;
  }

  private get asksQuestion(): boolean {
    return ParameterHelper.getParameterValue('ENABLE_SECRET_QUESTION_FOR_REGISTRATION') === true;
  }
}
