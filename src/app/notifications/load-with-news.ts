import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { auditTime, startWith } from 'rxjs';
import { whileShown } from '../core/view/while-shown';
import { NotificationService } from './notification.service';

/**
 * Runs `load` at once, and again whenever the platform has told the player something, also while the line was broken.
 * Call it where a page is created.
 */
export function loadWithNews(load: () => void): void {
  whileShown(inject(NotificationService).getUnreadNotifications())
    .pipe(startWith(0), auditTime(0), takeUntilDestroyed())
    .subscribe(load);
}
