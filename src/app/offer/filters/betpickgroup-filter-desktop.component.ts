import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { TranslationsService } from '../../core/texts/translations.service';
import { BetPickService } from '../catalogue/bet-pick.service';
import { getColumnCount } from '../rows/odds-line.service';
import { GroupNamePipe } from './group-name.pipe';

/** The heading over the rows of one sport on the desktop. */
@Component({
  selector: 'wz-betpickgroup-filter-desktop',
  imports: [GroupNamePipe],
  template: `
    @if (groups().length > 0) {
      <span class="sport">{{ sportName() }}</span>
      @for (group of groups(); track group.id) {
        <span class="odds oddsGroupCount-{{ getColumnCount(group) }} oddsGroupIndex-{{ $index + 1 }}">
          <span class="name">{{ group.name | groupName }}</span>
        </span>
      }
    }
  `,
  styleUrls: ['./betpickgroup-filter-desktop.component.css', '../rows/odds-line.css'],
  host: { class: 'desktop', '[class.spread]': 'desktopGroups() < 3', '[style.--groups]': 'desktopGroups()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetPickGroupFilterDesktopComponent {
  readonly sport = input.required<string>();
  /** How many markets the rows show. */
  readonly desktopGroups = input(3);
  readonly columnOutput = output<number>();

  protected readonly getColumnCount = getColumnCount;

  private readonly betPicks = inject(BetPickService);
  private readonly translations = inject(TranslationsService);

  protected readonly sportName = computed(() => this.translations.getSportByKey(this.sport())?.name ?? '');
  protected readonly groups = computed(() =>
    this.betPicks.getPlacedGroups('MOBILE_PREMATCH_TOP', this.sport()).slice(0, this.desktopGroups()),
  );

  constructor() {
    effect(() => {
      const [first] = this.groups();
      if (first) this.columnOutput.emit(first.columnPosition);
    });
  }
}
