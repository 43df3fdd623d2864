/*
 * Writes two texts side by side, the phase or time and then what is left of the period, both
 * computed from one result signal. While the store has no result for the match, the first is the
 * kick-off time, or empty when that is unknown too, and the second is empty.
 */
import { formatDate } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { liveResult } from '../store/live-match';
import { LiveOfferService } from './live-offer.service';

/** The minute or phase of a match, and its kick-off time before there is one. */
@Component({
  selector: 'wz-live-phase',
  imports: [TranslatePipe],
  template: `{{ phase() | translate }}{{ remaining() }}`,
  styles: ':host { white-space: nowrap; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LivePhaseComponent {
  readonly matchCode = input.required<number>();
  readonly sport = input.required<string | undefined>();
  readonly kickOffTime = input.required<number | null | undefined>();

  private readonly texts = inject(LiveOfferService);
  /**
   * liveResult injects the store and sets up an effect, so it has to be called while the component
   * is created. It gets the signal itself and follows a later change of the code.
   */
  private readonly result = liveResult(this.matchCode);

  /** A text key, or a text. */
  protected readonly phase = computed(() => {
    const result = this.result();
    // 0 means that the kick-off is unknown.
    const kickOffTime = this.kickOffTime() ?? 0;
    if (!result) return kickOffTime ? formatDate(kickOffTime, 'dd.MM HH:mm', 'en-US') : '';
    return this.texts.getMinuteOrKickOffTime(result.phase, result.currentMinute, kickOffTime, this.sport());
  });
  protected readonly remaining = computed(() => {
    // Without a result the three values are undefined, and the service answers a missing phase
    // with an empty text.
    const { phase, remainingPeriodTime, currentPhaseMinute } = this.result() ?? {};
    return this.texts.calculateRemainingTime(this.sport(), phase, remainingPeriodTime, currentPhaseMinute);
  });
}
