import type { Words } from '../language';
import type { Reading } from './chances';
import type { Scope } from './prospects';

/** A market as one sport offers it. Its picks say who has won; odds and settlement both follow from that. */
export interface Market {
  /** The same in every sport. Its tip types are this number followed by the place of the pick. */
  number: number;
  /** Name template. */
  name: Words;
  filter: Filter;
  scope: Scope;
  reading: Reading;
  picks: Pick[];
  lines?: Lines;
  /** Offered for the running and the next period or set, or for the next goal. */
  parts?: 'part' | 'goalnr';
  /** Says in a match row which of them it is, since the row's heading stands for all. */
  which?: Words;
  /** Offered for each player. */
  players?: boolean;
  /** Its place among the columns of the match rows. */
  row?: number;
  /** Buttons side by side on the match page. */
  perRow?: number;
  when?: 'prematch' | 'live';
}

/** One row of a sport's table of markets. */
export const market = (
  number: number,
  name: Words,
  filter: Filter,
  [scope, reading]: [Scope, Reading],
  picks: Pick[],
  details: Partial<Market> = {},
): Market => ({ number, name, filter, scope, reading, picks, ...details });

export interface Pick {
  caption: Words;
  label?: Words;
  /** Null gives the stake back. */
  wins: (home: number, away: number, line: number) => boolean | null;
}

export interface Lines {
  key: 'total' | 'hcp';
  step: number;
  /** How many lines there are on each side of the balanced one. */
  around: number;
}

export const totals = (step: number, around: number): Partial<Market> => ({
  lines: { key: 'total', step, around },
});

export const handicaps = (step: number, around: number): Partial<Market> => ({
  lines: { key: 'hcp', step, around },
});

/** The buttons that narrow a match page, in their order. */
export const filters = {
  main: ['Main', 'Osnovno'],
  goals: ['Goals', 'Golovi'],
  points: ['Points', 'Poeni'],
  halves: ['Halves', 'Poluvremena'],
  parts: ['Sets and periods', 'Setovi i periodi'],
  handicap: ['Handicap', 'Hendikep'],
  players: ['Players', 'Igrači'],
  corners: ['Corners', 'Korneri'],
} satisfies Record<string, Words>;

export type Filter = keyof typeof filters;

export const same = (text: string): Words => [text, text];

export const HOME: Pick = { caption: same('1'), label: same('$h'), wins: (home, away) => home > away };
export const DRAW: Pick = {
  caption: same('X'),
  label: ['Draw', 'Nerešeno'],
  wins: (home, away) => home === away,
};
export const AWAY: Pick = { caption: same('2'), label: same('$a'), wins: (home, away) => home < away };

export const threeWay = [HOME, DRAW, AWAY];
export const twoWay = [HOME, AWAY];

export const doubleChance: Pick[] = [
  { caption: same('1X'), label: ['$h or draw', '$h ili nerešeno'], wins: (home, away) => home >= away },
  { caption: same('12'), label: ['$h or $a', '$h ili $a'], wins: (home, away) => home !== away },
  { caption: same('X2'), label: ['Draw or $a', 'Nerešeno ili $a'], wins: (home, away) => home <= away },
];

/** A draw gives the stake back. */
export const drawNoBet: Pick[] = twoWay.map((pick) => ({
  ...pick,
  wins: (home, away, line) => (home === away ? null : pick.wins(home, away, line)),
}));

export const underOver: Pick[] = [
  {
    caption: ['Under', 'Manje'],
    label: ['Under {total}', 'Manje od {total}'],
    wins: (home, away, line) => home + away < line,
  },
  {
    caption: ['Over', 'Više'],
    label: ['Over {total}', 'Više od {total}'],
    wins: (home, away, line) => home + away > line,
  },
];

export const handicap: Pick[] = [
  { caption: same('1'), label: same('$h {+hcp}'), wins: (home, away, line) => home + line > away },
  { caption: same('2'), label: same('$a {-hcp}'), wins: (home, away, line) => home + line < away },
];

export const yesNo = (wins: (home: number, away: number) => boolean): Pick[] => [
  { caption: ['Yes', 'Da'], wins },
  { caption: ['No', 'Ne'], wins: (home, away) => !wins(home, away) },
];

export const oddEven: Pick[] = [
  { caption: ['Odd', 'Nepar'], wins: (home, away) => (home + away) % 2 === 1 },
  { caption: ['Even', 'Par'], wins: (home, away) => (home + away) % 2 === 0 },
];

export const exactly = (home: number, away: number): Pick => ({
  caption: same(`${home}:${away}`),
  wins: (scored, conceded) => scored === home && conceded === away,
});
