import type { ParameterContent } from '../../src/app/core/config/parameters';

/** What the money of a ticket depends on. */
export interface Play {
  stake: number;
  systems: PlayedSystem[];
}

export interface PlayedSystem {
  /** How many of the matches have to win; each number is played. */
  hits: number[];
  matches: PlayedMatch[];
}

export interface PlayedMatch {
  /** A lost bet counts with the odd 0, a void one with 1. */
  tips: { odd: number; live: boolean }[];
  riskLevel?: number;
  bonusDisabled?: boolean;
}

export interface Money {
  combinations: number;
  /** Of the worst combination. */
  minOdd: number;
  /** Of all combinations together. */
  maxOdd: number;
  minWin: number;
  /** When everything wins: with bonus, before tax. */
  maxWin: number;
  bonusPercent: number;
  bonus: number;
  tax: number;
}

/** The parameters of the installation: null for one that isn't set. */
export type Rules = (name: string) => ParameterContent;

const number = (rules: Rules, name: string): number => Number(rules(name) ?? 0);

/** Works a ticket out combination by combination; null when there are more than the operator takes. */
export function moneyOf(
  { stake, systems }: Play,
  rules: Rules,
  most = number(rules, 'BET_MAX_BROJ_KOMBINACIJA') || 10_000,
): Money | null {
  let combinations = 0;
  let maxOdd = 0;
  let minOdd = Infinity;
  for (const odd of oddsOf(systems)) {
    if (++combinations > most) return null;
    maxOdd += odd;
    minOdd = Math.min(minOdd, odd);
  }
  if (combinations === 0) return null;

  const matches = systems.flatMap((system) => system.matches);
  const limit = limitOf(matches, rules);
  const won = (stake / combinations) * maxOdd;
  const bonusPercent = combinations === 1 ? bonusPercentOf(matches, rules) : 0;
  const bonus = Math.min((won * bonusPercent) / 100, Math.max(0, limit - won));
  const paid = (amount: number): number =>
    rounded(Math.min(limit, rules('BET_BONUS_TO_FREEBET') === true ? amount : amount + bonus), rules);
  const maxWin = paid(won);
  return {
    combinations,
    minOdd,
    maxOdd,
    minWin: paid((stake / combinations) * minOdd),
    maxWin,
    bonusPercent,
    bonus: rounded(bonus, rules),
    tax: taxOf(maxWin, stake, rules),
  };
}

/** The odd of every combination of a ticket: each way to win one system with each way to win the others. */
function* oddsOf([first, ...others]: PlayedSystem[]): Generator<number> {
  if (!first) {
    yield 1;
    return;
  }
  const matches = first.matches.map(({ tips }) => tips.map(({ odd }) => odd));
  for (const hits of first.hits)
    for (const odd of choices(matches, hits)) for (const rest of oddsOf(others)) yield odd * rest;
}

/** Takes so many of the matches, and one bet of each. */
function* choices(matches: number[][], hits: number, from = 0): Generator<number> {
  if (hits === 0) {
    yield 1;
    return;
  }
  for (let place = from; place <= matches.length - hits; place++)
    for (const odd of matches[place] ?? [])
      for (const rest of choices(matches, hits - 1, place + 1)) yield odd * rest;
}

/** Halves go up, also where a number lies a hair below them: 10 at 1.47 and 4.85 is 71.29499…, and pays 71.30. */
export function rounded(amount: number, rules: Rules): number {
  const steps = number(rules, 'B_ZAOKRUZIVANJE') || 100;
  return Math.round(Number((amount * steps).toFixed(6))) / steps;
}

/** "1;5000#2;8000" as pairs. */
const pairsOf = (text: ParameterContent): [number, number][] =>
  String(text ?? '')
    .split('#')
    .filter(Boolean)
    .map((entry) => entry.split(';').map(Number) as [number, number]);

/** The most a ticket pays: the riskiest of its leagues decides. */
function limitOf(matches: PlayedMatch[], rules: Rules): number {
  const live = matches.some(({ tips }) => tips.some((tip) => tip.live));
  const usual = number(rules, live ? 'BET_LIVE_MAX_ISPLATA' : 'BET_MAKSIMALNA_ISPLATA');
  const byRisk = new Map(pairsOf(rules('BET_MAX_PAYOUT_PER_RISK_LEVEL')));
  return Math.min(...matches.map(({ riskLevel }) => byRisk.get(riskLevel ?? NaN) ?? usual));
}

function bonusPercentOf(matches: PlayedMatch[], rules: Rules): number {
  const least = number(rules, 'BET_MINIMALNA_KVOTA_ZA_BONUS');
  const counted = matches.filter(
    (match) => !match.bonusDisabled && match.tips.some(({ odd }) => odd >= least),
  );
  const tips = matches.flatMap((match) => match.tips);
  const liveTable = tips.every(({ live }) => live) && rules('BONUS_PARAMETERS_LIVE');
  const prematchTable =
    (tips.every(({ live }) => !live) || rules('BET_LIVE_HAS_BONUS') === true) && rules('BONUS_PARAMETERS');
  // The table starts with its length; pairs of a number of matches and its percentage follow.
  const [length = 0, ...pairs] = String(liveTable || prematchTable || '0')
    .split('#')
    .map(Number);
  return counted.length > length ? 0 : (pairs[2 * counted.length - 1] ?? 0);
}

/** Of what part of a win the tax is taken, by its kind. */
const taxed: Partial<Record<string, (win: number, stake: number, free: number) => number>> = {
  MK2: (win, stake) => win - stake,
  RSR: (win, stake) => win - stake,
  SR: (win, _stake, free) => win - free,
  UG: (win, _stake, free) => win - free,
  RO: (win, _stake, free) => win - free,
};

export function taxOf(win: number, stake: number, rules: Rules): number {
  const type = rules('BET_TAX_TYPE');
  const free = number(rules, 'BET_MAX_NEOPOREZIVI_DOBITAK');
  if (!type || win === 0 || win < free) return 0;
  const base = taxed[String(type)]?.(win, stake, free) ?? win;
  if (base <= 0) return 0;
  const ranges = rules('BET_TAXRATE_RANGES');
  const rate =
    ranges === null
      ? number(rules, 'BET_TAXRATE')
      : (pairsOf(ranges).findLast(([, from]) => base > from)?.[0] ?? 0);
  const tax = (base * rate) / 100;
  return type === 'RO' ? Math.round(tax) : rounded(tax, rules);
}
