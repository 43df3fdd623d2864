import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { CacheRegistrationService } from '../../core/http/cache-registration.service';
import { DomainService } from '../../core/http/domain.service';

/** What a player has won in a game. */
export interface CasinoMaxWinning {
  /** Id of the game, as its provider knows it. */
  application: string;
  providerCode: string;
  gameName: string;
  firstname: string;
  city?: string | null;
  amount: number;
}

/** Milliseconds that the last reply answers for. */
const FRESH = 20_000;

@Injectable({ providedIn: 'root' })
export class WinnersService {
  private readonly cache = inject(CacheRegistrationService);
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);

  getCasinoMaxWinners(rows: number, ccy: string, isVirtual: boolean): Observable<CasinoMaxWinning[]> {
    const query = `rows=${String(rows)}&ccy=${ccy}&isVirtual=${String(isVirtual)}`;
    const address = `${this.domain.getAddress()}/profile/maxWinnings.json?${query}`;
    this.cache.addToCache(address, FRESH);
    return this.http.get<CasinoMaxWinning[] | null>(address).pipe(map((winnings) => winnings ?? []));
  }
}
