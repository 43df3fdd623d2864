import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { numberParameter } from '../../core/config/parameter-helper';
import { PlatformTime } from '../../core/platform-time';

/** Counts the seconds to the end of an offer. */
@Component({
  selector: 'wz-tablet-prepayment-countdown',
  imports: [TranslatePipe],
  template: `{{ 'prepayout.expire-message' | translate: translateData() }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabletPrepaymentCountdownComponent {
  /** Milliseconds since 1970. */
  readonly date = input.required<number>();
  readonly cashoutTimeout = output();

  private readonly secund = signal(0);
  /** Minutes until the ticket can be offered again. */
  private readonly timeout = Math.ceil((numberParameter('B_PREPAYMENT_TIMEOUT_FOR_SAME_TICKET') ?? 0) / 60);
  protected readonly translateData = computed(() => ({ secund: this.secund(), timeout: this.timeout }));

  constructor() {
    const time = inject(PlatformTime);
    effect((onCleanup) => {
      const date = this.date();
      const tick = (): void => {
        const left = Math.ceil((date - time.now()) / 1000) - 1;
        this.secund.set(Math.max(0, left || 0));
        // An offer without an end that can be read is over, too.
        if (!(left >= 0)) this.cashoutTimeout.emit();
      };
      tick();
      const timer = setInterval(tick, 1000);
      onCleanup(() => {
        clearInterval(timer);
      });
    });
  }
}
