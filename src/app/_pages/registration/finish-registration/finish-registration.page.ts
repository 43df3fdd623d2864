/*
 * Loads what the form for finishing a registration needs and shows the form once all of it is
 * there. The loading depends on the current player and joins the country lookup, the secret
 * questions and the cities into one value. That value goes to the form component as its single
 * input.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { forkJoin, of } from 'rxjs';
import { CountryLookups } from '../../../account/country-lookup.service';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { keptResource } from '../../../core/http/kept-resource';
import { playerChanges } from '../../../core/session/player-changes';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { FormPage } from '../../../frame/form-page.component';
import { RegistrationService } from '../../../registration/registration.service';
import { FinishRegistrationComponent } from './finish-registration.component';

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
  private readonly countries = inject(CountryLookups);
  private readonly registration = inject(RegistrationService);

  private readonly player = toSignal(playerChanges());
  protected readonly reply = keptResource({
    // Null is turned into undefined, the value with which an Angular resource has nothing to load,
    // so the requests wait for a player.
    params: () => this.player() ?? undefined,
    stream: () => {
      const { onlyCountry } = this.countries;
      // forkJoin emits once, after each part has completed, and fails if one part fails. Parts not
      // needed are of(null), because a part that completes without a value would leave the form
      // without any.
      return forkJoin({
        lookup: this.countries.load(),
        questions: this.asksQuestion ? this.registration.getSecretQuestions() : of(null),
        cities: onlyCountry ? this.registration.getListOfCitiesForCountry(onlyCountry) : of(null),
      });
    },
  });

  private get asksQuestion(): boolean {
    // Compares with the boolean, so a parameter given as the text "true" would not count.
    return ParameterHelper.getParameterValue('ENABLE_SECRET_QUESTION_FOR_REGISTRATION') === true;
  }
}
