/*
 * Loads the vendor's tag manager and reports registrations, logins, deposits and matches to it
 * through a command list on the window. loadSportradarTag has to come first, as it creates the
 * list without which send does nothing. Each report ends in send, which has a script element push
 * the event and its payload. Matches are first put into the vendor's words, and those of a sport
 * without an entry in SPORTS go unreported.
 */
import type { MeasuredMatch } from '../../core/analytics/user-steps';
import { loadScript } from '../../core/outside/load-script';
import { account, callOutside, vendorAddress } from './outside-calls';

declare global {
  interface Window {
    srtmCommands?: unknown[];
  }
}

/** The vendor's names of sports, by their code. */
const SPORTS: Partial<Record<string, string>> = {
  S: 'soccer',
  T: 'tennis',
  H: 'ice_hockey',
  B: 'basketball',
  HB: 'handball',
  V: 'volleyball',
  BB: 'baseball',
  TT: 'table_tennis',
  D: 'darts',
  FS: 'futsal',
  M: 'motorcycle_racing',
  FL: 'floorball',
  G: 'golf',
  R: 'rugby',
  AR: 'aussie_rules',
  BA: 'bandy',
  CY: 'cycling',
  SN: 'snooker',
  CT: 'cricket',
  W: 'waterpolo',
  BD: 'badminton',
  BV: 'beach_volley',
  SQ: 'squash',
  F1: 'formula_1',
  HR: 'horse_racing',
  BS: 'beach_soccer',
  PE: 'pesapallo',
  CS: 'counter_strike',
  LL: 'league_of_legends',
  D2: 'dota_2',
  MM: 'mma',
};

const STATUS: Partial<Record<number, string>> = {
  0: 'not_started',
  1: 'finished',
  2: 'postponed',
  3: 'abandoned',
  6: 'live',
  7: 'interrupted',
};

const FIRST_DEPOSIT = 'first_deposit';

const script = (): string | null => vendorAddress('sportradarTags.host', 'dist/tag-manager.js');

export function loadSportradarTag(): void {
  const [id, address] = [account('sportradarTagsId'), script()];
  if (!id || !address) return;
  // A list that already exists is kept, with the commands in it, and it is there before the script
  // that is told its name.
  window.srtmCommands ??= [];
  void loadScript(`${address}?id=${encodeURIComponent(id)}`, { 'data-srtmn': 'srtmCommands' });
}

function send(elementId: string, event: string, payload: object): void {
  // The call replaces the element of the same id, so reports that should stand side by side need
  // different ids.
  if (account('sportradarTagsId') && script() && window.srtmCommands)
    callOutside(elementId, 'srtmCommands.push', { event, payload });
}

export function loadSportradarRegistrationStart(): void {
  send('srt_script_reg_start', 'track.user.registration', { action: 'start' });
}

export function loadSportradarRegistrationFinish(userId: string): void {
  send('srt_script_reg_finish', 'track.user.registration', { action: 'complete', userId });
}

export function loadSportradarLogin(userId: string): void {
  send('srt_script_login', 'track.user.login', { action: 'complete', userId });
}

export interface Deposit {
  userId: string;
  transactionId?: string;
  amount?: number;
  currency?: string;
}

export function loadSportradarDeposit({ userId, ...values }: Deposit, isFirst: boolean): void {
  // Drops what is empty or zero: { amount: 20, currency: '' } becomes { amount: 20 }. The user id
  // was taken out beforehand and is sent in any case.
  const given = Object.fromEntries(Object.entries(values).filter(([, value]) => value));
  // Spreading false adds nothing, so the label is there only for a first deposit.
  const payload = { action: 'created', ...(isFirst && { label: FIRST_DEPOSIT }), userId, ...given };
  send(isFirst ? 'srt_script_first_deposit' : 'srt_script_deposit', 'track.betting.deposit', payload);
}

export function loadSportradarMatchPage(match: MeasuredMatch, language: string): void {
  sendMatch('srt_script_match', 'srt.retargeting', match, language);
}

export function loadSportradarMatchBetSlip(match: MeasuredMatch, language: string): void {
  sendMatch('srt_script_match_betslip', 'srt.betslip', match, language);
}

function sendMatch(elementId: string, event: string, match: MeasuredMatch, language: string): void {
  const sportsEvent = sportsEventOf(match, language);
  if (sportsEvent) send(elementId, event, { sportsEvent });
}

/** Null for a sport that the vendor doesn't know. */
export function sportsEventOf(match: MeasuredMatch, language: string): Record<string, string> | null {
  // These defaults stand in for undefined only, not for null.
  const { id, home = '', away = '', kickOffTime, status, leagueName = '', odds } = match;
  const sport = SPORTS[match.sport ?? ''];
  if (!sport) return null;
  // Odds are looked up by tip type: with { 1: 2.5, 2: 3 }, type 1 gives "2.5" and type 3 gives an
  // empty text.
  const oddOf = (tipType: number): string => String(odds?.[tipType] ?? '');
  // getTimezoneOffset counts the minutes behind UTC, hence the minus below: -60 becomes 60 ahead.
  // It is asked of the kick-off and not of today, as summer time may begin or end in between. A
  // status without an entry in STATUS, or none at all, gives an empty text.
  return {
    match_id: String(id ?? ''),
    sr_match_id: '',
    team_home_name: home,
    team_home_name_short: '',
    team_home_logo: '',
    team_away_name: away,
    team_away_name_short: '',
    team_away_logo: '',
    scheduled: kickOffTime ? localTime(kickOffTime, -new Date(kickOffTime).getTimezoneOffset()) : '',
    status: STATUS[status ?? -1] ?? '',
    tournament_name: leagueName,
    sport,
    ...(odds && { odds_home: oddOf(1), odds_draw: oddOf(2), odds_away: oddOf(3) }),
    language,
  };
}

/** "2026-05-01T20:30+01:00". `ahead`: the minutes by which local time is ahead of UTC. */
export function localTime(time: number, ahead: number): string {
  // Shifts the moment and reads it as if it were UTC, so the digits are those of the local clock:
  // 19:30 UTC with 330 ahead reads 01:00 on the next day. The cut after 16 characters drops the
  // seconds and the "Z", which would contradict the offset.
  const clock = new Date(time + ahead * 60_000).toISOString().slice(0, 16);
  const twoDigits = (value: number): string => String(value).padStart(2, '0');
  // The sign is written separately because rounding down a negative number would give the wrong
  // hour: -210 has to become 3 hours and 30 minutes, but -210 / 60 rounds down to -4.
  const away = Math.abs(ahead);
  return `${clock}${ahead > 0 ? '+' : '-'}${twoDigits(Math.floor(away / 60))}:${twoDigits(away % 60)}`;
}
