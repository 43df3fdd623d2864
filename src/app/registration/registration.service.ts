import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { concatMap, Observable } from 'rxjs';
import { PlatformApi } from '../core/http/platform-api';
import type { ZorbResponse } from '../core/http/zorb-response';
import { RoutePath } from '../core/navigation/route-path';
import { Overlays } from '../core/overlays/overlays.service';
import type { UserForm } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { texts } from '../core/texts/texts';

/** One of the towns that a form offers. */
export interface City {
  city: string;
}

/** The platform's endpoints for those who open an account, and how it answers them. */
@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly api = inject(PlatformApi);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly users = inject(UserService);

  saveRegistrationFormFirstStep(form: UserForm): Observable<ZorbResponse<{ userUuid?: string } | null>> {
    return this.api.put('/register/first-step.html', form);
  }

  /** Once it is accepted, the player can bet: the record on the device says so before anybody learns of it. */
  saveRegistrationFormSecondStep(form: UserForm): Observable<ZorbResponse> {
    return this.api.put<ZorbResponse>('/register/second-step.html', form).pipe(
      concatMap(async (reply) => {
        if (reply.zorbResponseStatus === 'OK') await this.noteRegistered();
        return reply;
      }),
    );
  }

  activateAccount(id: string, em: string): Observable<ZorbResponse> {
    return this.api.postForm('/user/activate.html', { id, em, type: 'finish' });
  }

  activateAccountWithCode(id: string, em: string, code: string): Observable<ZorbResponse> {
    return this.api.postForm('/user/activate.html', { id, em, code, type: 'finish' });
  }

  /** In the order in which they are shown. */
  getSecretQuestions(): Observable<string[]> {
    return this.api.get('/register/getSecretQuestions.json');
  }

  getListOfCitiesForCountry(country: string): Observable<City[]> {
    return this.api.get('/getListOfCitiesForCountry.json', { country });
  }

  /** On "OK", `data` is the address of the operator's own registration. */
  initTelenorRegistration(form: { termsAndConditions: boolean }): Observable<ZorbResponse<string | null>> {
    return this.api.post('/telenor/register/init.json', form);
  }

  checkPasswordFormat(password: string): Observable<ZorbResponse> {
    return this.api.post('/register/checkPasswordFormat.html', { password });
  }

  checkPersonalNumberFormat(personalNumber: string, country: string): Observable<ZorbResponse> {
    return this.api.postForm('/register/checkPersonalNumberFormat.html', { personalNumber, country });
  }

  checkIfPersonalNumberAvailable(personalNumber: string, country: string): Observable<ZorbResponse> {
    return this.api.postForm('/register/checkPersonalNumberAvailable.html', { personalNumber, country });
  }

  /** What a step of the registration has come to. One that was accepted leads home. */
  async registrationAlert(title: string, message: string, status: string): Promise<void> {
    const goHome = () => void this.nav.navigateBack(RoutePath.HOME);
    const ok = { text: this.text('global.ok'), ...(status === 'OK' && { handler: goHome }) };
    await this.overlays.tellOutcome(title, message, [ok]);
  }

  private async noteRegistered(): Promise<void> {
    const known = await this.users.getIUserInfo();
    if (known) this.users.saveIUserInfo({ ...known, registrationStatus: null });
    this.users.pollAndSaveIUserInfo(true);
  }
}
