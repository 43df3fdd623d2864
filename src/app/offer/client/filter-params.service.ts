import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { TimeFilter } from '../es-match';
import { ALL_TIMES } from './time-filter';

/** The time filter that the user has chosen for the offer, and the league last opened under it. */
@Injectable({ providedIn: 'root' })
export class FilterParamsService {
  private readonly filter = new BehaviorSubject(ALL_TIMES);
  readonly currentFilter = this.filter.asObservable();
  selectedLeagueId: string | null = null;

  get selectedFilter(): TimeFilter {
    return this.filter.value;
  }

  changeFilter(filter: TimeFilter): void {
    this.selectedLeagueId = null;
    this.filter.next(filter);
  }
}
