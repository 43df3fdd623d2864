import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { whileShown } from '../../core/view/while-shown';
import { FaziJackpotService } from './fazi-jackpot.service';
import { FaziJackpot, knownJackpots } from './fazi-jackpots';

/** The outside provider's jackpots, asked for while the page is in view. Call it where a component is created. */
export const outsideJackpots = (): Signal<FaziJackpot[]> =>
  toSignal(
    whileShown(
      inject(FaziJackpotService)
        .getFaziJackpotDataAsObs()
        .pipe(map((answer) => knownJackpots(answer?.Result ?? []))),
    ),
    { initialValue: [] },
  );
