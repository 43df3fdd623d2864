/*
 * Posts a player's self-exclusion to the platform and turns whatever comes of it into one shape,
 * `{ isExcluded, message }`. `exclude` gives `submitOnce` three steps: `run` sends the form and
 * reads the status, `failed` supplies the outcome of an unconfirmed request, and `tell` acts on
 * either outcome. As both have the same shape, `tell` needs to look at nothing but `isExcluded`.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { LoginService } from '../../account/login.service';
import { PlatformApi } from '../../core/http/platform-api';
import { submitOnce } from '../../core/http/submit-once';
import { ZorbResponse } from '../../core/http/zorb-response';
import { Overlays } from '../../core/overlays/overlays.service';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';

/** Lets players exclude themselves from playing, which signs them out. */
@Injectable({ providedIn: 'root' })
export class SelfExcludeService {
  private readonly api = inject(PlatformApi);
  private readonly login = inject(LoginService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly users = inject(UserService);

  /** Without a period it is for good; `type` is the unit, or "n". */
  readonly exclude = submitOnce({
    run: async (send, period: string | null, type: string) => {
      const { zorbResponseStatus, message } = await send(this.sendSelfExcludeOption(period, type));
      const isExcluded = zorbResponseStatus === 'OK';
      // The platform's own words come first. When they are empty or absent, the status picks the
      // text, so a refusal without words reads as "form.refused".
      return { isExcluded, message: message || this.text(isExcluded ? 'self_exclude.done' : 'form.refused') };
    },
    failed: () => {
      // Ends the session here if the platform has ended it.
      this.users.pollAndSaveIUserInfo(false);
      return { isExcluded: false, message: this.text('self_exclude.unconfirmed') };
    },
    tell: ({ isExcluded, message }) => {
      // Hangs on a confirmed "OK" alone: a refusal or an unconfirmed request doesn't call `logout`
      // here.
      if (isExcluded) this.login.logout();
      return this.overlays.tellOutcome(message, '');
    },
  });

  private sendSelfExcludeOption(period: string | null, type: string): Observable<ZorbResponse> {
    return this.api.postForm('/setSelfExcluded.html', { period, type });
  }
}
