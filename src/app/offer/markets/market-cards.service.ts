import { inject, Injectable } from '@angular/core';
import { PlacedGroup } from '../catalogue/bet-pages';
import { EsMatch } from '../es-match';
import { PrematchBetService } from '../odds/prematch-bet.service';
import { compareSpecialValues, flatSpecialValue } from '../odds/special-value';
import { SpecifiersService } from '../odds/specifiers.service';
import { getColumnCount, specialValuePlace } from '../rows/odds-line.service';

/** What stands under one heading: a whole market, or one special value of it. */
export interface MarketCard {
  id: string;
  name: string;
  /** Follows the name. */
  specialValue: string | null;
  strips: OddsStrip[];
}

/** Cells side by side. Ids last while the odds change. */
export interface OddsStrip {
  id: string;
  cells: Cell[];
  /** Where among the cells the special value's stands; null for nowhere. */
  specialValuePlace: ReturnType<typeof specialValuePlace>;
}

export type Cell = OddCell | SpecialValueCell;

interface OddCell {
  id: string;
  tipType: number;
  oddValue: number | null;
  specValue: string | null;
  /** Whether the special value stands inside the odd. */
  showSpecVal: boolean;
}

interface SpecialValueCell {
  id: 'special value';
  specialValue: string | null;
}

/** How many tip types decide whether a special value is worth a line. */
const DECIDING = 3;

/** Lays out a market of a prematch match, with all its special values. */
@Injectable({ providedIn: 'root' })
export class MarketCardsService {
  private readonly bets = inject(PrematchBetService);
  private readonly specifiers = inject(SpecifiersService);

  getCards(match: EsMatch, group: PlacedGroup): MarketCard[] {
    if (group.displayType === 'MM') return this.getCardOfPicks(match, group);
    const lines = this.loadSpecValues(match, group).map((specValue) => ({
      specValue,
      strips: this.getStrips(match, group, specValue),
    }));
    const [first] = lines;
    if (!first) return [];
    const headed = group.grouping
      ? [{ specValue: first.specValue, strips: lines.flatMap(({ strips }) => strips) }]
      : lines;
    return headed.map(({ specValue, strips }) => ({
      id: group.grouping ? 'all' : String(specValue),
      name: this.getName(match, group, specValue),
      specialValue: this.showSpecVal(match, group, 'H') ? specValue : null,
      strips,
    }));
  }

  /** Whether the page wants the special value inside each odd ("I") or in the heading ("H"). Only flat odds have it there. */
  private showSpecVal(match: EsMatch, group: PlacedGroup, place: 'I' | 'H'): boolean {
    const hasSpecialValue = Boolean(group.handicapParam ?? group.displaySpecifiers);
    return group.specialValuePosition === place && hasSpecialValue && !match.betMap;
  }

  private getCardOfPicks(match: EsMatch, group: PlacedGroup): MarketCard[] {
    const picks = group.picks ?? [];
    const [first] = picks;
    if (!first) return [];
    const cells = picks.map(({ betPickCode, specValue }) =>
      this.getOdd(match, group, betPickCode, specValue),
    );
    return [
      {
        id: 'all',
        name: this.getName(match, group, this.getSpecValue(match, group, first.specValue)),
        specialValue: null,
        strips: inStrips('picks', withOdds(cells, group), group),
      },
    ];
  }

  /** One for each line of odds. */
  private loadSpecValues(match: EsMatch, group: PlacedGroup): (string | null)[] {
    const { betMap } = match;
    if (!betMap) return [flatSpecialValue(match, group)];
    const keys = new Set(group.tipTypes.flatMap((tipType) => Object.keys(betMap[tipType] ?? {})));
    const deciding = group.tipTypes.slice(0, DECIDING);
    return [...keys]
      .sort(compareSpecialValues)
      .filter((key) =>
        deciding.some((tipType) => (this.bets.getOddValueForSpecVal(match, tipType, key) ?? 0) > 1),
      );
  }

  private getStrips(match: EsMatch, group: PlacedGroup, specValue: string | null): OddsStrip[] {
    const place = specialValuePlace(group);
    const special: SpecialValueCell = {
      id: 'special value',
      specialValue: place && this.getSpecValue(match, group, specValue),
    };
    const at = (wanted: typeof place): Cell[] => (place === wanted ? [special] : []);
    const odds = group.tipTypes.flatMap((tipType, index) => [
      ...withOdds([this.getOdd(match, group, tipType, specValue)], group),
      ...(index === 0 ? at('C') : []),
    ]);
    return inStrips(String(specValue), [...at('L'), ...odds, ...at('R')], group);
  }

  private getOdd(match: EsMatch, group: PlacedGroup, tipType: number, specValue: string | null): OddCell {
    return {
      id: `${tipType} ${specValue ?? ''}`,
      tipType,
      oddValue: this.bets.getOddValueForSpecVal(match, tipType, specValue),
      specValue,
      showSpecVal: this.showSpecVal(match, group, 'I'),
    };
  }

  private getSpecValue(match: EsMatch, group: PlacedGroup, specValue: string | null): string | null {
    const { home, away, leagueName } = match;
    return this.bets.getDisplaySpecifiers(group.displaySpecifiers, specValue, home, away, leagueName);
  }

  private getName(match: EsMatch, { name }: PlacedGroup, specValue: string | null): string {
    const { home, away, leagueName } = match;
    // A blank empties the places that a missing special value would fill.
    const filling = specValue === null || specValue === 'NULL' ? ' ' : specValue;
    return this.specifiers.getBetPickOrGroupName(name, filling, home, away, leagueName) ?? '';
  }
}

const withOdds = (cells: OddCell[], { hidePicksWithoutOdd }: PlacedGroup): OddCell[] =>
  hidePicksWithoutOdd ? cells.filter(({ oddValue }) => oddValue) : cells;

function inStrips(id: string, cells: Cell[], group: PlacedGroup): OddsStrip[] {
  const width = getColumnCount(group) || cells.length;
  return Array.from({ length: Math.ceil(cells.length / width) }, (_, place) => {
    const own = cells.slice(place * width, (place + 1) * width);
    const hasSpecialValue = own.some((cell) => 'specialValue' in cell);
    return {
      id: `${id} ${place}`,
      cells: own,
      specialValuePlace: hasSpecialValue ? specialValuePlace(group) : null,
    };
  });
}
