/*
 * Fetches the contests and the two maps of ranked tickets through `PlatformApi`, and keeps nothing
 * itself.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../../core/http/platform-api';
import { Contest, ContestRankListMap } from './contest';

@Injectable({ providedIn: 'root' })
export class ContestService {
  private readonly api = inject(PlatformApi);

  getContestList(): Observable<Contest[]> {
    return this.api.get('/getContestList.json');
  }

  /** The winners of past rounds. */
  getContestWinnersMap(): Observable<ContestRankListMap> {
    return this.api.get('/getContestWinnersMap.json');
  }

  /** The first places of the running round. */
  getCurrentRankListMap(count: number): Observable<ContestRankListMap> {
    // The value fills the part of the path with the same name, so 10 asks for
    // `/getCurrentRankListMap/10.json`.
    return this.api.get('/getCurrentRankListMap/:count.json', { count });
  }
}
