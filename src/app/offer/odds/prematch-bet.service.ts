import { inject, Injectable } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { PlacedGroup } from '../catalogue/bet-pages';
import { BetPickService } from '../catalogue/bet-pick.service';
import { EsMatch, MatchBetMap } from '../es-match';
import {
  getSpecValueFromSpecKey,
  isSpecValueWithSpecifiers,
  nameFiller,
  specifierFiller,
} from './name-template';
import { ChoosingGroup, getPMSpecValue } from './special-value';

/** Odds, special values and names as the prematch offer shows them. */
@Injectable({ providedIn: 'root' })
export class PrematchBetService {
  readonly getBetPickOrGroupName = nameFiller('prematch');
  readonly getDisplaySpecifiers = specifierFiller('prematch');
  readonly isSpecValueWithSpecifiers = isSpecValueWithSpecifiers;
  readonly getSpecValueFromSpecKey = getSpecValueFromSpecKey;
  readonly getPMSpecValue = getPMSpecValue;

  private readonly betPicks = inject(BetPickService);
  /** How the installation keys its flat odds; any text counts, "false" too. */
  private readonly useBetPickAsKey = Boolean(AppConfig.icParams.useBetPickAsKey);

  /** The odd at the special value that the group's page chooses; null when it is closed or missing. */
  getOddValue(match: EsMatch, tipType: number, group: ChoosingGroup): number | null {
    if (!match.betMap) return this.getFlatOddValue(match, tipType);
    const specialValue = getPMSpecValue(match.betMap, group);
    return specialValue === null ? null : openOdd(match.betMap, tipType, specialValue);
  }

  getOddValueForSpecVal(match: EsMatch, tipType: number, specialValue?: string | null): number | null {
    return match.betMap
      ? openOdd(match.betMap, tipType, specialValue || 'NULL')
      : this.getFlatOddValue(match, tipType);
  }

  /** The markets of the match's own page that have an odd. */
  getBetPickGroupListForMatch(match: EsMatch | null | undefined): PlacedGroup[] {
    if (!match) return [];
    return this.betPicks
      .getPlacedGroups('MOBILE_PREMATCH_SPECIAL', match.sport)
      .filter((group) =>
        group.tipTypes.some((tipType) => (this.getOddValue(match, tipType, group) ?? 0) > 0),
      );
  }

  private getFlatOddValue(match: EsMatch, tipType: number): number | null {
    const key = this.useBetPickAsKey
      ? this.betPicks.getBetPickByKey(`${tipType}_${match.sport}`)?.tipTypeCode
      : tipType;
    return key === undefined ? null : (match.odds?.[key] ?? null);
  }
}

function openOdd(betMap: MatchBetMap, tipType: number, specialValue: string): number | null {
  const entry = betMap[tipType]?.[specialValue];
  return entry?.s === 'U' ? entry.ov : null;
}
