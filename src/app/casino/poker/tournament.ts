import { formatDate } from '@angular/common';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import type { Text } from '../../core/texts/texts';
import type { PokerTournament } from './poker-records';

const NONE = ' - ';
/**
 * Created by hand and shared, as these are plain functions without injection.
 */
const money = new CurrencyFormatPipe();

/** With a no-break space, so that an amount keeps to what it is for. */
const inPlace = (name: string, value: string | number): string => `${name}\u00a0${String(value)}`;
const inMoney = (hundredths: number): string => money.transform(hundredths / 100);
/**
 * The month's name stays English whatever the language of the app; the hour is that of the
 * device's time zone.
 */
const dayAndTime = (time: number): string => formatDate(time, 'dd, MMM, HH:mm', 'en-US');

export function getGameType({ buyin, addoncount, rebuycount }: Partial<PokerTournament>): string {
  // Comes before the buy-in, so a tournament with rebuys or add-ons is a Reentry even when entry
  // costs nothing.
  if (addoncount || rebuycount) return 'Reentry';
  return buyin ? 'Freezout' : 'Freeroll';
}

export interface TournamentRow {
  /**
   * A text key. The details view tracks its rows by it, so it must not occur twice in one list.
   */
  label: string;
  value: string | number;
}

/** All that is known of a tournament, in the language of the moment. */
export function tournamentRows(tournament: PokerTournament, text: Text): TournamentRow[] {
  const { buyin, entryfee, minrake, minhandsplayed, guaranteedamount, startregistration } = tournament;
  // Parts that are 0 or missing drop out: 500 and 50 give two amounts joined by " + ", 0 and 50
  // give just the second, and neither gives the dash.
  const price = [buyin, entryfee].flatMap((part) => (part ? [inMoney(part)] : []));
  const conditions = [
    minrake ? inPlace(text('poker_tournament_min_rake'), inMoney(minrake)) : '',
    minhandsplayed ? inPlace(text('poker_tournament_min_handplayed'), minhandsplayed) : '',
  ].filter(Boolean);
  const yesOrNo = (count = 0): string => text(count > 0 ? 'global.yes' : 'global.no');
  // A number without an entry in the tables gives an empty text, and `text` isn't asked for a key
  // that doesn't exist.
  const named = (key: string | undefined): string => (key ? text(key) : '');

  return [
    { label: 'poker_tournament_type', value: getGameType(tournament) },
    ...(startregistration
      ? [{ label: 'poker_start_registration', value: dayAndTime(startregistration) }]
      : []),
    { label: 'poker_start_tournament', value: dayAndTime(tournament.starttournament) },
    { label: 'global.payIn', value: price.join(' + ') || NONE },
    { label: 'poker_registration_condition', value: conditions.join(',\u00a0') || NONE },
    { label: 'poker_guaranteed_amount', value: guaranteedamount ? inMoney(guaranteedamount) : NONE },
    { label: 'poker_start_stack', value: tournament.startingchips ?? 0 },
    { label: 'poker_rebuy_option', value: yesOrNo(tournament.rebuycount) },
    { label: 'poker_addon_option', value: yesOrNo(tournament.addoncount) },
    { label: 'poker_game_type', value: named(gameTypes[tournament.gametype ?? 0]) },
    { label: 'poker_tournament_status', value: named(statuses[tournament.status ?? 0]) },
    { label: 'poker_table_size', value: tournament.tablesize ?? 0 },
  ];
}

/**
 * 0, which also stands for a missing field, has no entry in either table.
 */
const gameTypes: Partial<Record<number, string>> = { 1: 'poker_game_type_1', 2: 'poker_gametype_2' };
const statuses: Partial<Record<number, string>> = {
  1: 'tournament_status_announce',
  2: 'header.registration',
};
