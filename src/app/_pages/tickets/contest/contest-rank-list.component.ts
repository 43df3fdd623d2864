/*
 * Lists the ranked tickets of one contest under a heading with the number and times of the round.
 * Both come from the same map, looked up by the code of the contest. Ranks 1 to 3 are marked as
 * leading, and rows are tracked by ticket code.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Contest, ContestRankListMap } from './contest';
import { ContestRowComponent } from './contest-row.component';
import { rankedOf } from './ranking';

/** How the running round of a contest stands. */
@Component({
  selector: 'wz-contest-rank-list',
  imports: [ContestRowComponent, DatePipe, TranslatePipe],
  template: `
    @if (round(); as round) {
      <h2>
        {{
          'contest.promo_title_info'
            | translate
              : {
                  round: round.contestRound,
                  fromDate: round.roundStartTime | date: 'dd.MM. HH:mm',
                  toDate: round.roundEndTime | date: 'dd.MM. HH:mm',
                }
        }}
      </h2>
    }
    @for (ranked of rankListContestTicket(); track ranked.ticketCode) {
      <wz-contest-row [item]="ranked" [inTitleCase]="true">
        <span class="rank" [class.leads]="ranked.rank <= 3">{{ ranked.rank }}</span>
      </wz-contest-row>
    }
  `,
  styleUrl: './contest-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestRankListComponent {
  readonly contest = input.required<Contest>();
  readonly currentRankListMap = input.required<ContestRankListMap>();

  /**
   * A contest without an entry in the map, or an entry without a round, gives no heading; the list
   * below does not depend on it.
   */
  protected readonly round = computed(() => this.currentRankListMap()[this.contest().code]?.contestRound);
  /**
   * Computed from both inputs, so a new map or another contest ranks the rows again.
   */
  protected readonly rankListContestTicket = computed(() =>
    rankedOf(this.contest(), this.currentRankListMap()),
  );
}
