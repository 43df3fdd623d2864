/*
 * Joins the head of a live match with the choice of its bet line. The chosen line isn't kept here:
 * the template reads it from the LiveMarkets object it is given and writes it back there, so
 * whatever else holds that object gets its groups narrowed too.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '../../../core/ui/icon.component';
import { liveFavorite } from '../../../live/rows/live-favorite';
import { LivePhaseComponent } from '../../../live/rows/live-phase.component';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import { BetLinesComponent } from '../../../offer/markets/bet-lines.component';
import { FavoriteStarComponent } from '../../../offer/rows/favorite-star.component';
import { sportIcon } from '../../../offer/rows/sport-icons';
import { LiveMarkets } from './live-markets';

/** Says which match it is and how far it has come, and narrows its markets to one bet line. */
@Component({
  selector: 'wz-live-match-info',
  imports: [BetLinesComponent, FavoriteStarComponent, IconComponent, LivePhaseComponent],
  template: `
    @let match = liveMatch();
    <div class="match">
      <div class="names">
        <p>
          <wz-icon [svg]="sportIcon(match.sport ?? '')" />
          <span>{{ match.leagueName }}</span>
          <wz-live-phase
            [matchCode]="match.matchCode"
            [sport]="match.sport"
            [kickOffTime]="match.kickOffTime"
          />
        </p>
        <h1>{{ match.home }} – {{ match.away }}</h1>
      </div>
      <wz-favorite-star [isFavorite]="favorite.isOn()" (favOutput)="favorite.toggle()" />
    </div>
    <wz-bet-lines
      [lines]="markets().lines()"
      [selectedLine]="markets().selectedLine()"
      (updateLine)="markets().selectedLine.set($event); lineChosen.emit()"
    />
  `,
  styleUrls: ['../../../offer/markets/match-head.css', './live-match-info.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveMatchInfoComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  readonly markets = input.required<LiveMarkets>();
  /**
   * Emits after selectedLine is set, so a listener already finds the new groups in the markets. It
   * carries no value.
   */
  readonly lineChosen = output();

  protected readonly sportIcon = sportIcon;
  /**
   * Takes the signal itself, not its value: a required input has none yet while the fields are set
   * up, and reading it there throws.
   */
  protected readonly favorite = liveFavorite(this.liveMatch);
}
