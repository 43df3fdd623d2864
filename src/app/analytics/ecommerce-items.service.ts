import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { MeasuredMatch } from '../core/analytics/user-steps';
import { TranslationsService } from '../core/texts/translations.service';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import type { TicketMatch, TicketTip } from '../ticket/slip/ticket';
import type { EcommerceItem, MatchFields } from './ecommerce-event';

export interface MeasuredTip {
  name?: string | null;
  specialValue?: string | null;
  odd: number;
}

/** Where an item was met. Without a category, its list isn't known. */
export interface ItemPlace {
  index?: number;
  category?: string;
  /** The path of the page; the one in view when absent. */
  page?: string;
}

type Odds = [home: number | string, draw: number | string, away: number | string];

/** A tip among those of its match. */
export const variantOf = ({ name, specialValue }: Omit<MeasuredTip, 'odd'>): string =>
  [name ?? '', ...(specialValue ? [specialValue] : [])].join('_');

/** A slip knows of its tips, and not of the match, whether they are live. */
export const slipMatch = (match: TicketMatch, { isLive }: TicketTip): MeasuredMatch => ({
  ...match,
  matchCode: match.code,
  showInLive: isLive,
});

/** "/top-offer/..." is the "top offer" page. */
const affiliationOf = (path: string): string => `Vexlor ${(path.split('/')[1] ?? '').replace('-', ' ')} page`;

/** Describes matches and tips as the tag manager reads them. */
@Injectable({ providedIn: 'root' })
export class EcommerceItems {
  private readonly live = inject(LiveMessageProcessorService);
  private readonly translate = inject(TranslateService);
  private readonly translations = inject(TranslationsService);

  generateEcommerceMatch(match: MeasuredMatch, place: ItemPlace): EcommerceItem {
    const { index = 0, category, page = location.pathname } = place;
    const { matchCode, home = '', away = '', leagueName = '' } = match;
    return {
      item_id: String(matchCode),
      item_name: `${home} - ${away}`,
      affiliation: affiliationOf(page),
      coupon: 'null',
      discount: 0,
      index,
      item_brand: leagueName,
      item_category: this.sportOf(match),
      item_category2: leagueName,
      item_category3: 'null',
      item_category4: this.isLive(match) ? 'Live' : 'Prematch',
      ...(category !== undefined && {
        item_category5: category,
        item_list_id: category,
        item_list_name: category,
      }),
      item_variant: 'null',
      price: 0,
      quantity: 1,
    };
  }

  generateEcommerceTicketMatch(match: MeasuredMatch, tip: MeasuredTip, place: ItemPlace = {}): EcommerceItem {
    return { ...this.generateEcommerceMatch(match, place), item_variant: variantOf(tip), price: tip.odd };
  }

  /** What events say of a match beside its item. */
  matchFields(match: MeasuredMatch, odds: Odds = this.getOddsForMatch(match)): MatchFields {
    const { home = '', away = '', kickOffTime } = match;
    const language = this.translate.getCurrentLang() ?? '';
    return [home, away, isoTime(kickOffTime), ...odds, language, this.sportOf(match)];
  }

  private getOddsForMatch({ matchCode, odds, showInLive }: MeasuredMatch): Odds {
    const liveBets = showInLive ? this.live.getLiveBetMap(matchCode) : undefined;
    const oddOf = (tipType: string): number | string => {
      const [first] = liveBets?.get(tipType)?.values() ?? [];
      return first?.value ?? odds?.[tipType] ?? '';
    };
    return [oddOf('1'), oddOf('2'), oddOf('3')];
  }

  /** A result can be one of a match that still runs. */
  private isLive({ matchCode, showInLive, status }: MeasuredMatch): boolean {
    return (
      !!showInLive || status === 6 || (status === 0 && this.live.getLiveResults(matchCode) !== undefined)
    );
  }

  private sportOf({ sport = '' }: MeasuredMatch): string {
    return this.translations.getSportNameEng(sport);
  }
}

/** Empty when the match has no time. */
export function isoTime(time: number | null | undefined): string {
  const date = new Date(time ?? NaN);
  return Number.isNaN(date.getTime()) ? '' : date.toISOString();
}
