/*
 * Checks how a tournament is classed and how its fields become rows, above all when fields are
 * missing. `rowsOf` turns the rows into an object from label to value, with a `text` that returns
 * the key itself, so the expectations name keys instead of translations.
 */
import { formatDate } from '@angular/common';
import { startClient } from '../../../testing/core';
import type { PokerTournament } from './poker-records';
import { getGameType, tournamentRows } from './tournament';

beforeEach(() => {
  startClient({ ccyForDisplay: 'EUR' });
});

// Zero and missing mean the same here. The last row has an add-on and no buy-in, and is a Reentry
// all the same.
it.each<[string, Partial<PokerTournament>]>([
  ['Freeroll', {}],
  ['Freeroll', { buyin: 0, addoncount: 0, rebuycount: 0 }],
  ['Freezout', { buyin: 500 }],
  ['Reentry', { buyin: 500, rebuycount: 1 }],
  ['Reentry', { addoncount: 1 }],
])('calls a tournament a %s: %o', (type, tournament) => {
  expect(getGameType(tournament)).toBe(type);
});

const starttournament = Date.UTC(2026, 0, 5, 18, 30);
const rowsOf = (tournament: Partial<PokerTournament>): Record<string, string | number> =>
  Object.fromEntries(
    tournamentRows({ name: 'Cup', starttournament, ...tournament }, (key) => key).map(({ label, value }) => [
      label,
      value,
    ]),
  );

it('tells all of a tournament, and what the platform has left out', () => {
  // Formatted in the same way as in the code, so the expected text holds in whatever time zone the
  // test runs.
  const start = formatDate(starttournament, 'dd, MMM, HH:mm', 'en-US');
  // `toEqual` also proves that the row for the start of registration is absent when there is no
  // such time.
  expect(rowsOf({})).toEqual({
    poker_tournament_type: 'Freeroll',
    poker_start_tournament: start,
    'global.payIn': ' - ',
    poker_registration_condition: ' - ',
    poker_guaranteed_amount: ' - ',
    poker_start_stack: 0,
    poker_rebuy_option: 'global.no',
    poker_addon_option: 'global.no',
    poker_game_type: '',
    poker_tournament_status: '',
    poker_table_size: 0,
  });
  // Amounts are in hundredths: 500 and 50 become 5.00 and 0.50, and 2500 becomes 25.00.
  const full = { buyin: 500, entryfee: 50, minrake: 2500, minhandsplayed: 100, gametype: 2, status: 1 };
  expect(rowsOf({ ...full, startregistration: starttournament, rebuycount: 2 })).toMatchObject({
    poker_start_registration: start,
    'global.payIn': '5.00 EUR + 0.50 EUR',
    poker_registration_condition:
      'poker_tournament_min_rake\u00a025.00 EUR,\u00a0poker_tournament_min_handplayed\u00a0100',
    poker_rebuy_option: 'global.yes',
    poker_game_type: 'poker_gametype_2',
    poker_tournament_status: 'tournament_status_announce',
  });
});
