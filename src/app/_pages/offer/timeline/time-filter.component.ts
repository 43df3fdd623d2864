/*
 * Shows a button for each of the next days and a slider with two knobs for the hours, and keeps no
 * choice of its own. The chosen day and hours come in as inputs, and a click or a moved knob only
 * goes out as an output. The pressed button and the hours beside the slider therefore change once
 * the owner has passed the new value back in.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import { TranslatePipe } from '@ngx-translate/core';
import { today } from '../../../offer/categories/today';
import { HourRange, LAST_HOUR, nextDays } from './hour-range';

/**
 * NAMES has text keys for the first two of these days, so the third shows its date.
 */
const DAYS = 3;
/** How the days next to each other are called, whatever their date. */
const NAMES = ['global.today', 'global.tomorrow'];

/** Chooses one of the next days, and hours of it. */
@Component({
  selector: 'wz-time-filter',
  imports: [DatePipe, IonRange, TranslatePipe],
  template: `
    @for (day of dateFilter(); track $index) {
      @let name = names[$index];
      <button
        type="button"
        [attr.aria-pressed]="day.getTime() === selectedDay().getTime()"
        (click)="selectedDayOutput.emit(day)"
      >
        {{ name ? (name | translate) : (day | date: 'dd.MM.') }}
      </button>
    }
    <ion-range
      dualKnobs
      pin
      snaps
      [ticks]="false"
      [max]="lastHour"
      [debounce]="200"
      [value]="time()"
      [attr.aria-label]="'time_filter.hours' | translate"
      (ionInput)="setTime($event)"
    >
      <span slot="start">{{ time().lower }}:00</span>
      <span slot="end">{{ time().upper }}:59</span>
    </ion-range>
  `,
  styleUrls: ['../../../offer/filters/choice-strip.css', './time-filter.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeFilterComponent {
  readonly selectedDay = input.required<Date>();
  readonly time = input.required<HourRange>();
  readonly selectedDayOutput = output<Date>();
  readonly selectedTimeOutput = output<HourRange>();

  protected readonly lastHour = LAST_HOUR;
  protected readonly names = NAMES;
  private readonly today = today();
  /**
   * The days are local midnights and the template compares them by getTime(), so the selected day
   * has to be a midnight too, or no button is pressed. On 30 January the list is 30 January, 31
   * January and 1 February, as the Date constructor carries the days over.
   */
  protected readonly dateFilter = computed(() => nextDays(this.today(), DAYS));

  /**
   * With dualKnobs the range gives an object with lower and upper as its value, on which the cast
   * relies.
   */
  protected setTime(event: Event): void {
    this.selectedTimeOutput.emit((event as CustomEvent<{ value: HourRange }>).detail.value);
  }
}
