import { computed, inject, Signal } from '@angular/core';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { keptResource } from '../../core/http/kept-resource';
import type { Load } from '../../core/ui/load-state.component';
import { GamePictures } from '../lobby/game-pictures';
import { CasinoMaxWinning, WinnersService } from './winners.service';

const ROWS = 10;

interface ShownWinning extends CasinoMaxWinning {
  /** None for a game without one. */
  picture: string | null;
}

/** What players have won of late, with the pictures of the games. Call it where a component is created. */
export function biggestWinnings(): { reply: Load; winnings: Signal<ShownWinning[]> } {
  const pictures = inject(GamePictures);
  const winners = inject(WinnersService);
  const reply = keptResource({
    params: () => String(ParameterHelper.getParameterValue('B_VALUTA') ?? ''),
    stream: (ccy) => winners.getCasinoMaxWinners(ROWS, ccy, false),
  });
  const winnings = computed(() =>
    (reply.hasValue() ? reply.value() : []).map((winning) => {
      const game = { gid: 0, gameId: winning.application, provider: winning.providerCode };
      return { ...winning, picture: pictures.addressOf(game) };
    }),
  );
  return { reply, winnings };
}
