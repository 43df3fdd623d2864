import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { inPortions } from '../../core/view/in-portions';
import { PlacedGroup } from '../../offer/catalogue/bet-pages';
import { EsMatch } from '../../offer/es-match';
import { FavoriteService } from '../../offer/favorites/favorite.service';
import { ListEndComponent } from '../../offer/rows/list-end.component';
import { MatchSpecialGroupComponent } from './match-special-group.component';

const FIRST_STEP = 10;
const STEP = 20;
/** Markets that a slow phone draws without a stutter. */
const PORTION = 2;

/** The markets of one match, the user's favourites first. The list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-match-special-container',
  imports: [ListEndComponent, MatchSpecialGroupComponent],
  template: `
    @for (group of shown(); track group.id) {
      <wz-match-special-group [match]="match()" [betPickGroup]="group" />
    }
    @if (hasMore()) {
      <wz-list-end (reached)="loadData()" />
    }
  `,
  styleUrl: './match-special-container.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSpecialContainerComponent {
  readonly match = input.required<EsMatch>();
  readonly betPickGroups = input.required<PlacedGroup[]>();

  private readonly favorites = inject(FavoriteService);

  private readonly ordered = computed(() => {
    const isFav = ({ id }: PlacedGroup) => this.favorites.isPMGroupFav(this.match().sport, String(id));
    const groups = this.betPickGroups();
    return [...groups.filter(isFav), ...groups.filter((group) => !isFav(group))];
  });
  private readonly loadStep = signal(FIRST_STEP);
  private readonly wanted = computed(() => this.ordered().slice(0, this.loadStep()));
  protected readonly shown = inPortions(this.wanted, PORTION);
  protected readonly hasMore = computed(() => this.wanted().length < this.ordered().length);

  /** Back to the first markets, for a list that has become another one. */
  resetLoadStep(): void {
    this.loadStep.set(FIRST_STEP);
  }

  protected loadData(): void {
    const isDrawn = this.shown().length === this.wanted().length;
    if (isDrawn) this.loadStep.update((step) => step + STEP);
  }
}
