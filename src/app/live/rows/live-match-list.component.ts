import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { growingList } from '../../core/view/growing-list';
import { ViewTypeService } from '../../core/view/view-type.service';
import { BetPickGroupFilterDesktopComponent } from '../../offer/filters/betpickgroup-filter-desktop.component';
import { ListEndComponent } from '../../offer/rows/list-end.component';
import { MarketsInRow } from '../../offer/rows/markets-in-row';
import { inSections, sportHeads } from '../../offer/rows/sport-heads';
import type { LiveMatchHeader } from '../store/live-records';
import { LiveMatchComponent } from './live-match.component';

/** Running matches in rows. A long list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-live-match-list',
  imports: [BetPickGroupFilterDesktopComponent, ListEndComponent, LiveMatchComponent],
  template: `
    @for (section of sections(); track section.id) {
      <div [class.long]="section.rows.length > 2">
        @if (section.others && section.rows[0]; as first) {
          <wz-betpickgroup-filter-desktop
            page="MOBILE_LIVE_TOP"
            [sport]="first.sport"
            [others]="section.others"
          />
        }
        @for (row of section.rows; track row.id) {
          <wz-live-match
            [liveMatch]="row.match"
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
  styleUrl: '../../offer/rows/match-sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveMatchListComponent {
  readonly matches = input.required<LiveMatchHeader[]>();
  /** Of the bet page; a phone shows one. */
  readonly column = input(1);
  readonly category = input.required<MatchListCategory>();
  /** What the list is of: with another value it starts again from its first rows. */
  readonly choice = input<unknown>();

  private readonly markets = inject(MarketsInRow);
  private readonly viewType = inject(ViewTypeService);
  private readonly rows = computed(() =>
    this.matches().map((match) => ({ id: match.matchCode, sport: match.sport ?? '', match })),
  );
  private readonly heads = computed(() => {
    if (this.viewType.isViewTypeMobile()) return new Map<number, string[]>();
    // Where the markets of all sports are equally wide, one heading does for all.
    return sportHeads(this.rows(), this.markets.count() === 1 || this.markets.sharedWidth() !== null);
  });
  protected readonly list = growingList(this.rows, { first: 13, step: 10, choice: this.choice });
  protected readonly sections = computed(() => inSections(this.list.shown(), this.heads()));
}
