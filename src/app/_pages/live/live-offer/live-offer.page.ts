import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatchListCategory } from '../../../analytics/match-list';
import { BasePage } from '../../../frame/base-page.component';
import { LiveMatchComponent } from '../../../live/rows/live-match.component';
import { runningMatches } from '../../../live/store/running-matches';

/** Every running match in one list that moves by itself. */
@Component({
  selector: 'wz-live-offer',
  imports: [BasePage, LiveMatchComponent],
  template: `
    <wz-base-page showBack searchOnPage bottomBar>
      @for (match of matches(); track match.matchCode) {
        <wz-live-match [liveMatch]="match" [category]="category" [matchIndexFromList]="$index" />
      }
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveOfferPage {
  protected readonly category = MatchListCategory.LIVE_OFFER;
  protected readonly matches = runningMatches();
}
