import { inject, Injectable } from '@angular/core';
import { PlacedGroup } from '../catalogue/bet-pages';
import { BetPickService } from '../catalogue/bet-pick.service';
import { EsMatch } from '../es-match';
import { PrematchBetService } from '../odds/prematch-bet.service';
import { flatSpecialValue } from '../odds/special-value';

/** What a match row shows of one market. */
export interface OddsLine {
  group: PlacedGroup;
  /** Number of cells side by side, the special value's among them. */
  columnCount: number;
  odds: ShownOdd[];
  /** Text of the special value's cell. */
  specialValue: string | null;
  /** Where that cell stands; null for none. */
  specialValuePlace: 'L' | 'R' | 'C' | null;
}

export interface ShownOdd {
  tipType: number;
  oddValue: number | null;
  specValue: string | null;
  displaySpecifiers: string | null;
}

type Placed = Pick<
  PlacedGroup,
  'handicapParam' | 'displaySpecifiers' | 'specialValuePosition' | 'picksPerRow' | 'displayType'
>;

/** Null when the special value has no cell of its own. */
export function specialValuePlace(group: Placed): OddsLine['specialValuePlace'] {
  const { specialValuePosition: place, handicapParam, displaySpecifiers, displayType } = group;
  if (displayType === 'MM' || !(handicapParam || displaySpecifiers)) return null;
  return place === 'L' || place === 'R' || place === 'C' ? place : null;
}

/** The heading above a line counts the same cells. */
export const getColumnCount = (group: Placed): number =>
  group.picksPerRow + (specialValuePlace(group) ? 1 : 0);

/** Reads the odds of a match as its row shows them. */
@Injectable({ providedIn: 'root' })
export class OddsLineService {
  private readonly bets = inject(PrematchBetService);
  private readonly betPicks = inject(BetPickService);

  /** The markets of the match's row for which it has an odd, by column. */
  getOddsLines(match: EsMatch): OddsLine[] {
    return this.betPicks
      .getPlacedGroups('MOBILE_PREMATCH_TOP', match.sport)
      .sort((one, other) => one.columnPosition - other.columnPosition)
      .map((group) => this.getOddsLine(match, group))
      .filter(({ odds }) => odds.some(({ oddValue }) => (oddValue ?? 0) > 0));
  }

  getOddsLine(match: EsMatch, group: PlacedGroup): OddsLine {
    const specValue = this.getSpecValue(match, group);
    const place = specialValuePlace(group);
    return {
      group,
      columnCount: getColumnCount(group),
      odds: this.getOdds(match, group, specValue),
      specialValue: place && this.getSpecialValueText(match, group, specValue),
      specialValuePlace: place,
    };
  }

  private getOdds(match: EsMatch, group: PlacedGroup, specValue: string | null): ShownOdd[] {
    if (group.displayType === 'MM') {
      return (group.picks ?? []).map(({ betPickCode, specValue: own }) => ({
        tipType: betPickCode,
        oddValue: this.bets.getOddValueForSpecVal(match, betPickCode, own),
        specValue: own,
        displaySpecifiers: this.getDisplaySpecifiersForType(match, betPickCode, group, own),
      }));
    }
    return group.tipTypes.map((tipType) => ({
      tipType,
      oddValue: this.bets.getOddValue(match, tipType, group),
      specValue,
      displaySpecifiers: this.getDisplaySpecifiersForType(match, tipType, group, specValue),
    }));
  }

  private getSpecValue(match: EsMatch, group: PlacedGroup): string | null {
    return match.betMap ? this.bets.getPMSpecValue(match.betMap, group) : flatSpecialValue(match, group);
  }

  private getSpecialValueText(match: EsMatch, group: PlacedGroup, specValue: string | null): string | null {
    return match.betMap ? this.fill(match, group.displaySpecifiers, specValue) : specValue;
  }

  /** Only where the page puts the special value inside each button. */
  private getDisplaySpecifiersForType(
    match: EsMatch,
    tipType: number,
    group: PlacedGroup,
    specValue: string | null,
  ): string | null {
    if (group.specialValuePosition !== 'I') return null;
    if (!match.betMap) return specValue;
    const pick = this.betPicks.getBetPickByKey(`${tipType}_${match.sport}`, group.id);
    return this.fill(match, pick?.displaySpecifiers, specValue);
  }

  private fill(match: EsMatch, template: string | null | undefined, specValue: string | null): string | null {
    const { home, away, leagueName } = match;
    return template ? this.bets.getDisplaySpecifiers(template, specValue, home, away, leagueName) : null;
  }
}
