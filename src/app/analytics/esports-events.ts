import type { EsportsMatch } from '../core/analytics/esports-match';
import { EcommerceItem, SelectItemEvent, ViewItemListEvent } from './ecommerce-event';
import { isoTime } from './ecommerce-items.service';

/** How many matches of a list one event tells of. */
const MOST_ITEMS = 20;

const states: Partial<Record<string, { list: string; category: EcommerceItem['item_category4'] }>> = {
  STARTED: { list: 'live', category: 'Live' },
  CLOSED: { list: 'results', category: 'Result' },
};

const teamOf = ({ teams }: EsportsMatch, place: number): string => teams?.[place]?.team?.name ?? '';

function generateEcommerceOddinMatch(match: EsportsMatch, index: number): EcommerceItem {
  const tournament = match.tournament?.name ?? '';
  return {
    item_id: match.id,
    item_name: `${teamOf(match, 0)} - ${teamOf(match, 1)}`,
    affiliation: 'E sport',
    coupon: 'null',
    discount: 0,
    index,
    item_brand: tournament,
    item_category: match.tournament?.sport?.name ?? '',
    item_category2: tournament,
    item_category3: 'null',
    item_category4: states[match.state ?? '']?.category ?? 'Prematch',
    item_list_id: tournament,
    item_list_name: tournament,
    item_variant: 'null',
    price: 0,
    quantity: 1,
  };
}

/** A list of the esports partner, counted from 1 in each event. */
export function esportsListEvents(matches: readonly EsportsMatch[], list: string): ViewItemListEvent[] {
  const starts = Array.from(
    { length: Math.ceil(matches.length / MOST_ITEMS) },
    (_, part) => part * MOST_ITEMS,
  );
  return starts.map((start) => {
    const part = matches.slice(start, start + MOST_ITEMS);
    const items = part.map((match, index) => generateEcommerceOddinMatch(match, index + 1));
    return new ViewItemListEvent({ item_list_id: list, item_list_name: list, items });
  });
}

/** `position` is the match's place in the list before, or 0. */
export function esportsSelectEvent(match: EsportsMatch, position: number, language: string): SelectItemEvent {
  const list = states[match.state ?? '']?.list ?? 'upcoming';
  const odds = (match.mainMarketGroups?.[0]?.markets?.[0]?.outcomes ?? []).map((outcome) =>
    String(outcome.odds ?? ''),
  );
  const [home = '', second = '', third = ''] = odds;
  const [draw, away] = odds.length > 2 ? [second, third] : ['', second];
  return new SelectItemEvent(
    { item_list_id: list, item_list_name: list, items: [generateEcommerceOddinMatch(match, position)] },
    teamOf(match, 0),
    teamOf(match, 1),
    isoTime(Date.parse(match.datePlannedStart ?? '')),
    home,
    draw,
    away,
    language,
    match.tournament?.sport?.name ?? '',
  );
}
