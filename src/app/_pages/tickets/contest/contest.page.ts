/*
 * Brings together three independent loads: the contests, their past winners and the current
 * ranking. The list decides which sections there are, and within each section winners and ranking
 * have a load state of their own, so one can appear while the other is still loading or has
 * failed. Both maps cover all contests, and each section picks out its part by code.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { keptResource } from '../../../core/http/kept-resource';
import { Load, LoadStateComponent } from '../../../core/ui/load-state.component';
import { BasePage } from '../../../frame/base-page.component';
import { ContestRankListComponent } from './contest-rank-list.component';
import { ContestComponent } from './contest.component';
import { ContestService } from './contest.service';

/** How many places of the running rounds are asked for. */
const PLACES = 10;

/** All prize contests: their winners, and how they stand. */
@Component({
  selector: 'wz-contest-page',
  imports: [BasePage, ContestComponent, ContestRankListComponent, LoadStateComponent],
  template: `
    <wz-base-page showBack bottomBar hideSlipButton>
      <wz-load-state
        emptyHeading="contest.none"
        emptyText="contest.none_text"
        [reply]="loads.list"
        [isEmpty]="contestList.hasValue() && contestList.value().length === 0"
      >
        <div class="contests">
          @for (contest of contestList.hasValue() ? contestList.value() : []; track contest.code) {
            <section>
              <wz-load-state [reply]="loads.winners">
                @if (contestWinnersMap.hasValue()) {
                  <wz-contest [contest]="contest" [contestWinnersMap]="contestWinnersMap.value()" />
                }
              </wz-load-state>
              <wz-load-state [reply]="loads.ranks">
                @if (currentRankListMap.hasValue()) {
                  <wz-contest-rank-list
                    [contest]="contest"
                    [currentRankListMap]="currentRankListMap.value()"
                  />
                }
              </wz-load-state>
            </section>
          }
        </div>
      </wz-load-state>
    </wz-base-page>
  `,
  styles: `
    /* Side by side where there is room for two. */
    .contests {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 440px), 1fr));
      gap: var(--vx-space-2);
    }

    section {
      display: grid;
      gap: var(--vx-space-2);
      align-content: start;
      min-width: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestPage {
  private readonly service = inject(ContestService);
  private readonly translate = inject(TranslateService);

  /** Its pictures are in the language that it was asked for in. */
  protected readonly contestList = keptResource({
    // The language is not handed to the request, but its change makes the list load again. The
    // fallback keeps the params from being undefined, which for an Angular resource means not to
    // load at all.
    params: () => this.translate.getCurrentLang() ?? 'en',
    stream: () => this.service.getContestList(),
  });
  protected readonly contestWinnersMap = keptResource({
    // A constant, as nothing on the page changes what is asked for; the winners are not loaded
    // again with the language.
    params: () => 'all',
    stream: () => this.service.getContestWinnersMap(),
  });
  protected readonly currentRankListMap = keptResource({
    // Reaches the request as `count`, so 10 places are asked for.
    params: () => PLACES,
    stream: (count) => this.service.getCurrentRankListMap(count),
  });

  /**
   * Each entry keeps the status and error of its own load, and only the reload is shared. The
   * template therefore binds these and not the resources themselves.
   */
  protected readonly loads = {
    list: this.withTheOthers(this.contestList),
    winners: this.withTheOthers(this.contestWinnersMap),
    ranks: this.withTheOthers(this.currentRankListMap),
  };

  /** A dead line stops all three, so another try is one for each that has failed. */
  private withTheOthers({ status, error }: Load): Load {
    // The `map` runs before `some` on purpose: `some` stops at the first true, so reloading inside
    // it could leave the others untried. If winners and ranking have failed and the list has not,
    // two reloads start and the list stays as it is. The result is true if at least one of them
    // did start.
    const reload = (): boolean =>
      [this.contestList, this.contestWinnersMap, this.currentRankListMap]
        .filter((reply) => reply.error())
        .map((reply) => reply.reload())
        .some(Boolean);
    // Status and error are passed on as signals and not read here, so they stay live.
    return { status, error, reload };
  }
}
