import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { SportFilterComponent } from '../../offer/filters/sport-filter.component';
import { LiveFilterService } from './live-filter.service';
import type { LiveList } from './live-list';

/** Chooses the sport of every live screen. */
@Component({
  selector: 'wz-live-sports',
  imports: [SportFilterComponent],
  template: `
    <wz-sport-filter
      [sports]="list().sports()"
      [selectedSport]="list().sport()"
      (selectedSportOutput)="filters.updateSelectedSport($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveSportsComponent {
  readonly list = input.required<LiveList>();

  protected readonly filters = inject(LiveFilterService);
}
