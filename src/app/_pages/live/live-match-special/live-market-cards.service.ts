import { inject, Injectable } from '@angular/core';
import { PlacedGroup } from '../../../offer/catalogue/bet-pages';
import { BetPickService } from '../../../offer/catalogue/bet-pick.service';
import { cardsOf, MarketCard } from '../../../offer/markets/market-cards';
import { compareSpecialValues } from '../../../offer/odds/special-value';
import { SpecifiersService } from '../../../offer/odds/specifiers.service';
import { isPlayable } from '../../../live/odds/live-helper.service';
import { DEFAULT_SPEC_VALUE, LiveBetMap, LiveMatchHeader, LiveOdd } from '../../../live/store/live-records';

/** One odd of a card, without what moves: its value. */
export interface LiveOddCell {
  id: string;
  tipType: number;
  specValue: string | null;
  caption: string;
  label: string;
  /** Where the page wants the special value inside each odd. */
  displaySpecifiers: string | null;
}

/** A special value with the tip types that have an odd at it. */
export interface OpenLine {
  specValue: string;
  tipTypes: number[];
}

/** Whether an odd stands on the page: one that can be played or, while all are shut, one that will be back. */
export const isOnPage = (odd: Readonly<LiveOdd>, areShut: boolean): boolean =>
  isPlayable(areShut ? { ...odd, disabled: false } : odd);

/** In the order of their numbers. */
export function openLines(
  betMap: LiveBetMap | undefined,
  { tipTypes }: PlacedGroup,
  areShut = false,
): OpenLine[] {
  const lines = new Map<string, number[]>();
  for (const tipType of tipTypes) {
    for (const [specValue, odd] of betMap?.get(String(tipType)) ?? []) {
      if (isOnPage(odd, areShut)) lines.set(specValue, [...(lines.get(specValue) ?? []), tipType]);
    }
  }
  return [...lines]
    .map(([specValue, open]) => ({ specValue, tipTypes: open }))
    .sort((one, other) => compareSpecialValues(one.specValue, other.specValue));
}

/** Lays out a market of a running match, with all its special values. */
@Injectable({ providedIn: 'root' })
export class LiveMarketCardsService {
  private readonly betPicks = inject(BetPickService);
  private readonly specifiers = inject(SpecifiersService);

  getCards(match: LiveMatchHeader, group: PlacedGroup, lines: OpenLine[]): MarketCard<LiveOddCell>[] {
    return cardsOf(
      group,
      lines.map(({ specValue: key, tipTypes }) => {
        const specValue = key === DEFAULT_SPEC_VALUE ? null : key;
        return {
          specValue,
          name: this.fill(match, group.name, group.grouping ? null : specValue),
          specialValue: this.getSpecValueDisplay(match, group, specValue),
          cellText: this.getSpecValue(match, group.displaySpecifiers, specValue),
          odds: group.tipTypes.map((tipType) =>
            group.hidePicksWithoutOdd && !tipTypes.includes(tipType)
              ? null
              : this.getOdd(match, group, tipType, specValue),
          ),
        };
      }),
    );
  }

  private getOdd(
    match: LiveMatchHeader,
    group: PlacedGroup,
    tipType: number,
    specValue: string | null,
  ): LiveOddCell {
    const pick = this.betPicks.getBetPickByKey(`${tipType}_${group.sport}`, group.id);
    const ofSport = this.betPicks.getBetPickByKey(`${tipType}_${match.sport ?? ''}`);
    const isInside = group.specialValuePosition === 'I' && hasSpecialValue(group);
    return {
      id: `${tipType} ${specValue ?? ''}`,
      tipType,
      specValue,
      caption: this.fill(match, pick?.caption, specValue),
      label: this.fill(match, pick?.label, specValue),
      displaySpecifiers: isInside ? this.getSpecValue(match, ofSport?.displaySpecifiers, specValue) : null,
    };
  }

  /** What follows the name, unless the name says it already or stands above several special values. */
  private getSpecValueDisplay(
    match: LiveMatchHeader,
    group: PlacedGroup,
    specValue: string | null,
  ): string | null {
    if (group.specialValuePosition !== 'H' || group.grouping || group.name.includes('%s')) return null;
    const text = this.getSpecValue(match, group.displaySpecifiers, specValue);
    const isFilled = this.specifiers.isSpecValueWithSpecifiers(specValue);
    return text && isFilled ? this.specifiers.formatSpecialValue(text) : text;
  }

  private getSpecValue(
    { home, away, leagueName }: LiveMatchHeader,
    template: string | null | undefined,
    specValue: string | null,
  ): string | null {
    return this.specifiers.getDisplaySpecifiers(template, specValue, home, away, leagueName);
  }

  /** A blank empties the places that a missing special value would fill. */
  private fill(
    { home, away, leagueName }: LiveMatchHeader,
    template: string | undefined,
    specValue: string | null,
  ): string {
    const filled = this.specifiers.getBetPickOrGroupName(template, specValue ?? ' ', home, away, leagueName);
    return filled?.trim() ?? '';
  }
}

const hasSpecialValue = (group: PlacedGroup): boolean =>
  Boolean(group.handicapParam || group.displaySpecifiers);
