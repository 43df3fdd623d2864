/*
 * Draws the team names, a mark for who serves and the score columns, which scoreColumns chooses by
 * the sport of the header. The header has to be there, but the result may be undefined: the
 * columns then stand with empty figures.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LiveMatchHeader, LiveResult } from '../store/live-records';
import { scoreColumns } from './score-columns';

/** Who plays, and how it stands. */
@Component({
  selector: 'wz-live-results-top',
  imports: [TranslatePipe],
  template: `
    <span class="names">
      <span class="team">{{ liveMatch().home }}</span>
      <br />
      <span class="team">{{ liveMatch().away }}</span>
    </span>
    @if (servingPlayer(); as serving) {
      <span
        class="live-serve"
        [class.away]="serving === 'AWAY'"
        role="img"
        [attr.aria-label]="'live.serving' | translate"
      ></span>
    }
    @for (column of columns(); track $index) {
      <span class="score" [class.current]="column.isCurrent">{{ column.home }}<br />{{ column.away }}</span>
    }
  `,
  styleUrl: './live-results-top.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveResultsTopComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  readonly result = input.required<LiveResult | undefined>();

  protected readonly columns = computed(() => scoreColumns(this.liveMatch().sport, this.result()));
  /**
   * Only sports played in sets get three columns, so the length tells whether a serve is shown;
   * for the others a serving player in the result is ignored. Adding or dropping a column in
   * scoreColumns changes this too.
   */
  protected readonly servingPlayer = computed(() =>
    this.columns().length === 3 ? this.result()?.servingPlayer : undefined,
  );
}
