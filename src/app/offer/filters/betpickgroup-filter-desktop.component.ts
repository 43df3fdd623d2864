import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslationsService } from '../../core/texts/translations.service';
import { PlacedGroup } from '../catalogue/bet-pages';
import { BetPickService } from '../catalogue/bet-pick.service';
import { MarketsInRow } from '../rows/markets-in-row';
import { getColumnCount } from '../rows/odds-line.service';
import { GroupNamePipe } from './group-name.pipe';

/** The heading over the rows of one sport on the desktop, or over those of several whose markets share it. */
@Component({
  selector: 'wz-betpickgroup-filter-desktop',
  imports: [GroupNamePipe, TranslatePipe],
  template: `
    @if (groups().length > 0) {
      <span class="sport">{{ others().length > 0 ? ('global.sports_all' | translate) : sportName() }}</span>
      @for (group of groups(); track group.id) {
        <span class="odds oddsGroupCount-{{ getColumnCount(group) }} oddsGroupIndex-{{ $index + 1 }}">
          <span class="name">
            {{ group.name | groupName }}
            @for (name of otherNames()[$index]; track name) {
              / {{ name | groupName }}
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
  /** The other sports among the rows. */
  readonly others = input<string[]>([]);
  readonly columnOutput = output<number>();

  protected readonly getColumnCount = getColumnCount;

  private readonly betPicks = inject(BetPickService);
  protected readonly markets = inject(MarketsInRow);
  private readonly translations = inject(TranslationsService);

  protected readonly sportName = computed(() => this.translations.getSportByKey(this.sport())?.name ?? '');
  protected readonly groups = computed(() => this.groupsOf(this.sport()));
  /** By place: what the markets of the other sports are called, where that differs. */
  protected readonly otherNames = computed(() => {
    const others = this.others().map((sport) => this.groupsOf(sport));
    return this.groups().map(({ name }, place) => {
      const names = new Set(others.flatMap((groups) => groups[place]?.name ?? []));
      names.delete(name);
      return [...names];
    });
  });

  constructor() {
    effect(() => {
      const [first] = this.groups();
      if (first) this.columnOutput.emit(first.columnPosition);
    });
  }

  private groupsOf(sport: string): PlacedGroup[] {
    return this.betPicks.getPlacedGroups('MOBILE_PREMATCH_TOP', sport).slice(0, this.markets.count());
  }
}
