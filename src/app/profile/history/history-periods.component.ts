/*
 * Shows a button for each period of a list and, where months are on offer, one that opens a dialog
 * to pick a month. The list that is handed in owns the choice: what is pressed is read from its
 * `question`, and a click goes to its `choose`, so nothing is stored here. Choosing a period
 * clears the month. Choosing a month leaves the period in the question, but its button is no
 * longer shown as pressed.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import calendarOutline from 'icons/calendar-number-outline.svg';
import { AppConfig } from '../../core/config/app-config';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PlatformTime } from '../../core/platform-time';
import { IconComponent } from '../../core/ui/icon.component';
import { HistoryList } from './history-list';
import { latestMonths } from './months';

/** Chooses the time that a list of the player's own covers. */
@Component({
  selector: 'wz-history-periods',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (period of list().periods; track period.value) {
      <button
        type="button"
        [attr.aria-pressed]="!question().month && period.value === question().period"
        (click)="list().choose({ period: period.value, month: null })"
      >
        {{ period.label | translate }}
      </button>
    }
    @if (numberOfMonths() > 0) {
      <button
        type="button"
        [attr.aria-label]="'history.month' | translate"
        [attr.aria-pressed]="!!question().month"
        (click)="openMonthFilterModal()"
      >
        <wz-icon [svg]="icon" />
      </button>
    }
  `,
  styleUrl: './history-periods.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoryPeriodsComponent {
  readonly list = input.required<HistoryList>();
  /** Whether the platform can tell months apart. */
  readonly hasMonths = input.required<boolean>();

  private readonly overlays = inject(Overlays);
  private readonly time = inject(PlatformTime);
  protected readonly icon = calendarOutline;
  protected readonly question = computed(() => this.list().question());
  /**
   * At 0 the button for months is hidden. A setting of "6" gives 6; one that is missing, empty or
   * no number gives 0.
   */
  protected readonly numberOfMonths = computed(() =>
    this.hasMonths() ? Number(AppConfig.icParams.numberOfMonthsInFilter) || 0 : 0,
  );

  protected readonly openMonthFilterModal = oneAtATime(async () => {
    // The months are worked out at each opening, so a page left open into a new month doesn't
    // offer an old list.
    const modal = await this.overlays.modal(
      () => import('./month-filter-modal.component').then((m) => m.MonthFilterModalComponent),
      {
        name: 'history.month',
        componentProps: {
          months: latestMonths(this.time.date(), this.numberOfMonths()),
          selectedMonth: this.question().month,
        },
      },
    );
    const { data: month } = await modal.onDidDismiss<number>();
    // A dialog closed without a choice brings no data, and the filter stays as it was. A month of
    // 0 would be dropped too, so 0 can't stand for one.
    if (month) this.list().choose({ month });
  });
}
