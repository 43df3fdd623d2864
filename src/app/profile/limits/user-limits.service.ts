import { inject, Injectable, signal } from '@angular/core';
import { Observable, Subject, tap } from 'rxjs';
import { keptResource } from '../../core/http/kept-resource';
import { newestAnswer } from '../../core/http/newest-answer';
import { PlatformApi } from '../../core/http/platform-api';
import { submitOnce } from '../../core/http/submit-once';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { texts } from '../../core/texts/texts';
import { getDefaultData, SentLimits, UserLimit, UserLimits, withSent } from './user-limits';

export interface LimitsReply {
  /** What stands after every amount. */
  ccy?: string;
  limits?: SentLimits | null;
  /** After a change, what has become of it. */
  message?: string;
}

/** How much the player lets themselves pay in, stake and lose. */
@Injectable({ providedIn: 'root' })
export class UserLimitsService {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  /** An answer that was asked for before may be older. */
  private readonly changes = new Subject<void>();

  private readonly limits = signal<UserLimits>(getDefaultData());
  private readonly currency = signal('');
  readonly userLimits = this.limits.asReadonly();
  readonly ccy = this.currency.asReadonly();
  /** How the last load went. One that fails leaves the limits as they were. */
  readonly load = keptResource({
    params: () => this.authState.owner() ?? undefined,
    stream: () =>
      newestAnswer(this.getLimits(), this.changes).pipe(
        tap((reply) => {
          this.setUserLimits(reply);
        }),
      ),
  });

  /** Ends once the player has read what has become of it. */
  readonly change = submitOnce({
    run: async (send, { period, type }: UserLimit, value: number) => {
      const reply = await send(this.saveLimits(period, type, value));
      this.changes.next();
      this.setUserLimits(reply);
      return reply.message || this.text('form.taken');
    },
    failed: () => {
      this.changes.next();
      this.load.reload();
      return this.text('profile_limits.unconfirmed');
    },
    tell: async (message) => {
      const alert = await this.overlays.tellOutcome(this.text('limits.dialog_header'), message);
      await alert.onDidDismiss();
    },
  });

  constructor() {
    whenSessionEnds(() => {
      this.limits.set(getDefaultData());
    });
  }

  private getLimits(): Observable<LimitsReply> {
    return this.api.get('/profile/limits.json');
  }

  private saveLimits(
    period: UserLimit['period'],
    type: UserLimit['type'],
    value: number,
  ): Observable<LimitsReply> {
    return this.api.get('/profile/changeLimit.json', { period, type, value });
  }

  private setUserLimits({ ccy, limits }: LimitsReply): void {
    if (ccy) this.currency.set(ccy);
    this.limits.update((held) => withSent(held, limits));
  }
}
