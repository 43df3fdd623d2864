import type { EsportsMatch } from '../core/analytics/esports-match';
import { esportsListEvents, esportsSelectEvent } from './esports-events';

const match = (id: number, odds: (number | null)[] = [], state = 'STARTED'): EsportsMatch => ({
  id: String(id),
  state,
  datePlannedStart: '2026-12-24T10:00:00Z',
  teams: [{ team: { name: 'Home' } }, { team: { name: 'Away' } }],
  tournament: { name: 'Cup', sport: { name: 'Arena' } },
  mainMarketGroups: [{ markets: [{ outcomes: odds.map((odd) => ({ odds: odd })) }] }],
});

it('tells of a long list in parts, each counted from 1', () => {
  const matches = Array.from({ length: 45 }, (_, id) => match(id));
  const events = esportsListEvents(matches, 'live').map(({ ecommerce }) => ecommerce);
  expect(events.map(({ items }) => [items.length, items[0]?.index, items[0]?.item_id])).toEqual([
    [20, 1, '0'],
    [20, 1, '20'],
    [5, 1, '40'],
  ]);
  expect(esportsListEvents([], 'live')).toEqual([]);
});

it.each([
  [match(1, [1.5, 2.5]), ['live', 'Live', '1.5', '', '2.5']],
  [match(1, [1.5, 3, 2.5], 'CLOSED'), ['results', 'Result', '1.5', '3', '2.5']],
  [{ id: '1' }, ['upcoming', 'Prematch', '', '', '']],
])('tells of a match with its list and odds: %#', (shown, expected) => {
  const { ecommerce, odds_home, odds_draw, odds_away } = esportsSelectEvent(shown, 3, 'en');
  const [item] = ecommerce.items;
  expect([ecommerce.item_list_id, item?.item_category4, odds_home, odds_draw, odds_away]).toEqual(expected);
  expect(item?.index).toBe(3);
});
