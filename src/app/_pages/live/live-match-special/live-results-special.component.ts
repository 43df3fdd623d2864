/*
 * Turns the header, the result and the sport into what the score table is drawn from: an icon, the
 * columns and the two teams. These are computed from the inputs, so a new result is enough to
 * bring the table up to date.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../core/ui/icon.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import type { LiveMatchHeader, LiveResult } from '../../../live/store/live-records';
import { sportIcon } from '../../../offer/rows/sport-icons';
import { scoreBoard, showsServe } from './score-board';

/** The score of a running match in full. It shows nothing until there is one. */
@Component({
  selector: 'wz-live-results-special',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './live-results-special.component.html',
  styleUrl: './live-results-special.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveResultsSpecialComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  /**
   * Has to be bound, but may be undefined while there is no score.
   */
  readonly liveResults = input.required<LiveResult | undefined>();
  readonly sport = input.required<string | undefined>();

  protected readonly viewType = inject(ViewTypeService);
  protected readonly icon = computed(() => sportIcon(this.sport() ?? ''));
  /**
   * Never empty: a sport keeps its columns even without a result, so their number doesn't say
   * whether there is a score.
   */
  protected readonly columns = computed(() => scoreBoard(this.sport(), this.liveResults()));
  protected readonly teams = computed(() => {
    const { home, away } = this.liveMatch();
    // Any value but HOME and AWAY, or none, marks neither team.
    const serving = showsServe(this.sport()) ? this.liveResults()?.servingPlayer : undefined;
    return [
      { side: 'home', name: home, isServing: serving === 'HOME' },
      { side: 'away', name: away, isServing: serving === 'AWAY' },
    ] as const;
  });
}
