import { JackpotKey, JackpotWinner, JackpotWinners, timeOfWin } from '../jackpots/jackpot-status';

export interface ShownJackpotWinner extends JackpotWinner {
  key: JackpotKey;
  /** Milliseconds since 1970; null for a date that can't be read. */
  time: number | null;
}

/** The winners of the casino's own jackpots, the newest first. */
export function newestWinners(
  sent: JackpotWinners,
  ids: ReadonlyMap<JackpotKey, number>,
): ShownJackpotWinner[] {
  return [...ids]
    .flatMap(([key, id]) => (sent[id] ?? []).map((winner) => ({ ...winner, key, time: timeOfWin(winner) })))
    .sort((one, other) => (other.time ?? 0) - (one.time ?? 0));
}
