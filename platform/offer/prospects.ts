import {
  addSets,
  homeWins,
  ONE_BY_ONE,
  Outcome,
  playSets,
  race,
  Reading,
  scoreOn,
  spreadOf,
} from './chances';
import { expectedScores, Happening, Pair, pointChance, SCORER_SHARES } from './course';
import { Fixture, matchOf } from './fixtures';
import { gameOf, SetGame, TimedGame } from './games';
import { setTarget } from './set-tally';
import type { Standing } from './standing';

/** What a market is about. */
export type Scope =
  /** The regular time, or the sets. */
  | 'match'
  /** With overtime, so that somebody has won. */
  | 'winner'
  | 'first half'
  | 'second half'
  /** One period or set. */
  | 'part'
  /** All points of all sets. */
  | 'points'
  /** Who leads at half-time, and who at the end: 1, 0 or -1 each. */
  | 'turns'
  /** Who scores a certain goal: [1, 0], [0, 1], or [0, 0] when it never comes. */
  | 'goal'
  /** The goals of one player, as those of the home side. */
  | 'player'
  | 'corners';

/** The special value of a bet, taken apart. */
export interface Special {
  line?: number;
  /** Which period, set or goal, from 1. */
  part?: number;
  player?: string;
}

/** How a match can go on from where it stands. An ended match has one outcome, which settles its bets. */
export class Prospects {
  private readonly known = new Map<string, Outcome[]>();
  private readonly fixture: Fixture;
  /** Whom all bets are about, where there is one. */
  private readonly only: string;

  constructor(
    fixture: Fixture,
    readonly standing: Standing,
  ) {
    this.fixture = matchOf(fixture);
    this.only = fixture.player ?? '';
  }

  /** Nothing when the match doesn't get that far: a third set after two, for instance. */
  of(scope: Scope, reading: Reading, { part = 1, player = this.only }: Special): Outcome[] {
    const key = `${scope}/${reading}/${part}/${player}`;
    let outcomes = this.known.get(key);
    if (!outcomes) {
      const game = gameOf(this.fixture.sport);
      outcomes =
        game.kind === 'timed'
          ? this.timed(game, scope, reading, part, player)
          : this.inSets(game, scope, reading, part);
      this.known.set(key, outcomes);
    }
    return outcomes;
  }

  private timed(game: TimedGame, scope: Scope, reading: Reading, part: number, player: string): Outcome[] {
    const regular = game.periods.length;
    const all = game.periods.map((_, index) => index);
    switch (scope) {
      case 'first half':
        return this.during(game, all.slice(0, regular / 2), reading);
      case 'second half':
        return this.during(game, all.slice(regular / 2), reading);
      case 'part':
        return this.during(game, [part - 1], reading);
      case 'winner':
        return this.withWinner(this.during(game, [...all, regular], 'margin'));
      case 'turns':
        return this.turns(game, all);
      case 'goal':
        return this.goal(game, part);
      case 'player':
        return this.player(game, player);
      case 'corners':
        return this.corners(game, reading);
      default:
        return this.during(game, all, reading);
    }
  }

  private during(game: TimedGame, periods: number[], reading: Reading): Outcome[] {
    const now: Pair = [0, 0];
    for (const period of periods) {
      now[0] += this.standing.scores[period]?.[0] ?? 0;
      now[1] += this.standing.scores[period]?.[1] ?? 0;
    }
    const [home, away] = this.toCome(game, periods);
    return scoreOn(now, spreadOf(home, game.points), spreadOf(away, game.points), reading);
  }

  /** What both sides are expected to score in the rest of these periods. */
  private toCome({ periods, overtime }: TimedGame, among: number[]): Pair {
    const expected = expectedScores(this.fixture);
    const share = among.reduce(
      (sum, index) => sum + ((periods[index] ?? overtime)?.share ?? 0) * (this.standing.left[index] ?? 0),
      0,
    );
    return [expected[0] * share, expected[1] * share];
  }

  /** Level matches go on until somebody wins: the stronger side a little more often. */
  private withWinner(margins: Outcome[]): Outcome[] {
    const [home, away] = expectedScores(this.fixture);
    return margins.flatMap(([margin, , chance]): Outcome[] =>
      margin === 0
        ? [
            [1, 0, (chance * home) / (home + away)],
            [-1, 0, (chance * away) / (home + away)],
          ]
        : [[margin, 0, chance]],
    );
  }

