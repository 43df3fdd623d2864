/*
 * Shows the sports of a live list in a filter bar, followed by links to esports and to the extra
 * events. Sports and selection are read from the `LiveList` that the parent passes in, but a
 * choice isn't written back to it. It goes to `LiveFilterService`, from which the list takes its
 * selected sport, so the new selection comes back down through the input. Choices and clicks on
 * the esports link are also told to `UserSteps`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import gameControllerOutline from 'icons/game-controller-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import { ProductListName } from '../../core/analytics/match-list';
import { UserSteps } from '../../core/analytics/user-steps';
import { ProviderService } from '../../core/config/provider.service';
import { ESPORTS_LIVE, RoutePath } from '../../core/navigation/route-path';
import { IconComponent } from '../../core/ui/icon.component';
import { KeroEvents } from '../../offer/extra-events/kero-events';
import { SportFilterComponent } from '../../offer/filters/sport-filter.component';
import { sportIcon } from '../../offer/rows/sport-icons';
import { LiveFilterService } from './live-filter.service';
import type { LiveList } from './live-list';

/** Chooses the sport of every live screen, and leads to the extra events of those that have some, and to esports. */
@Component({
  selector: 'wz-live-sports',
  imports: [IconComponent, RouterLink, SportFilterComponent, TranslatePipe],
  template: `
    <wz-sport-filter
      [sports]="list().sports()"
      [selectedSport]="list().sport()"
      (selectedSportOutput)="selectSport($event)"
    >
      <!-- With the sports, which would else take its place under the finger. -->
      @if (list().state.status() === 'resolved' && providers.isEnableProvider('ODDIN')) {
        <a [routerLink]="esportsPage" (click)="tellOfEsports()">
          <wz-icon [svg]="esportsIcon" />
          <span class="only-heard">{{ 'provider_ODDIN' | translate }}</span>
        </a>
      }
      <!-- Last, because the partner reports them long after the start. -->
      @for (sport of withExtraEvents(); track sport) {
        <a [routerLink]="extraEventsPage">
          @if (sport !== null) {
            <wz-icon [svg]="sportIcon(sport)" />
          }
          <wz-icon [svg]="extraEventsIcon" />
          <span class="only-heard">
            {{ 'kero.menu_item' | translate }}
            @if (sport !== null) {
              {{ 'global_sport.' + sport | translate }}
            }
          </span>
        </a>
      }
    </wz-sport-filter>
  `,
  styles: `
    a {
      position: relative;
      display: grid;
      flex: none;
      place-items: center;
      min-width: var(--vx-touch);
      min-height: var(--vx-touch);
      font-size: 20px;
      color: var(--vx-text-2);
    }
    a:focus-visible {
      outline-offset: -2px;
    }
    /* On the sport that they belong to. */
    wz-icon + wz-icon {
      position: absolute;
      top: 4px;
      right: 2px;
      font-size: 14px;
      color: var(--vx-accent-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveSportsComponent {
  /**
   * The parent creates and owns the list. As a required input it can't be read during
   * construction, so it is read only in the template and in `withExtraEvents`.
   */
  readonly list = input.required<LiveList>();

  protected readonly esportsIcon = gameControllerOutline;
  protected readonly esportsPage = ESPORTS_LIVE;
  protected readonly extraEventsIcon = rocketOutline;
  protected readonly extraEventsPage = RoutePath.KERO_SPORTS;
  private readonly filters = inject(LiveFilterService);
  private readonly kero = inject(KeroEvents);
  protected readonly providers = inject(ProviderService);
  /**
   * A template sees only members of its class, so the imported function needs a field.
   */
  protected readonly sportIcon = sportIcon;
  private readonly steps = inject(UserSteps);

  /** First of all sports together, for which null stands. */
  protected readonly withExtraEvents = computed(() => {
    // With sports S and B and live events only in B, the result is [null, 'B']: the link for all
    // sports, then one for each sport that has events, in the order of the list.
    const sports = this.list().sports();
    // Without sports there is no link at all, not even the one for all sports together.
    if (sports.length === 0 || !this.kero.hasLiveEvents()) return [];
    // Past the check above, null always leads, whatever the counts of the single sports are. The
    // template tracks by these values, which works because the list takes its sports from a `Set`
    // and so has no duplicates.
    return [null, ...sports.filter((sport) => this.kero.getLiveEventsCount(sport) > 0)];
  });

  /**
   * Null chooses all sports, and is told as a step like any other choice.
   */
  protected selectSport(sport: string | null): void {
    this.steps.tell({ kind: 'sport chosen', list: ProductListName.LIVE, sport });
    this.filters.updateSelectedSport(sport);
  }

  protected tellOfEsports(): void {
    // Esports is told as a sport of its own, "E", while the selected sport stays as it is: the
    // click leads to another page and doesn't narrow this list.
    this.steps.tell({ kind: 'sport chosen', list: ProductListName.LIVE, sport: 'E' });
  }
}
