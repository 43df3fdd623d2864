import { Injectable } from '@angular/core';
import type { BetPickGroup, BetPickGroupPosition } from '../../offer/catalogue/bet-catalogue';
import { isSpecValueWithSpecifiers } from '../../offer/odds/name-template';
import { DEFAULT_SPEC_VALUE, LiveBetMap, LiveOdd } from '../store/live-records';

type SpecialValue = string | null | undefined;

/** Answers about the odds of one match, as the store's `getLiveBetMap` gives them. */
@Injectable({ providedIn: 'root' })
export class LiveHelperService {
  readonly isSpecValueWithSpecifiers = isSpecValueWithSpecifiers;

  /** No special value, an empty one and "NULL" are the same line. */
  getTipTypeData(
    tipType: number | string,
    specialValue: SpecialValue,
    betMap: LiveBetMap | undefined,
  ): Readonly<LiveOdd> | undefined {
    return betMap?.get(String(tipType))?.get(specialValue || DEFAULT_SPEC_VALUE);
  }

  /** The odd, or null while nobody can bet on it. */
  getTipTypeDataValue(
    tipType: number | string,
    specialValue: SpecialValue,
    betMap: LiveBetMap | undefined,
  ): number | null {
    const odd = this.getTipTypeData(tipType, specialValue, betMap);
    return odd && isPlayable(odd) ? odd.value : null;
  }

  getBetPickCode(
    tipType: number | string,
    specialValue: SpecialValue,
    betMap: LiveBetMap | undefined,
  ): number | null {
    return this.getTipTypeData(tipType, specialValue, betMap)?.betPickCode ?? null;
  }

  /** The line that a market shows where there is room for one; null for the one without a special value. */
  getSpecValueForGroup(
    betMap: LiveBetMap | undefined,
    group: Pick<BetPickGroup, 'tipTypes'> | null | undefined,
    position: Pick<BetPickGroupPosition, 'specialBetValueAlgType'>,
  ): string | null {
    if (!betMap || !group) return null;
    const odds = group.tipTypes.map((tipType) => betMap.get(String(tipType)));
    const chosen = position.specialBetValueAlgType === 'MIN' ? lowestLine(odds) : mostBalancedLine(odds);
    return chosen === DEFAULT_SPEC_VALUE ? null : chosen;
  }
}

type Lines = ReadonlyMap<string, Readonly<LiveOdd>> | undefined;

export const isPlayable = ({ value, disabled, liveBetStatus }: Readonly<LiveOdd>): boolean =>
  value > 0 && !disabled && liveBetStatus === 'U';

function lowestLine(odds: Lines[]): string | null {
  let lowest: string | null = null;
  for (const lines of odds) {
    for (const [line, odd] of lines ?? []) {
      if (isPlayable(odd) && (lowest === null || isGreater(lowest, line))) lowest = line;
    }
  }
  return lowest;
}

/** Numbers compare as numbers; specifier texts, and 0, as texts. */
function isGreater(a: string, b: string): boolean {
  return Number(a) && Number(b) ? Number(a) > Number(b) : a > b;
}

/** The line on which two neighbouring picks have the closest odds. */
function mostBalancedLine(odds: Lines[]): string | null {
  let chosen: string | null = null;
  let smallest = 1000;
  odds.slice(1).forEach((second, index) => {
    for (const [line, odd] of odds[index] ?? []) {
      const other = second?.get(line);
      if (!other || !isPlayable(odd) || other.value <= 0) continue;
      const difference = Math.abs(odd.value - other.value);
      if (difference < smallest) [smallest, chosen] = [difference, line];
    }
  });
  return chosen;
}
