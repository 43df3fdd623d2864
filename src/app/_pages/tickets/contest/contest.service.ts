import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DomainService } from '../../../core/http/domain.service';
import { notEmpty } from '../../../core/http/not-empty';
import { Contest, ContestRankListMap } from './contest';

@Injectable({ providedIn: 'root' })
export class ContestService {
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);

  getContestList(): Observable<Contest[]> {
    return this.get('/getContestList.json');
  }

  /** The winners of past rounds. */
  getContestWinnersMap(): Observable<ContestRankListMap> {
    return this.get('/getContestWinnersMap.json');
  }

  /** The first places of the running round. */
  getCurrentRankListMap(count: number): Observable<ContestRankListMap> {
    return this.get(`/getCurrentRankListMap/${count}.json`);
  }

  private get<T>(path: string): Observable<T> {
    return this.http.get<T | null>(this.domain.getAddress() + path).pipe(notEmpty());
  }
}
