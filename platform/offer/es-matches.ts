/*
 * Turns fixtures into the records that the client gets for prematch matches, with their odds. The
 * lines of a fixture are worked out at the first request and kept, so that records, single odds
 * and later changes all refer to the same numbers. A record then picks from them what the request
 * wants and writes it in one of two shapes, depending on whether the sport is flat.
 */
import type { EsMatch } from '../../src/app/offer/es-match';
import { Language, Words, wordsIn } from '../language';
import { allSports } from '../sports';
import { paramOf, rowMarkets } from './catalogue';
import { Fixture, matchOf } from './fixtures';
import { Line, linesOf } from './lines';
import { isFlat, marketsOf } from './markets';
import { Prospects } from './prospects';
import { standingBefore } from './standing';

const NOTES: Words[] = [
  ['Neutral ground', 'Neutralan teren'],
  ['Second leg; the first ended 1:1', 'Revanš; prvi meč se završio 1:1'],
  ['Played without spectators', 'Igra se bez publike'],
];

/**
 * Match code 1150 is 23 times 50, so it has a note; 1150 % 3 leaves 1, which picks the second one.
 */
export const noteOn = (matchCode: number): Words | null =>
  matchCode % 23 === 0 ? (NOTES[matchCode % NOTES.length] ?? null) : null;

/**
 * The number is the place in `allSports` counted from 1, with two digits: the sport at index 0
 * gets '01#' and its code.
 */
export const sportTokenOf = (sport: string): string => {
  const place = allSports.findIndex(({ code }) => code === sport);
  return `${String(place + 1).padStart(2, '0')}#${sport}`;
};

export const riskLevelOf = ({ league }: Fixture): number => (league.top ? 1 : 3);

export const isBonusDisabled = ({ sport }: Fixture): boolean => sport === 'G';

/** With how many others a match has to be combined, itself among them. */
export const conditionOf = (fixture: Fixture): number | null =>
  matchOf(fixture).matchCode % 17 === 0 ? 3 : null;

/** What a request wants to know of the odds of a match. */
export type Shown = 'all' | 'row' | ReadonlySet<number>;

/**
 * `row` is built from `lines` in advance and doesn't follow them by itself. `oddsCount` covers all
 * lines, however few a request shows.
 */
interface Prepared {
  lines: Line[];
  row: Odds;
  oddsCount: number;
}

type Odds = Pick<EsMatch, 'odds' | 'betMap' | 'params'>;

/** The records of prematch matches. The odds of each are worked out once. */
export class EsMatches {
  /**
   * The key is the fixture object, not its id. The weak map lets the odds go once nobody holds the
   * fixture any more.
   */
  private readonly prepared = new WeakMap<Fixture, Prepared>();

  record(fixture: Fixture, language: Language, shown: Shown): EsMatch {
    const { lines, oddsCount, row } = this.prepare(fixture);
    const { id, matchCode, sport, league, home, away, kickOff, round } = fixture;
    // The note belongs to the whole match, so a part of it carries the same one, though its own
    // code differs.
    const note = noteOn(matchOf(fixture).matchCode);
    const odds =
      shown === 'row'
        ? row
        : oddsRecord(sport, lines, shown === 'all' ? undefined : (tipType) => shown.has(tipType));
    return {
      id,
      matchCode,
      sport,
      sportToken: sportTokenOf(sport),
      home: home.name,
      away: away.name,
      leagueName: league.name,
      leagueId: league.id,
      leagueToken: String(league.id).padStart(5, '0'),
      leagueType: 'L',
      leagueRiskLevel: riskLevelOf(fixture),
      round,
      ticketPrintType: 0,
      bonusDisabled: isBonusDisabled(fixture),
      kickOffTime: kickOff,
      conditions: conditionOf(fixture)?.toString() ?? null,
      matchInfo: note && wordsIn(language, note),
      oddsCount,
      ...odds,
      brMatchId: 40_000_000 + matchCode,
    };
  }

  odd(fixture: Fixture, tipType: number, value: string): number | null {
    // Value and tip type have to fit together, since different markets can have lines with the
    // same value.
    const line = this.prepare(fixture).lines.find((one) => one.value === value && one.odds.has(tipType));
    return line?.odds.get(tipType) ?? null;
  }

  /** The trader moves an odd. */
  change(fixture: Fixture, tipType: number, value: string, odd: number): void {
    const prepared = this.prepare(fixture);
    const line = prepared.lines.find((one) => one.value === value && one.odds.has(tipType));
    line?.odds.set(tipType, odd);
    // Full records are put together anew from the lines each time, but the row is stored and would
    // go on showing the old odd. The count stays right, because only an odd that exists is
    // replaced.
    prepared.row = rowRecord(fixture.sport, prepared.lines);
  }

  private prepare(fixture: Fixture): Prepared {
    let prepared = this.prepared.get(fixture);
    if (!prepared) {
      const { sport } = fixture;
      const lines = linesOf(fixture, new Prospects(fixture, standingBefore(fixture)), 'prematch');
      prepared = {
        lines,
        row: rowRecord(sport, lines),
        oddsCount: lines.reduce((sum, { odds }) => sum + odds.size, 0),
      };
      this.prepared.set(fixture, prepared);
    }
    return prepared;
  }
}

function rowRecord(sport: string, lines: Line[]): Odds {
  // Markets are compared as objects, so the lines have to carry the very ones that `marketsOf`
  // returns.
  const inRow = new Set(rowMarkets(marketsOf(sport)));
  return oddsRecord(
    sport,
    lines.filter(({ market }) => inRow.has(market)),
  );
}

function oddsRecord(sport: string, lines: Line[], wanted?: (tipType: number) => boolean): Odds {
  const entries = lines.flatMap(({ market, value, odds }) =>
    [...odds]
      .filter(([tipType]) => wanted?.(tipType) ?? true)
      .map(([tipType, odd]) => ({ market, value, tipType, odd })),
  );
  // Flat odds have the tip type as their only key, so there is room for one odd each; the special
  // value goes into `params` under the name of its market, and 'NULL' is left out.
  if (isFlat(sport)) {
    return {
      odds: Object.fromEntries(entries.map(({ tipType, odd }) => [tipType, odd])),
      betMap: null,
      params: Object.fromEntries(
        entries.filter(({ value }) => value !== 'NULL').map(({ market, value }) => [paramOf(market), value]),
      ),
    };
  }
  const betMap: NonNullable<EsMatch['betMap']> = {};
  // Here each tip type holds many values: an odd of 1.85 on 302 at 'total=2.5' becomes
  // `betMap[302]['total=2.5']` with `ov` 1.85. 'NULL' stays as a key like the others.
  for (const { tipType, value, odd } of entries) (betMap[tipType] ??= {})[value] = { s: 'U', ov: odd };
  return { odds: null, betMap, params: {} };
}