  private turns(game: TimedGame, all: number[]): Outcome[] {
    const first = this.during(game, all.slice(0, all.length / 2), 'margin');
    const second = this.during(game, all.slice(all.length / 2), 'margin');
    return first.flatMap(([lead, , likely]) =>
      second.map(([more, , chance]): Outcome => [Math.sign(lead), Math.sign(lead + more), likely * chance]),
    );
  }

  private goal(game: TimedGame, number: number): Outcome[] {
    const goals = this.goals(game);
    const scored = goals[number - 1];
    if (scored) return [scored.side === 0 ? [1, 0, 1] : [0, 1, 1]];
    const [home, away] = this.toCome(game, [...game.periods.keys()]);
    // As many goals have to fall as are missing up to this one.
    const missing = number - goals.length;
    const never = spreadOf(home + away, ONE_BY_ONE).slice(0, missing);
    const comes = 1 - never.reduce((sum, chance) => sum + chance, 0);
    if (home + away === 0) return [[0, 0, 1]];
    return [
      [1, 0, (comes * home) / (home + away)],
      [0, 0, 1 - comes],
      [0, 1, (comes * away) / (home + away)],
    ];
  }

  /** Overtime decides the winner and nothing else. */
  private goals({ periods }: TimedGame): Happening[] {
    return this.standing.goals.filter(({ period }) => period < periods.length);
  }

  private player(game: TimedGame, name: string): Outcome[] {
    const sides = [this.fixture.home, this.fixture.away];
    const side = sides.findIndex(({ players }) => players.includes(name));
    if (side < 0) return [];
    const place = sides[side]?.players.indexOf(name) ?? 0;
    const mean = (this.toCome(game, [...game.periods.keys()])[side] ?? 0) * (SCORER_SHARES[place] ?? 0);
    const scored = this.goals(game).filter(({ player }) => player === name).length;
    return scoreOn([scored, 0], spreadOf(mean, ONE_BY_ONE), spreadOf(0, ONE_BY_ONE), 'home');
  }

  private corners({ periods, incidents }: TimedGame, reading: Reading): Outcome[] {
    const left = periods.reduce((sum, { share }, index) => sum + share * (this.standing.left[index] ?? 0), 0);
    const [home, away] = incidents?.corner ?? [0, 0];
    const now = this.standing.incidents.corner;
    return scoreOn(now, spreadOf(home * left, ONE_BY_ONE), spreadOf(away * left, ONE_BY_ONE), reading);
  }

  private inSets(game: SetGame, scope: Scope, reading: Reading, part: number): Outcome[] {
    const { scores, sets = [0, 0], over } = this.standing;
    const running = scores.length - 1;
    if (scope === 'part') {
      const ended = scores[part - 1];
      if (ended && (part <= running || over)) return [[...ended, 1]];
      return over ? [] : this.setEnds(game, part - 1);
    }
    const ends = (place: number): Outcome[] => this.setEnds(game, running + place);
    if (scope !== 'points') return over ? [[...sets, 1]] : playSets(game.sets, sets, ends);
    const points = scores
      .slice(0, over ? undefined : running)
      .reduce<Pair>(([home, away], set) => [home + set[0], away + set[1]], [0, 0]);
    if (over) return [[...points, 1]];
    return addSets(game.sets, sets, points, ends, reading === 'margin' ? 'margin' : 'total');
  }

  private setEnds(game: SetGame, set: number): Outcome[] {
    const { scores, game: points } = this.standing;
    const key = `set/${set === scores.length - 1 ? set : game.phases.length === set + 1 ? 'last' : 'next'}`;
    let ends = this.known.get(key);
    if (!ends) {
      const from = set === scores.length - 1 ? scores[set] : undefined;
      const point = pointChance(this.fixture);
      const chance = game.games ? homeWins(race(point, { target: 4 }, [0, 0])) : point;
      const next = from && points ? homeWins(race(point, { target: 4 }, points)) : chance;
      ends = race(chance, { target: setTarget(game, set), cap: game.cap }, from ?? [0, 0], next);
      this.known.set(key, ends);
    }
    return ends;
  }
}
