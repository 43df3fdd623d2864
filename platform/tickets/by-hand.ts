import type { World } from '../world';
import { BetMatch, matchesOf, Slip } from './ticket';

/** What becomes of a ticket that is with the trader. */
export type Verdict =
  { verdict: 'accept' | 'refuse' | 'refuse for now' | 'run out' } | ({ verdict: 'change' } & Change);

/** What the trader would take instead. Odds and special values concern the first bet. */
export interface Change {
  odd?: number;
  value?: string;
  stake?: number;
  /** The code of a match to leave out. */
  without?: number;
}

/** Stakes above this go to the trader. */
export const TRADERS_STAKE = 100;

interface Habit {
  stake: number;
  /** As `npm start` tells it. */
  text: string;
}

const lastMatch = (slip: Slip): BetMatch | undefined => matchesOf(slip).at(-1);

const lowerOdd = (slip: Slip): Change => {
  const odd = matchesOf(slip)[0]?.bets[0]?.odd ?? 2;
  return { odd: Number((1 + (odd - 1) * 0.8).toFixed(2)) };
};

interface TradersHabit extends Habit {
  decide: (slip: Slip) => Verdict;
  /** Cuts the line first, so that nobody hears of the decision. */
  unheard?: boolean;
}

/** How the trader treats certain stakes, so that every road can be walked by hand. All others are accepted. */
export const tradersHabits: TradersHabit[] = [
  { stake: 101, text: 'lowers an odd', decide: (slip) => ({ verdict: 'change', ...lowerOdd(slip) }) },
  { stake: 102, text: 'halves the stake', decide: () => ({ verdict: 'change', stake: 51 }) },
  {
    stake: 103,
    text: 'takes the last match out',
    decide: (slip) => {
      const last = matchesOf(slip).length > 1 ? lastMatch(slip) : undefined;
      return { verdict: 'change', ...(last ? { without: last.fixture.matchCode } : lowerOdd(slip)) };
    },
  },
  { stake: 104, text: 'refuses', decide: () => ({ verdict: 'refuse' }) },
  { stake: 105, text: 'does not answer', decide: () => ({ verdict: 'run out' }) },
  {
    stake: 106,
    text: 'refuses while the line is down',
    decide: () => ({ verdict: 'refuse' }),
    unheard: true,
  },
  {
    stake: 107,
    text: 'lowers an odd while the line is down',
    decide: (slip) => ({ verdict: 'change', ...lowerOdd(slip) }),
    unheard: true,
  },
];

/** Stakes that are refused at once. */
export const REFUSED_STAKE = 66;
export const CHANGED_ODD_STAKE = 67;

/**
 * How a cash-out goes: paid or refused at once, or told later by a notification of this kind. "silence" never
 * says anything.
 */
export type CashOutAnswer =
  | 'pay'
  | 'refuse'
  | 'silence'
  | 'PAYOUT'
  | 'PREPAYMENT_APPROVED'
  | 'PREPAYMENT_CONFIRM_REQUIRED'
  | 'PREPAYMENT_DENIED'
  | 'PREPAYMENT_EXPIRED'
  | 'PREPAYMENT_CONFIRM_DENIED'
  | 'PREPAYMENT_CONFIRM_EXPIRED';

/** How it goes for tickets with certain stakes. */
export const cashOutHabits: (Habit & { answer: CashOutAnswer })[] = [
  { stake: 71, text: 'the trader offers less', answer: 'PREPAYMENT_CONFIRM_REQUIRED' },
  { stake: 72, text: 'the trader approves', answer: 'PREPAYMENT_APPROVED' },
  { stake: 73, text: 'the trader refuses', answer: 'PREPAYMENT_DENIED' },
  { stake: 74, text: 'nobody answers', answer: 'silence' },
];

export const byHand = ({ tickets: { all } }: World): string =>
  [
    'The stake of a ticket decides how it goes:',
    `  up to ${TRADERS_STAKE}: accepted at once, but ${REFUSED_STAKE} is refused, ${CHANGED_ODD_STAKE} finds a changed odd`,
    `  above ${TRADERS_STAKE}: to the trader, who accepts, but`,
    ...tradersHabits.map(({ stake, text }) => `    ${stake}: ${text}`),
    'Cash-out is paid at once up to 50.00 EUR, above that when the trader approves. With these stakes:',
    ...cashOutHabits.map(({ stake, text }) => `  ${stake}: ${text}`),
    '',
    'Anybody can look these tickets up:',
    ...Object.entries({
      won: all.findLast(({ payout }) => payout && payout.win > 0),
      open: all.findLast(({ state }) => state === 'open'),
    }).flatMap(([what, ticket]) => (ticket ? `  code ${ticket.code}, PIN ${ticket.pin}: ${what}` : [])),
  ].join('\n');
