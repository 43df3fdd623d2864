/*
 * Shows a formatted odd and derives the host's class from each pair of successive values. A rise
 * gives "up", a fall "down", and a timer then sets "off".
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { concat, filter, map, mergeMap, of, pairwise, timer } from 'rxjs';
import { OddsFormatPipe } from '../../offer/odds/odds-format.pipe';

/**
 * In milliseconds.
 */
const MARKED_FOR = 3000;

/** An odd on the slip, marked for a while after it has changed. */
@Component({
  selector: 'wz-ticket-odd',
  imports: [OddsFormatPipe],
  template: `{{ oddValue() | oddsFormat }}`,
  styleUrl: './ticket-odd.component.css',
  host: { '[class]': 'oddChangeState()', 'aria-live': 'polite' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketOddComponent {
  readonly oddValue = input.required<number>();

  /**
   * From 1.85 to 1.90 the class is "up" for 3 seconds. The first value has no predecessor, and a
   * step from or to 0 is filtered out, so neither is marked.
   */
  protected readonly oddChangeState = toSignal(
    toObservable(this.oddValue).pipe(
      pairwise(),
      filter(([before, now]) => before > 0 && now > 0),
      mergeMap(([before, now]) =>
        concat(of(now > before ? 'up' : 'down'), timer(MARKED_FOR).pipe(map(() => 'off'))),
      ),
    ),
    { initialValue: 'off' },
  );
}
