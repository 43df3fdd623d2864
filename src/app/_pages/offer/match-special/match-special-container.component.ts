/*
 * Puts the markets of a match in order and shows them piece by piece. The inputs feed a computed
 * order, the growing list cuts its visible part from that, and the marker at the end asks for more
 * when it is reached.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { growingList } from '../../../core/view/growing-list';
import { PlacedGroup } from '../../../offer/catalogue/bet-pages';
import { EsMatch } from '../../../offer/es-match';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { ListEndComponent } from '../../../offer/rows/list-end.component';
import { MatchSpecialGroupComponent } from './match-special-group.component';

/**
 * How many markets are shown before the list grows for the first time.
 */
const FIRST_STEP = 10;

/** The markets of one match, the user's favourites first. The list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-match-special-container',
  imports: [ListEndComponent, MatchSpecialGroupComponent],
  template: `
    @for (group of list.shown(); track group.id) {
      <wz-match-special-group [match]="match()" [betPickGroup]="group" />
    }
    @if (list.hasMore()) {
      <wz-list-end (reached)="list.grow()" />
    }
  `,
  styleUrl: '../../../offer/markets/market-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSpecialContainerComponent {
  readonly match = input.required<EsMatch>();
  readonly betPickGroups = input.required<PlacedGroup[]>();

  private readonly favorites = inject(FavoriteService);

  /**
   * Filtering twice keeps the given order within both halves and leaves the input array untouched:
   * of 1, 2, 3, 4 with 3 as favourite comes 3, 1, 2, 4.
   */
  private readonly ordered = computed(() => {
    const isFav = ({ id }: PlacedGroup) => this.favorites.isPMGroupFav(this.match().sport, String(id));
    const groups = this.betPickGroups();
    return [...groups.filter(isFav), ...groups.filter((group) => !isFav(group))];
  });
  protected readonly list = growingList(this.ordered, { first: FIRST_STEP });

  /** Back to the first markets, for a list that has become another one. */
  resetLoadStep(): void {
    // The parent calls this when the user picks another bet line.
    this.list.reset();
  }
}
