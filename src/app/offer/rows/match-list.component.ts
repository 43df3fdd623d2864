import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { growingList } from '../../core/view/growing-list';
import { ViewTypeService } from '../../core/view/view-type.service';
import { EsMatch } from '../es-match';
import { BetPickGroupFilterDesktopComponent } from '../filters/betpickgroup-filter-desktop.component';
import { EsMatchTopComponent } from './es-match-top.component';
import { ListEndComponent } from './list-end.component';
import { withLeaving } from './leaving-sections';
import { MarketsInRow } from './markets-in-row';
import { inSections, sportHeads } from './sport-heads';
import { withoutStarted } from './started-matches';

/** Pixels. */
const HEAD_HEIGHT = 33;
const ROW_HEIGHT = 69;

/** Of more rows than this, those that another choice leaves out can't all go at once. */
const MOST_KEPT = 40;

/** Prematch matches in rows. A long list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-match-list',
  imports: [BetPickGroupFilterDesktopComponent, EsMatchTopComponent, ListEndComponent],
  template: `
    @for (section of sections(); track section.key) {
      <div
        [class.leaving]="section.isLeaving"
        [class.headed]="section.others"
        [class.long]="section.rows.length > 2"
        [style.contain-intrinsic-height]="getLikelyHeight(section.rows.length)"
      >
        @if (section.others && section.rows[0]; as first) {
          <wz-betpickgroup-filter-desktop [sport]="first.sport" [others]="section.others" />
        }
        @for (match of section.rows; track match.id) {
          <wz-es-match-top
            [esMatch]="match"
            [column]="column()"
            [category]="category()"
            [matchIndexFromList]="section.start + $index"
          />
        }
      </div>
    }
    @if (list.hasMore()) {
      <wz-list-end (reached)="list.grow()" />
    }
  `,
  styleUrl: './match-sections.css',
  styles: `
    /* Drawn only near the view. */
    .headed {
      content-visibility: auto;
    }
    .leaving {
      height: 0;
      overflow: hidden;
      content-visibility: hidden;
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
  private readonly offered = withoutStarted(this.matches);
  private readonly heads = computed(() => {
    if (!this.isMixed() || this.viewType.isViewTypeMobile()) return new Map<number, string[]>();
    // Where the rows show only who wins, one heading does for all.
    return sportHeads(this.offered(), this.markets.count() === 1);
  });
  protected readonly list = growingList(this.offered, { choice: this.choice, mostKept: MOST_KEPT });
  /** Whether rows are still joining the page. */
  readonly isJoining = this.list.isJoining;
  protected readonly sections = withLeaving(
    computed(() => inSections(this.list.shown(), this.heads())),
    this.list.making,
  );

  /** Of a section that hasn't been drawn yet. */
  protected getLikelyHeight(rows: number): string {
    return `auto ${HEAD_HEIGHT + rows * ROW_HEIGHT}px`;
  }

  /** Back to the first rows, for a list that has become another one. */
  resetLoadStep(): void {
    this.list.reset();
  }
}
