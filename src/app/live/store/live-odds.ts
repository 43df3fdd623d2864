import { DEFAULT_SPEC_VALUE, LiveBetMap, LiveOdd } from './live-records';
import type { WireBet } from './wire-records';

interface MatchOdds {
  betMap: Map<string, Map<string, LiveOdd>>;
  /** Bet id to the last change time of the version that is held. */
  changeTimes: Map<number, number>;
}

/** The odds of all matches. Fills itself straight from the wire records and changes its odds in place. */
export class LiveOdds {
  private readonly matches = new Map<number, MatchOdds>();
  /** Lines that ended since the last purge, so that it need not search a hundred thousand odds. */
  private ended: WireBet[] = [];

  betMapOf(matchCode: number): LiveBetMap | undefined {
    return this.matches.get(matchCode)?.betMap;
  }

  matchCodes(): Iterable<number> {
    return this.matches.keys();
  }

  isOutdated({ mc, id, lct }: WireBet): boolean {
    return isOlder(lct, this.matches.get(mc)?.changeTimes.get(id));
  }

  apply(bet: WireBet): void {
    const tipTypes = Object.keys(bet.om);
    const match = this.matchOf(bet.mc);
    const specialValue = bet.sv || DEFAULT_SPEC_VALUE;
    for (const tipType of tipTypes) {
      const entry = bet.om[tipType];
      if (!entry) continue;
      let lines = match.betMap.get(tipType);
      if (!lines) match.betMap.set(tipType, (lines = new Map<string, LiveOdd>()));
      const odd = lines.get(specialValue);
      if (odd) {
        odd.betId = bet.id;
        odd.value = entry.ov;
        odd.betPickCode = entry.bpc;
        odd.disabled = bet.d === true;
        odd.liveBetStatus = bet.st;
      } else {
        lines.set(specialValue, {
          betId: bet.id,
          tipType,
          value: entry.ov,
          betPickCode: entry.bpc,
          disabled: bet.d === true,
          liveBetStatus: bet.st,
        });
      }
    }
    match.changeTimes.set(bet.id, bet.lct ?? 0);
    if (hasEnded(bet.st)) this.ended.push(bet);
  }

  /** Forgets the odds of ended lines, unless another line has taken their place since. */
  purgeEnded(): void {
    for (const bet of this.ended) {
      const match = this.matches.get(bet.mc);
      for (const tipType of Object.keys(bet.om)) {
        const lines = match?.betMap.get(tipType);
        const specialValue = bet.sv || DEFAULT_SPEC_VALUE;
        const odd = lines?.get(specialValue);
        if (!odd || !hasEnded(odd.liveBetStatus)) continue;
        lines?.delete(specialValue);
        match?.changeTimes.delete(odd.betId);
      }
    }
    this.ended = [];
  }

  lastChangeTimeOf(matchCode: number): number {
    let last = 0;
    for (const time of this.matches.get(matchCode)?.changeTimes.values() ?? []) last = Math.max(last, time);
    return last;
  }

  remove(matchCode: number): void {
    this.matches.delete(matchCode);
  }

  private matchOf(matchCode: number): MatchOdds {
    let match = this.matches.get(matchCode);
    if (!match) this.matches.set(matchCode, (match = { betMap: new Map(), changeTimes: new Map() }));
    return match;
  }
}

/** Whether a record is older than the one that is held. A missing time or 0 is never older. */
export const isOlder = (time: number | undefined, held: number | undefined): boolean =>
  !!time && !!held && time < held;

/** An ended line stays until the next purge. */
export const hasEnded = (status: string | undefined): boolean => status === 'K' || status === 'S';
