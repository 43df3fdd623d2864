import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import chevronBack from 'icons/chevron-back-outline.svg';
import chevronForward from 'icons/chevron-forward-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { HistoryList } from './history-list';
import { HistoryPeriodsComponent } from './history-periods.component';
import { monthName } from './months';

/**
 * The filter of a list of the player's own: tabs, and the way through its pages. On a phone the periods stand between
 * them; on the desktop the page puts them beside its heading.
 */
@Component({
  selector: 'wz-history-filter',
  imports: [HistoryPeriodsComponent, IconComponent, TranslatePipe],
  templateUrl: './history-filter.component.html',
  styleUrl: './history-filter.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoryFilterComponent {
  readonly list = input.required<HistoryList>();
  readonly hasMonths = input.required<boolean>();
  /** Whether the arrows stay where there is only one page. */
  readonly keepsPages = input(false);

  private readonly translate = inject(TranslateService);
  protected readonly viewType = inject(ViewTypeService);
  protected readonly icons = { chevronBack, chevronForward };
  protected readonly question = computed(() => this.list().question());
  protected readonly ends = computed(() => this.list().ends());
  protected readonly month = computed(() => {
    const { month } = this.question();
    return month && monthName(month, this.translate.getCurrentLang() ?? 'en');
  });
  protected readonly hasPages = computed(
    () => this.keepsPages() || !!this.month() || !!this.ends().hasNext || !!this.ends().hasPrevious,
  );
}
