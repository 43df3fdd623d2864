import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { CacheRegistrationService } from '../../core/http/cache-registration.service';
import { PlatformApi } from '../../core/http/platform-api';

/** What a player has won in a game. */
export interface CasinoMaxWinning {
  /** Id of the game, as its provider knows it. */
  application: string;
  providerCode: string;
  gameName: string;
  firstname: string;
  city?: string | null;
  amount?: number | null;
}

/** Milliseconds that the last reply answers for. */
const FRESH = 20_000;

@Injectable({ providedIn: 'root' })
export class WinnersService {
  private readonly api = inject(PlatformApi);
  private readonly cache = inject(CacheRegistrationService);

  getCasinoMaxWinners(rows: number, ccy: string, isVirtual: boolean): Observable<CasinoMaxWinning[]> {
    const path = '/profile/maxWinnings.json';
    this.cache.addToCache(this.api.address(path), FRESH);
    return this.api
      .find<CasinoMaxWinning[]>(path, { rows, ccy, isVirtual })
      .pipe(map((winnings) => winnings ?? []));
  }
}
