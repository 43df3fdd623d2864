import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  EMPTY,
  filter,
  finalize,
  merge,
  Observable,
  of,
  startWith,
  Subject,
  switchMap,
} from 'rxjs';
import { ErrorHandlerService } from '../core/http/error-handler.service';
import { notEmpty } from '../core/http/not-empty';
import { PlatformApi } from '../core/http/platform-api';
import { playerChanges } from '../core/session/player-changes';
import { NotificationService } from '../notifications/notification.service';
import { Gift } from './gift';

/** The gifts of the signed-in player. */
@Injectable({ providedIn: 'root' })
export class GiftService {
  private readonly api = inject(PlatformApi);
  private readonly errors = inject(ErrorHandlerService);
  private readonly notifications = inject(NotificationService);

  private readonly list = new BehaviorSubject<readonly Gift[] | null>(null);
  private readonly reloads = new Subject<void>();

  constructor() {
    playerChanges()
      .pipe(switchMap((player) => (player === null ? of(null) : this.giftsOfPlayer())))
      .subscribe((gifts) => {
        this.list.next(gifts);
      });
  }

  loadUserGifts(): void {
    this.reloads.next();
  }

  /** Null until the player's gifts have been loaded. */
  getGiftsAsObservable(): Observable<readonly Gift[] | null> {
    return this.list.asObservable();
  }

  getUserGifts(): Observable<Gift[]> {
    return this.api.find<Gift[]>('/profile/gifts.html').pipe(catchError(this.errors.handleError), notEmpty());
  }

  /** Loaded at once and whenever they may have changed. A load that fails leaves them as they were. */
  private giftsOfPlayer(): Observable<readonly Gift[] | null> {
    const changes = this.notifications
      .getProcessedNotificationSubject()
      .pipe(filter(({ notificationType }) => notificationType === 'IUSER_GIFT_CHANGE'));
    // The start and a sign-in ask too, while this is on its way.
    let isFirst = true;
    const reloads = this.reloads.pipe(filter(() => !isFirst));
    const answered = (): void => {
      isFirst = false;
    };
    return merge(reloads, changes).pipe(
      startWith(null),
      switchMap(() =>
        this.getUserGifts().pipe(
          catchError(() => EMPTY),
          finalize(answered),
        ),
      ),
      startWith(null),
    );
  }
}
