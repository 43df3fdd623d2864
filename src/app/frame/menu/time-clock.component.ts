/*
 * Shows the local time of the device from the first moment on and renews it every second, with no
 * leading zero for the hour, as in 9:05:07.
 */
import { formatDate } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, timer } from 'rxjs';

/** The running time of the device. */
@Component({
  selector: 'wz-time-clock',
  template: `<span class="time-clock">{{ time() }}</span>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeClockComponent {
  /**
   * Each tick reads the clock anew, so late ticks don't add up to an error. `toSignal` ends the
   * timer with the component.
   */
  protected readonly time = toSignal(
    timer(0, 1000).pipe(map(() => formatDate(Date.now(), 'H:mm:ss', 'en-US'))),
  );
}
