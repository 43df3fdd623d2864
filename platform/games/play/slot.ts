import { randomInt } from 'node:crypto';
import { Refusal } from '../../routing';

export const SYMBOLS = ['7', '★', '♦', '♣', '●', '▲'];
const REELS = 3;

/** What a spin pays for each unit of the stake: for two symbols that are the same, and for three. */
const PAID = [0, 1, 20];
const pays = (reels: number[]): number => PAID[REELS - new Set(reels).size] ?? 0;

export interface Spin {
  reels: number[];
  win: number;
}

/** `times` is what tests want it to pay for each unit of the stake. */
export function spin(stake: number, times?: number): Spin {
  if (times !== undefined && !PAID.includes(times)) throw new Refusal(400, `Pays only ${PAID.join(', ')}`);
  for (;;) {
    const reels = Array.from({ length: REELS }, () => randomInt(SYMBOLS.length));
    const paid = pays(reels);
    if (times === undefined || times === paid) return { reels, win: Math.round(stake * paid * 100) / 100 };
  }
}
