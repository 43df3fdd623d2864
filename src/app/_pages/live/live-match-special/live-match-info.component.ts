import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import { IconComponent } from '../../../core/ui/icon.component';
import { LivePhaseComponent } from '../../../live/rows/live-phase.component';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import { favoriteDay } from '../../../offer/favorites/favorite-day';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { BetLinesComponent } from '../../../offer/markets/bet-lines.component';
import { sportIcon } from '../../../offer/rows/sport-icons';
import { LiveMarkets } from './live-markets';

/** Says which match it is and how far it has come, and narrows its markets to one bet line. */
@Component({
  selector: 'wz-live-match-info',
  imports: [BetLinesComponent, IconComponent, LivePhaseComponent, TranslatePipe],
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
      <button
        type="button"
        class="action"
        [attr.aria-label]="'match.favorite' | translate"
        [attr.aria-pressed]="isFavorite()"
        (click)="updateFav()"
      >
        <wz-icon [svg]="isFavorite() ? icons.star : icons.starOutline" />
      </button>
    </div>
    <wz-bet-lines
      [lines]="markets().lines()"
      [selectedLine]="markets().selectedLine()"
      (updateLine)="markets().selectedLine.set($event); lineChosen.emit()"
    />
  `,
  styleUrls: [
    '../../../offer/markets/match-head.css',
    '../../../offer/rows/row-action.css',
    './live-match-info.component.css',
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveMatchInfoComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  readonly markets = input.required<LiveMarkets>();
  readonly lineChosen = output();

  protected readonly icons = { star, starOutline };
  protected readonly sportIcon = sportIcon;

  private readonly favorites = inject(FavoriteService);
  private readonly day = computed(() => favoriteDay(this.liveMatch().kickOffTime ?? 0));
  protected readonly isFavorite = computed(() =>
    this.favorites.getLMFavoriteSet().has(String(this.liveMatch().id)),
  );

  protected updateFav(): void {
    const { id, kickOffTime = 0 } = this.liveMatch();
    this.favorites.addOrRemoveLiveMatchFavorite(this.day(), String(id));
    this.favorites.changeLiveFav(String(id), kickOffTime);
  }
}
