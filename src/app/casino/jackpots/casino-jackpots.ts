import { computed, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { defer, map, startWith, switchMap, timer } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { ViewTypeService } from '../../core/view/view-type.service';
import { whileShown } from '../../core/view/while-shown';
import type { Figure } from './jackpot-figures.component';
import { JackpotService } from './jackpot.service';
import { BRONZE, GOLD, JackpotKey, SILVER } from './jackpot-status';
import { showsJackpots } from './shows-jackpots';

/** Text keys, from the highest jackpot to the lowest. */
export const JACKPOT_NAMES: Record<JackpotKey, string> = {
  [GOLD]: 'jackpot.gold',
  [SILVER]: 'jackpot.silver',
  [BRONZE]: 'jackpot.bronze',
};

/** Milliseconds that a win stands in the place of its jackpot. A phone shows one jackpot after the other. */
const WIN_STAYS = { phone: 30_000, desktop: 5000 };

export interface CasinoJackpots {
  figures: Signal<Figure[]>;
  /** Whether there are some, or may still be: until that is known, screens keep their room. */
  isShown: Signal<boolean>;
}

/** The casino's own jackpots, current while the page is in view. Call it where a component is created. */
export function casinoJackpots(): CasinoJackpots {
  const service = inject(JackpotService);
  const viewType = inject(ViewTypeService);
  const held = defer(() =>
    service.getJackpotObservable().pipe(
      map(({ data }) => data),
      startWith(service.getJackpotCasinoMap()),
    ),
  );
  const casino = toSignal(whileShown(held), { initialValue: service.getJackpotCasinoMap() });
  const wins = service.getWiningJackpotSubject().pipe(
    switchMap((win) =>
      timer(viewType.isViewTypeDesktop() ? WIN_STAYS.desktop : WIN_STAYS.phone).pipe(
        map(() => null),
        startWith(win),
      ),
    ),
    startWith(null),
  );
  const lastWin = toSignal(whileShown(wins), { initialValue: null });

  const figures = computed(() => {
    const entries = showsJackpots() ? [...casino().values()] : [];
    return Object.entries(JACKPOT_NAMES).flatMap(([key, name]) =>
      entries
        .filter((entry) => entry.key === key)
        .map(({ data }): Figure => {
          const win = lastWin()?.key === key ? lastWin() : null;
          return {
            name,
            amount: (win?.data ?? data).amount,
            currency: AppConfig.ccyForDisplay,
            upTo: service.getJackpotConfigInfoValue(data.jackpotConfigId)?.maxValue,
            won: win && (win.winningYou ? 'casino.youWon' : 'jackpot.won'),
          };
        }),
    );
  });
  const isWaiting = (): boolean =>
    showsJackpots() && !service.isKnown() && !!ParameterHelper.getParameterValue('M_JACKPOT_GOLD_CONFIG');
  return { figures, isShown: computed(() => figures().length > 0 || isWaiting()) };
}
