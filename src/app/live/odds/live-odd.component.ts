/*
 * Shows one odd as text and marks for a short time whether it went up or down. The inputs feed
 * computed texts, the slip decides whether the odd is active, and a linked signal compares each
 * new value with the one before. An effect then starts the timer that takes the mark away.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { oddsText } from '../../offer/odds/odds-text';
import { SlipSummary } from '../../ticket/slip-summary';

type OddChange = 'off' | 'up' | 'down';

const MARK_TIME = 3000;

/** One live odd. Whoever shows it handles the tap. */
@Component({
  selector: 'wz-live-odd',
  templateUrl: '../../offer/rows/odd-button.html',
  styleUrls: ['../../offer/rows/odd-button.css', './live-odd.component.css'],
  host: {
    '[class.up]': "oddChangeState() === 'up'",
    '[class.down]': "oddChangeState() === 'down'",
    '[class.locked]': 'locked()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveOddComponent {
  readonly matchCode = input.required<number>();
  readonly liveBetPickCode = input.required<number | null>();
  readonly specValue = input<string | null>(null);
  /** Null while nobody can bet on it. */
  readonly oddValue = input.required<number | null>();
  /** Whether another value is a change that the user can see happen. */
  readonly isNews = input(true);
  readonly caption = input('');
  readonly label = input('');
  readonly locked = input(false);
  /** Follows the caption. */
  readonly displaySpecifiers = input<string | null>(null);

  private readonly slip = inject(SlipSummary);

  /**
   * A lock hides the value and the specifiers, but `isActive` ignores it, so a tip on the slip
   * stays recognisable.
   */
  protected readonly oddText = computed(() => oddsText(this.locked() ? null : this.oddValue()));
  protected readonly getLabel = this.label;
  protected readonly tipText = computed(() => {
    const specifiers = this.locked() ? null : this.displaySpecifiers();
    return specifiers ? `${this.caption()} ${specifiers}` : this.caption();
  });
  protected readonly isActive = computed(() => {
    const pick = this.liveBetPickCode();
    return pick !== null && this.slip.hasLiveBetPickCodeForMatch(this.matchCode(), pick, this.specValue());
  });

  protected readonly oddChangeState = linkedSignal<{ odd: number | null; isNews: boolean }, OddChange>({
    source: () => ({ odd: this.oddValue(), isNews: this.isNews() }),
    computation: ({ odd, isNews }, last) => {
      const before = last?.source.odd;
      // Without two real, different odds to compare, the mark stays as it was: 1.9, null, 2.0
      // gives no "up", since the value before 2.0 is null.
      if (!isNews || !odd || !before || odd === before) return last?.value ?? 'off';
      return before < odd ? 'up' : 'down';
    },
  });
  private markEnd?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => {
      if (this.oddChangeState() === 'off') return;
      // A running timer is not restarted: "up" at 0 s and "down" at 2 s both end at 3 s. `markEnd`
      // must be cleared when it fires, or no later mark would get a timer.
      this.markEnd ??= setTimeout(() => {
        this.markEnd = undefined;
        this.oddChangeState.set('off');
      }, MARK_TIME);
    });
  }
}
