import type { Fixture } from './fixtures';
import type { League, Team } from './leagues';

type Pairing = Pick<Fixture, 'league' | 'home' | 'away'>;

/** Who plays at a place of the calendar of a sport, which has neither start nor end: 0 is the first match of round 0. */
export type Calendar = (place: number) => Pairing | undefined;

/** How many leagues play at the same time. */
const TOGETHER = 4;

/** A few leagues at a time play a whole round; over the rounds everybody meets everybody. */
export function calendarOf(leagues: League[]): Calendar {
  const matches = leagues.reduce((sum, { teams }) => sum + teams.length / 2, 0);
  let last: { round: number; pairings: Pairing[] } | undefined;
  return (place) => {
    const round = Math.floor(place / matches);
    if (last?.round !== round) last = { round, pairings: pairingsOf(leagues, round) };
    return last.pairings[place - round * matches];
  };
}

function pairingsOf(leagues: League[], round: number): Pairing[] {
  const pairings: Pairing[] = [];
  for (let first = 0; first < leagues.length; first += TOGETHER) {
    const playing = leagues.slice(first, first + TOGETHER).map((league) => roundOf(league, round));
    const inOrder = playing.flatMap((pairs) => pairs.map((pairing, place) => ({ pairing, place })));
    pairings.push(...inOrder.sort((a, b) => a.place - b.place).map(({ pairing }) => pairing));
  }
  return pairings;
}

function roundOf(league: League, round: number): Pairing[] {
  const [first, ...others] = league.teams as [Team, ...Team[]];
  const turn = ((round % others.length) + others.length) % others.length;
  const circle = [first, ...others.slice(turn), ...others.slice(0, turn)];
  return circle.slice(0, circle.length / 2).map((team, place) => {
    const other = circle.at(-1 - place) ?? first;
    const [home, away] = (round + place) % 2 === 0 ? [team, other] : [other, team];
    return { league, home, away };
  });
}
