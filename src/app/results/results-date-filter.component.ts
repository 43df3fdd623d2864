/*
 * Draws one button for what runs now and one for each day it is given, and hands the choice on as
 * the text of a day. It changes nothing itself: the parent passes in the days and whether live is
 * on, the selected day is read from ResultsService, and a click leaves only through an output. A
 * button therefore looks pressed only once the choice has come back from there.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { dayText } from './result-days';
import { ResultsService } from './results.service';

/** Chooses between what runs now and the results of a day. */
@Component({
  selector: 'wz-results-date-filter',
  imports: [DatePipe, TranslatePipe],
  template: `
    <button type="button" [attr.aria-pressed]="showLive()" (click)="setLive()">
      {{ 'router.home.live' | translate }}
    </button>
    @for (day of days(); track day.text) {
      <button
        type="button"
        [attr.aria-pressed]="!showLive() && day.text === selectedDay()"
        (click)="updateDay(day.date)"
      >
        @switch ($index) {
          @case (0) {
            {{ 'global.today' | translate }}
          }
          @case (1) {
            {{ 'global.yesterday' | translate }}
          }
          @default {
            {{ day.date | date: 'dd.MM.' }}
          }
        }
      </button>
    }
  `,
  styleUrl: '../live/filters/live-filter.component.css',
  styles: `
    /* With large type, the days take a second line. */
    :host {
      flex-wrap: wrap;
    }
    button {
      flex: auto;
      padding-inline: var(--vx-space-1);
      min-width: max-content;
      font-size: 0.8125rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultsDateFilterComponent {
  /**
   * While this is true no day is pressed, although the service keeps a selected day then too.
   */
  readonly showLive = input.required<boolean>();
  /** Today first. */
  readonly dateFilter = input.required<Date[]>();
  /** Both tell the text of a day. */
  readonly selectedLiveOutput = output<string>();
  readonly selectedDateOutput = output<string>();

  /**
   * Null until a visit begins, and null equals no day's text, so no day is pressed then.
   */
  protected readonly selectedDay = toSignal(inject(ResultsService).getSelectedDayAsObservable());
  protected readonly days = computed(() => this.dateFilter().map((date) => ({ date, text: dayText(date) })));

  /**
   * Live is always asked for with today's text, the first of the days; with an empty list the
   * click does nothing.
   */
  protected setLive(): void {
    const [today] = this.days();
    if (today) this.selectedLiveOutput.emit(today.text);
  }

  protected updateDay(date: Date): void {
    this.selectedDateOutput.emit(dayText(date));
  }
}
