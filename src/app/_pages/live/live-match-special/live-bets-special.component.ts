import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { audit } from 'rxjs';
import { afterPaint } from '../../../core/view/after-paint';
import { growingList } from '../../../core/view/growing-list';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import { bettingLock } from '../../../live/odds/betting-lock';
import { ListEndComponent } from '../../../offer/rows/list-end.component';
import { LiveBetsSpecialGroupComponent } from './live-bets-special-group.component';
import { LiveMarkets } from './live-markets';

const FIRST_STEP = 10;

/** So many markets shut with a goal at once, and the others a frame later: all together would hold up a phone. */
const SHUT_AT_ONCE = 8;

/** The markets of a running match. The list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-live-bets-special',
  imports: [ListEndComponent, LiveBetsSpecialGroupComponent],
  template: `
    @for (group of list.shown(); track group.id) {
      <wz-live-bets-special-group
        [liveMatch]="liveMatch()"
        [betPickGroup]="group"
        [locked]="$index < atOnce ? locked() : lockedLater()"
        [areShut]="markets().areShut()"
      />
    }
    @if (list.hasMore()) {
      <wz-list-end (reached)="list.grow()" />
    }
  `,
  styleUrl: '../../../offer/markets/market-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveBetsSpecialComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  readonly markets = input.required<LiveMarkets>();

  protected readonly atOnce = SHUT_AT_ONCE;
  protected readonly locked = bettingLock(this.liveMatch);
  protected readonly lockedLater = toSignal(toObservable(this.locked).pipe(audit(afterPaint)), {
    initialValue: false,
  });
  protected readonly list = growingList(
    computed(() => this.markets().betPickGroups()),
    {
      first: FIRST_STEP,
      // The page itself is as much as a slow phone can draw at once.
      atOnce: 0,
      choice: () => this.markets().selectedLine(),
    },
  );
}
