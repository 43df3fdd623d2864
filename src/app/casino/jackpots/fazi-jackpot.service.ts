import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  Observable,
  share,
  startWith,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { ProviderService } from '../../core/config/provider.service';
import type { CasinoGame } from '../casino-game';
import type { FaziJackpotResult } from './fazi-jackpots';

/** Milliseconds from one question to the next. */
const EVERY = 5000;
const LONGEST_ANSWER = 30_000;

const FAZI = 'FAZI';

/** The jackpots of an outside provider, which its own feed tells. It is asked only while something shows them. */
@Injectable({ providedIn: 'root' })
export class FaziJackpotService {
  private readonly http = inject(HttpClient);
  private readonly providers = inject(ProviderService);

  /** The last answer. */
  faziJackpotResult: FaziJackpotResult | null = null;
  private askedAt = 0;

  private readonly polled = defer(() => timer(Math.max(0, this.askedAt + EVERY - Date.now()), EVERY)).pipe(
    exhaustMap(() => this.getFaziJackpot()),
    share(),
  );

  isFaziJackpotActive(): boolean {
    return this.providers.isEnableProvider(FAZI) && !!ParameterHelper.getIcParameterValue('faziJackpotUrl');
  }

  /** Whether a game counts for these jackpots. */
  isFaziGame({ provider }: Pick<CasinoGame, 'provider'>): boolean {
    return provider === FAZI && this.isFaziJackpotActive();
  }

  /** The last answer at once, and every later one. */
  getFaziJackpotDataAsObs(): Observable<FaziJackpotResult | null> {
    return defer(() => this.polled.pipe(startWith(this.faziJackpotResult)));
  }

  /** An answer that fails, or says nothing, leaves the last one in force. */
  private getFaziJackpot(): Observable<FaziJackpotResult> {
    if (!this.isFaziJackpotActive()) return EMPTY;
    this.askedAt = Date.now();
    return this.pollFaziJackpot().pipe(
      timeout(LONGEST_ANSWER),
      filter((result): result is FaziJackpotResult => !!result?.Result),
      tap((result) => {
        this.faziJackpotResult = result;
      }),
      catchError(() => EMPTY),
    );
  }

  private pollFaziJackpot(): Observable<FaziJackpotResult | null> {
    const setting = (name: string): string => ParameterHelper.getIcParameterValue(name) ?? '';
    const fields = { Name: setting('faziJackpotName'), Currencies: setting('faziJackpotCcy') };
    return this.http.post<FaziJackpotResult | null>(
      setting('faziJackpotUrl'),
      new HttpParams({ fromObject: fields }),
    );
  }
}
