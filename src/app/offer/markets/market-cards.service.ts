import { inject, Injectable } from '@angular/core';
import { PlacedGroup } from '../catalogue/bet-pages';
import { EsMatch } from '../es-match';
import { PrematchBetService } from '../odds/prematch-bet.service';
import { compareSpecialValues, flatSpecialValue } from '../odds/special-value';
import { SpecifiersService } from '../odds/specifiers.service';
import { cardsOf, inStrips, MarketCard } from './market-cards';

interface OddCell {
  id: string;
  tipType: number;
  oddValue: number | null;
  specValue: string | null;
  /** Whether the special value stands inside the odd. */
  showSpecVal: boolean;
}

/** How many tip types decide whether a special value is worth a line. */
const DECIDING = 3;

/** Lays out a market of a prematch match, with all its special values. */
@Injectable({ providedIn: 'root' })
export class MarketCardsService {
  private readonly bets = inject(PrematchBetService);
  private readonly specifiers = inject(SpecifiersService);

  getCards(match: EsMatch, group: PlacedGroup): MarketCard<OddCell>[] {
    if (group.displayType === 'MM') return this.getCardOfPicks(match, group);
    const lines = this.loadSpecValues(match, group).map((specValue) => ({
      specValue,
      name: this.getName(match, group, specValue),
      specialValue: this.showSpecVal(match, group, 'H') ? specValue : null,
      cellText: this.getSpecValue(match, group, specValue),
      odds: group.tipTypes.map((tipType) => this.getOdd(match, group, tipType, specValue)),
    }));
    return cardsOf(group, lines);
  }

  /** Whether the page wants the special value inside each odd ("I") or in the heading ("H"). Only flat odds have it there. */
  private showSpecVal(match: EsMatch, group: PlacedGroup, place: 'I' | 'H'): boolean {
    const hasSpecialValue = Boolean(group.handicapParam ?? group.displaySpecifiers);
    return group.specialValuePosition === place && hasSpecialValue && !match.betMap;
  }

  private getCardOfPicks(match: EsMatch, group: PlacedGroup): MarketCard<OddCell>[] {
    const picks = group.picks ?? [];
    const [first] = picks;
    if (!first) return [];
    const cells = picks.flatMap(
      ({ betPickCode, specValue }) => this.getOdd(match, group, betPickCode, specValue) ?? [],
    );
    return [
      {
        id: 'all',
        name: this.getName(match, group, this.getSpecValue(match, group, first.specValue)),
        specialValue: null,
        strips: inStrips('picks', cells, group),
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

  /** Null for a missing one where the market hides those. */
  private getOdd(
    match: EsMatch,
    group: PlacedGroup,
    tipType: number,
    specValue: string | null,
  ): OddCell | null {
    const oddValue = this.bets.getOddValueForSpecVal(match, tipType, specValue);
    if (group.hidePicksWithoutOdd && !oddValue) return null;
    const showSpecVal = this.showSpecVal(match, group, 'I');
    return { id: `${tipType} ${specValue ?? ''}`, tipType, oddValue, specValue, showSpecVal };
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
