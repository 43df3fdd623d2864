import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../analytics/match-list';
import { growingList } from '../../core/view/growing-list';
import { ViewTypeService } from '../../core/view/view-type.service';
import { EsMatch } from '../es-match';
import { BetPickGroupFilterDesktopComponent } from '../filters/betpickgroup-filter-desktop.component';
import { EsMatchTopComponent } from './es-match-top.component';
import { ListEndComponent } from './list-end.component';
import { MarketsInRow } from './markets-in-row';
import { sportHeads } from './sport-heads';

/** Prematch matches in rows. A long list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-match-list',
  imports: [BetPickGroupFilterDesktopComponent, EsMatchTopComponent, ListEndComponent],
  template: `
    @for (match of list.shown(); track match.id) {
      @if (heads().get(match.id); as others) {
        <wz-betpickgroup-filter-desktop [sport]="match.sport" [others]="others" />
      }
      <wz-es-match-top
        [esMatch]="match"
        [column]="column()"
        [category]="category()"
        [matchIndexFromList]="$index"
      />
    }
    @if (list.hasMore()) {
      <wz-list-end (reached)="list.grow()" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    /* The markets of the rows in view stay above them. */
    wz-betpickgroup-filter-desktop {
      position: sticky;
      top: 0;
      z-index: 1;
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchListComponent {
  readonly matches = input.required<EsMatch[]>();
  readonly column = input(1);
  readonly category = input.required<MatchListCategory>();
  /** What the list is of: with another value it starts again from its first rows. */
  readonly choice = input<unknown>();
  /** Whether the matches can be of several sports. On the desktop, their markets stand above them. */
  readonly isMixed = input(false);

  private readonly markets = inject(MarketsInRow);
  private readonly viewType = inject(ViewTypeService);
  protected readonly heads = computed(() => {
    if (!this.isMixed() || this.viewType.isViewTypeMobile()) return new Map<number, string[]>();
    // Where the rows show only who wins, one heading does for all.
    return sportHeads(this.matches(), this.markets.count() === 1);
  });
  protected readonly list = growingList(this.matches, { choice: this.choice });

  /** Back to the first rows, for a list that has become another one. */
  resetLoadStep(): void {
    this.list.reset();
  }
}
