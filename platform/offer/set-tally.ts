import type { Pair, Side } from './course';
import type { SetGame } from './games';

/** Points that win a set: the target with a lead of two, or the cap. */
export const setTarget = ({ sets, target, decider }: SetGame, set: number): number =>
  decider && set === 2 * sets - 2 ? decider : target;

export const isWon = (mine: number, others: number, target: number, cap = Infinity): boolean =>
  (mine >= target && mine - others >= 2) || mine >= cap;

/** Counts points into games, sets and a winner. */
export class SetTally {
  /** Score by set, the running one last. */
  readonly sets: Pair[] = [[0, 0]];
  readonly won: Pair = [0, 0];
  /** Points of the running game, where a sport has games. */
  game: Pair = [0, 0];
  /** Who serves the running game or point. */
  serving: Side = 0;
  over = false;

  constructor(private readonly rules: SetGame) {}

  add(side: Side): void {
    if (this.rules.games) {
      this.game[side] += 1;
      if (!isWon(this.game[side], this.game[side === 0 ? 1 : 0], 4)) return;
      this.game = [0, 0];
      this.serving = this.serving === 0 ? 1 : 0;
    } else {
      this.serving = side;
    }
    const set = this.sets.at(-1) ?? [0, 0];
    set[side] += 1;
    const target = setTarget(this.rules, this.sets.length - 1);
    if (!isWon(set[side], set[side === 0 ? 1 : 0], target, this.rules.cap)) return;
    this.won[side] += 1;
    this.over = this.won[side] === this.rules.sets;
    if (!this.over) this.sets.push([0, 0]);
  }
}
