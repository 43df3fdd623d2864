import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { TimeFilter } from '../es-match';

/** The time filter that the user has chosen for the offer, and the league last opened under it. */
@Injectable({ providedIn: 'root' })
export class FilterParamsService {
  private readonly filter = new BehaviorSubject<TimeFilter>({ type: 'all', child: null });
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
