import { JackpotKey, JackpotWinner, JackpotWinners } from '../jackpots/jackpot-status';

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
    .flatMap(([key, id]) =>
      (sent[id] ?? []).map((winner) => {
        const time = new Date(winner.winningDate).getTime();
        return { ...winner, key, time: Number.isNaN(time) ? null : time };
      }),
    )
    .sort((one, other) => (other.time ?? 0) - (one.time ?? 0));
}
