import { computed, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { catchError, filter, map, Observable, Subject } from 'rxjs';
import { ErrorHandlerService } from '../../core/http/error-handler.service';
import { keptResource } from '../../core/http/kept-resource';
import { newestAnswer } from '../../core/http/newest-answer';
import { PlatformApi } from '../../core/http/platform-api';
import { playerChanges } from '../../core/session/player-changes';
import { NotificationService } from '../../notifications/notification.service';
import { calculateGifts, Gift, GiftBonus } from './gift';

/** The gifts of the signed-in player. */
@Injectable({ providedIn: 'root' })
export class GiftService {
  private readonly api = inject(PlatformApi);
  private readonly errors = inject(ErrorHandlerService);
  private readonly player = toSignal(playerChanges());
  private readonly changes = new Subject<void>();

  /** How the last load went, for who shows the gifts. One that fails leaves them as they were. */
  readonly load = keptResource({
    params: () => this.player() ?? undefined,
    stream: () => newestAnswer(this.getUserGifts(), this.changes),
  });
  /** Null until the player's gifts have been loaded. */
  readonly gifts = computed(() => (this.load.hasValue() ? this.load.value() : null));
  readonly giftState = computed(() => calculateGifts(this.gifts() ?? []));
  private readonly list = toObservable(this.gifts);

  constructor() {
    inject(NotificationService)
      .getProcessedNotificationSubject()
      .pipe(
        filter(({ notificationType }) => notificationType === 'IUSER_GIFT_CHANGE'),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.reloadChanged();
      });
  }

  /** Does nothing while they are on their way. */
  loadUserGifts(): void {
    this.load.reload();
  }

  /** Once they have changed: what is on its way may be older, and is asked for again. */
  reloadChanged(): void {
    this.changes.next();
    this.loadUserGifts();
  }

  getGiftsAsObservable(): Observable<readonly Gift[] | null> {
    return this.list;
  }

  private getUserGifts(): Observable<Gift[]> {
    return this.api.find<Gift[]>('/profile/gifts.html').pipe(
      catchError(this.errors.handleError),
      // Some installations leave out a list that is empty.
      map((gifts) =>
        (gifts ?? []).map((gift) => ({ ...gift, bonuses: (gift.bonuses as GiftBonus[] | undefined) ?? [] })),
      ),
    );
  }
}
