import type { Points } from './chances';

/** How the sports are played, as far as odds and scores need it. */
export type Game = TimedGame | SetGame;

export interface Period {
  /** As the live results name it. */
  phase: string;
  /** Minutes that it takes. */
  minutes: number;
  /** Minutes that its clock shows. */
  clock: number;
  /** Its part of all that is scored in a match. */
  share: number;
}

/** Sides score in the course of time. */
export interface TimedGame {
  kind: 'timed';
  /** What average sides score against each other, home and away. */
  scores: [number, number];
  /** How much a difference in strength changes that. */
  swing: number;
  periods: Period[];
  /** Played when the score is level at the end. */
  overtime?: Period;
  /** Minutes between periods. */
  pause: number;
  /** What one score can count, each as likely as its share says. */
  points: Points;
  /** Seconds without bets after a score. */
  stop: number;
  /** What else happens to each side in an average match. */
  incidents?: Record<Incident, [home: number, away: number]>;
}

export type Incident = 'corner' | 'yellow' | 'red' | 'penalty';

/** Sides win points, points win sets. */
export interface SetGame {
  kind: 'sets';
  /** Sets that win the match. */
  sets: number;
  /** Points (in tennis games) that win a set, with a lead of two or at the cap. */
  target: number;
  cap?: number;
  /** The target of the deciding set, where it is another. */
  decider?: number;
  /** How much a difference in strength changes the chance to win a point. */
  swing: number;
  /** Seconds from point to point. */
  pace: number;
  phases: string[];
  /** The points of a set are games, which are played by points themselves. */
  games?: boolean;
}

export const ORDINALS = [
  'FIRST',
  'SECOND',
  'THIRD',
  'FOURTH',
  'FIFTH',
  'SIXTH',
  'SEVENTH',
  'EIGHTH',
  'NINTH',
];

const phases = (count: number, name: string): string[] =>
  ORDINALS.slice(0, count).map((ordinal) => `${ordinal}_${name}`);

const periods = (names: string[], minutes: number, clock: number): Period[] =>
  names.map((phase) => ({ phase, minutes, clock, share: 1 / names.length }));

export const games: Record<string, Game> = {
  S: {
    kind: 'timed',
    scores: [1.5, 1.15],
    swing: 0.42,
    pause: 15,
    points: [[1, 1]],
    stop: 25,
    periods: [
      { phase: 'FIRST_HALF', minutes: 47, clock: 45, share: 0.45 },
      { phase: 'SECOND_HALF', minutes: 49, clock: 45, share: 0.55 },
    ],
    incidents: { corner: [5.3, 4.6], yellow: [1.8, 2.1], red: [0.08, 0.1], penalty: [0.14, 0.11] },
  },
  T: {
    kind: 'sets',
    sets: 2,
    target: 6,
    cap: 7,
    swing: 0.035,
    pace: 38,
    games: true,
    phases: phases(3, 'SET'),
  },
  B: {
    kind: 'timed',
    scores: [83, 79],
    swing: 0.06,
    pause: 3,
    stop: 0,
    points: [
      [2, 0.6],
      [3, 0.25],
      [1, 0.15],
    ],
    // The fourth quarter is spelt like this on the wire.
    periods: periods(['FIRST_QUARTER', 'SECOND_QUARTER', 'THIRD_QUARTER', 'FORTH_QUARTER'], 21, 10),
    overtime: { phase: 'EXTRATIME_BASKET', minutes: 10, clock: 5, share: 0.12 },
  },
  V: {
    kind: 'sets',
    sets: 3,
    target: 25,
    decider: 15,
    swing: 0.02,
    pace: 32,
    phases: phases(5, 'SET'),
  },
  HB: {
    kind: 'timed',
    scores: [29.5, 28],
    swing: 0.09,
    pause: 12,
    points: [[1, 1]],
    stop: 0,
    periods: periods(phases(2, 'HALF'), 36, 30),
  },
  H: {
    kind: 'timed',
    scores: [3, 2.6],
    swing: 0.25,
    pause: 15,
    points: [[1, 1]],
    stop: 20,
    periods: periods(phases(3, 'PERIOD'), 35, 20),
    overtime: { phase: 'EXTRATIME_HOCKEY', minutes: 8, clock: 5, share: 0.05 },
  },
  TT: {
    kind: 'sets',
    sets: 3,
    target: 11,
    swing: 0.04,
    pace: 24,
    phases: phases(5, 'SET'),
  },
  E: {
    kind: 'sets',
    sets: 2,
    target: 13,
    swing: 0.04,
    pace: 100,
    phases: phases(3, 'MAP'),
  },
  AF: {
    kind: 'timed',
    scores: [24, 21.5],
    swing: 0.2,
    pause: 6,
    stop: 20,
    points: [
      [7, 0.6],
      [3, 0.4],
    ],
    periods: periods(['FIRST_QUARTER', 'SECOND_QUARTER', 'THIRD_QUARTER', 'FORTH_QUARTER'], 42, 15),
    overtime: { phase: 'EXTRATIME', minutes: 15, clock: 10, share: 0.12 },
  },
  BB: {
    kind: 'timed',
    scores: [4.7, 4.4],
    swing: 0.2,
    pause: 1,
    points: [[1, 1]],
    stop: 15,
    periods: periods(phases(9, 'INNING'), 19, 19),
    overtime: { phase: 'EXTRA_INNING', minutes: 19, clock: 19, share: 0.11 },
  },
  /** Match play: who wins more of the 18 holes. */
  G: {
    kind: 'timed',
    scores: [5.2, 5],
    swing: 0.2,
    pause: 10,
    points: [[1, 1]],
    stop: 0,
    periods: periods(phases(2, 'HALF'), 115, 115),
  },
};

export const gameOf = (sport: string): Game => {
  const game = games[sport];
  if (!game) throw new Error(`Nobody knows how "${sport}" is played`);
  return game;
};
