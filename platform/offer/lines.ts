import type { Outcome } from './chances';
import type { Fixture } from './fixtures';
import { gameOf } from './games';
import type { Lines, Market, Pick } from './market';
import { findPick, isFlat, marketsOf, tipTypeOf } from './markets';
import type { Prospects, Special } from './prospects';

/** A market with one special value, and what it pays. */
export interface Line {
  market: Market;
  /** As the offer writes it; "NULL" for none. */
  value: string;
  /** By tip type. */
  odds: Map<number, number>;
}

/** What the operator keeps of every 100 that are paid out. */
const MARGIN = 0.06;

/** Markets that are as good as decided are not offered. */
const SURE = 0.975;

export function linesOf(
  fixture: Fixture,
  prospects: Prospects,
  when: 'prematch' | 'live',
  markets = marketsOf(fixture.sport),
): Line[] {
  return markets
    .filter((market) => (market.when ?? when) === when)
    .flatMap((market) =>
      specialsOf(market, fixture, prospects).flatMap((special) => {
        const odds = oddsOf(market, special, prospects);
        return odds ? [{ market, value: write(market, special, fixture.sport), odds }] : [];
      }),
    );
}

/** Whether a bet has won: null when the stake goes back. Asked of an ended match. */
export function hasWon(prospects: Prospects, sport: string, tipType: number, value: string): boolean | null {
  const found = findPick(sport, tipType);
  if (!found) return null;
  const special = read(value);
  const { scope, reading } = found.market;
  const chance = chanceOf(found.pick, prospects.of(scope, reading, special), special.line);
  return chance === null ? null : chance > 0.5;
}

/** Null when nothing can come of it but the stake. */
function chanceOf({ wins }: Pick, outcomes: readonly Outcome[], line = 0): number | null {
  let won = 0;
  let lost = 0;
  for (const [home, away, chance] of outcomes) {
    const result = wins(home, away, line);
    if (result === true) won += chance;
    else if (result === false) lost += chance;
  }
  return won + lost > 0 ? won / (won + lost) : null;
}

function oddsOf(market: Market, special: Special, prospects: Prospects): Map<number, number> | null {
  const outcomes = prospects.of(market.scope, market.reading, special);
  const chances = market.picks.map((pick) => chanceOf(pick, outcomes, special.line) ?? 0);
  if (chances.every((chance) => chance === 0) || chances.some((chance) => chance > SURE)) return null;
  const odds = new Map<number, number>();
  priced(chances).forEach((odd, pick) => {
    if (odd > 1 && odd <= 250) odds.set(tipTypeOf(market, pick), odd);
  });
  return odds.size > 0 ? odds : null;
}

/**
 * Odds with the margin in them. Each chance grows by the same factor against its opposite, so that none
 * reaches certainty and outsiders carry more of the margin, as is usual.
 */
export function priced(chances: readonly number[]): number[] {
  const wanted = chances.reduce((sum, chance) => sum + chance, 0) * (1 + MARGIN);
  const grown = (chance: number, factor: number): number =>
    (factor * chance) / (1 - chance + factor * chance);
  let low = 1;
  let high = 8;
  for (let step = 0; step < 14; step++) {
    const factor = (low + high) / 2;
    if (chances.reduce((sum, chance) => sum + grown(chance, factor), 0) < wanted) low = factor;
    else high = factor;
  }
  return chances.map((chance) => (chance > 0.001 ? rounded(1 / grown(chance, low)) : 0));
}

/** Odds are written in steps that grow with them. */
function rounded(odd: number): number {
  const step = odd < 3 ? 0.01 : odd < 6 ? 0.05 : odd < 10 ? 0.1 : odd < 20 ? 0.5 : 1;
  return Number((Math.round(odd / step) * step).toFixed(2));
}

function specialsOf(market: Market, fixture: Fixture, prospects: Prospects): Special[] {
  const { scope, reading, lines, players } = market;
  if (players) return [...fixture.home.players, ...fixture.away.players].map((player) => ({ player }));
  return partsOf(market, fixture, prospects).flatMap((part): Special[] =>
    lines
      ? linesAround(lines, prospects.of(scope, reading, part)).map((line) => ({ ...part, line }))
      : [part],
  );
}

/** The running period or set and the next one; of goals only the next. */
function partsOf({ parts }: Market, { sport }: Fixture, { standing }: Prospects): Special[] {
  if (!parts) return [{}];
  if (parts === 'goalnr') return [{ part: standing.goals.length + 1 }];
  const game = gameOf(sport);
  const count = game.kind === 'timed' ? game.periods.length : game.phases.length;
  const running = standing.scores.length;
  return [running, running + 1].filter((part) => part <= count).map((part) => ({ part }));
}

/** The line that splits the chances best, and its neighbours. */
function linesAround({ key, step, around }: Lines, outcomes: readonly Outcome[]): number[] {
  const values = outcomes
    .map(([home, away, chance]) => ({ value: key === 'total' ? home + away : home - away, chance }))
    .sort((a, b) => a.value - b.value);
  let below = 0;
  let middle = 0;
  for (const { value, chance } of values) {
    middle = value - (below + chance / 2 > 0.5 ? 0.5 : -0.5);
    below += chance;
    if (below >= 0.5) break;
  }
  return Array.from({ length: 2 * around + 1 }, (_, place) => {
    const line = middle + (place - around) * step;
    return key === 'total' ? line : -line;
  }).filter((line) => key === 'hcp' || line > 0);
}

function write({ lines, parts }: Market, { line, part, player }: Special, sport: string): string {
  if (isFlat(sport)) return line === undefined ? 'NULL' : String(line);
  const pairs = [
    player && `player=${player}`,
    part && parts && `${parts}=${part}`,
    line !== undefined && lines && `${lines.key}=${line}`,
  ];
  return pairs.filter(Boolean).join(',') || 'NULL';
}

function read(value: string): Special {
  if (!value.includes('=')) return value === 'NULL' || value === '' ? {} : { line: Number(value) };
  const pairs = new Map(value.split(',').map((pair) => pair.split('=') as [string, string]));
  const line = pairs.get('total') ?? pairs.get('hcp');
  const part = pairs.get('part') ?? pairs.get('goalnr');
  const player = pairs.get('player');
  return {
    ...(line ? { line: Number(line) } : {}),
    ...(part ? { part: Number(part) } : {}),
    ...(player ? { player } : {}),
  };
}
