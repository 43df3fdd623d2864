/*
 * Renders the market names over the odds columns and tells the parent which column comes first.
 * The placed groups of a sport, cut to the number of markets that fit in a row, are turned into
 * columns of cells and names. The columns of the main sport set the layout, and the other sports
 * only add names to them. All of this is derived from the inputs through `computed`, and an effect
 * sends the column position of the first group upwards.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslationsService } from '../../core/texts/translations.service';
import type { BetPageKey } from '../catalogue/bet-catalogue';
import { PlacedGroup } from '../catalogue/bet-pages';
import { BetPickService } from '../catalogue/bet-pick.service';
import { marketColumns } from '../rows/market-columns';
import { MarketsInRow } from '../rows/markets-in-row';
import { getColumnCount } from '../rows/odds-line.service';
import { GroupNamePipe } from './group-name.pipe';

/** The heading over the rows of one sport on the desktop, or over those of several whose markets share it. */
@Component({
  selector: 'wz-betpickgroup-filter-desktop',
  imports: [GroupNamePipe, TranslatePipe],
  template: `
    @if (betPicks.isComplete) {
      <span class="sport">{{ others().length > 0 ? ('global.sports_all' | translate) : sportName() }}</span>
      @for (column of columns(); track $index) {
        <span class="odds oddsGroupCount-{{ column.cells }} oddsGroupIndex-{{ $index + 1 }}">
          <span class="name">
            @for (name of column.names; track name) {
              {{ $first ? '' : '/' }} {{ name | groupName }}
            }
          </span>
        </span>
      }
    }
  `,
  styleUrls: ['./betpickgroup-filter-desktop.component.css', '../rows/odds-line.css'],
  host: { class: 'desktop', '[style.--market-width]': 'markets.sharedWidth()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetPickGroupFilterDesktopComponent {
  readonly sport = input.required<string>();
  readonly page = input<BetPageKey>('MOBILE_PREMATCH_TOP');
  /** The other sports among the rows. */
  readonly others = input<string[]>([]);
  readonly columnOutput = output<number>();

  protected readonly betPicks = inject(BetPickService);
  protected readonly markets = inject(MarketsInRow);
  private readonly translations = inject(TranslationsService);

  protected readonly sportName = computed(() => this.translations.getSportName(this.sport()));
  private readonly groups = computed(() => this.groupsOf(this.sport()));
  /** With what the markets of the other sports are called, where that differs. */
  protected readonly columns = computed(() => {
    // Columns are matched by place, and the set drops equal names. If this sport has A and B and
    // another has A, C and D, the heading reads A and B/C: D has no column here and is left out.
    const others = this.others().map((sport) => this.columnsOf(sport));
    return this.columnsOf(this.sport()).map(({ cells, names }, place) => ({
      cells,
      names: new Set([...names, ...others.flatMap((columns) => columns[place]?.names ?? [])]),
    }));
  });

  constructor() {
    // Runs again whenever the groups are derived anew, so the same position may be sent twice.
    // With no groups nothing is sent and the parent keeps the column it had.
    effect(() => {
      const [first] = this.groups();
      if (first) this.columnOutput.emit(first.columnPosition);
    });
  }

  /** Live rows show the markets of one column below each other; those before a match stand side by side. */
  private columnsOf(sport: string): { cells: number; names: string[] }[] {
    // On the live page all groups go to `marketColumns` together, so one column may carry several
    // names. On other pages each group makes a column of its own with exactly one name.
    const groups = this.groupsOf(sport);
    const columns =
      this.page() === 'MOBILE_LIVE_TOP'
        ? marketColumns(groups, groups, groups.length)
        : groups.map((group) => ({ cells: getColumnCount(group), groups: [group] }));
    return columns.map(({ cells, groups: shown }) => ({ cells, names: shown.map(({ name }) => name) }));
  }

  private groupsOf(sport: string): PlacedGroup[] {
    // Both the emitted column and the headings come through this cut, so they agree on which
    // groups are shown. A sport with fewer groups than fit simply yields them all.
    return this.betPicks.getPlacedGroups(this.page(), sport).slice(0, this.markets.count());
  }
}
