/*
 * Runs one simulated world through checks of its odds, its bet names, the life of a football match
 * and ten days of supply. The tests share that world and its clock, which they only move forward,
 * so their order counts. The samples are picked before the first test runs, and match would give
 * null for them once a later test had jumped past their kick-offs.
 */
import { afterAll, expect, it } from 'vitest';
import type { BetPageKey } from '../../src/app/offer/catalogue/bet-catalogue';
import { sports } from '../sports';
import { World } from '../world';
import { betCatalogue, betPages } from './catalogue';
import { linesOf } from './lines';
import { Prospects } from './prospects';
import { standingAt, standingBefore } from './standing';

const HOUR = 3_600_000;

const world = new World();
afterAll(() => {
  world.stop();
});

/** Two matches of every sport. */
const samples = sports.flatMap(({ code }) =>
  world.offer
    .ahead()
    .filter(({ sport }) => sport === code)
    .slice(0, 2),
);

it('keeps a sensible margin in every market, before the match and in the middle of it', () => {
  const offered = samples.flatMap((fixture) => {
    // The standing a quarter of an hour into the match is worked out from its course, without
    // moving the world's clock.
    const middle = standingAt(fixture, world.offer.course(fixture), HOUR / 4);
    return [
      ...linesOf(fixture, new Prospects(fixture, standingBefore(fixture)), 'prematch'),
      ...linesOf(fixture, new Prospects(fixture, middle), 'live'),
    ];
  });
  // Without this floor the loop below would pass on an empty list.
  expect(offered.length).toBeGreaterThan(500);
  for (const { market, value, odds } of offered) {
    // Of a player nobody bets against, and the longest odds of a list are left out.
    if (market.players || odds.size < market.picks.length) continue;
    const winners = market.number === 2 ? 2 : 1;
    // Inverse odds add up to the number of winning picks plus the margin: two picks at 1.9 give 2
    // / 1.9 - 1, about 0.053. Market 2 counts two winners, so its sum is halved first.
    const margin = [...odds.values()].reduce((sum, odd) => sum + 1 / odd, 0) / winners - 1;
    expect(margin, `${market.name[0]} ${value}`).toBeGreaterThan(0.03);
    expect(margin, `${market.name[0]} ${value}`).toBeLessThan(0.09);
  }
});

it('names everything that matches and bet pages refer to', () => {
  const { betPickMap, betPickGroupMap, betMap } = betCatalogue('sr');
  for (const fixture of samples) {
    const { sport, betMap: offered, odds } = world.offer.match(fixture.id) ?? {};
    const tipTypes = Object.keys(offered ?? odds ?? {});
    expect(tipTypes.length).toBeGreaterThan(3);
    expect(tipTypes.filter((tipType) => !betPickMap[`${tipType}_${sport}`])).toEqual([]);
  }
  const pages = betPages().betPages;
  for (const key of Object.keys(pages) as BetPageKey[]) {
    for (const { code } of sports) {
      const positions = pages[key]?.[code]?.DEFAULT?.[0]?.betPickGroupPositions ?? [];
      expect(positions.length, `${key} ${code}`).toBeGreaterThan(0);
      for (const { betPickGroupId } of positions) {
        // For an unknown group 'none' keeps the loop from running zero times, which would skip the
        // check silently.
        for (const tipType of betPickGroupMap[betPickGroupId]?.tipTypes ?? ['none'])
          expect(betMap[betPickMap[`${tipType}_${code}`]?.betCode ?? ''], `${tipType}_${code}`).toBeDefined();
      }
    }
  }
});

it('takes a match from the prematch offer through the live one to its result', () => {
  const match = world.offer.ahead().find(({ sport }) => sport === 'S');
  if (!match) throw new Error('No football');
  const { id, matchCode, kickOff } = match;
  const isLive = (): boolean => Object.keys(world.live.init().liveHeaders ?? {}).includes(String(matchCode));
  // These are functions rather than results, since the same bets are settled twice: during the
  // match and after it.
  const bets = [101, 102, 103].map((tipType) => () => world.offer.settle(matchCode, tipType));

  expect(world.offer.match(id)?.betMap?.[101]?.NULL?.ov).toBe(world.offer.odd(matchCode, 101));
  expect(isLive()).toBe(false);

  // The extra second puts the clock clearly past kick-off, where the match leaves the prematch
  // offer.
  world.clock.jump(kickOff - world.clock.now() + 1000);
  expect(world.offer.match(id)).toBeNull();
  expect(isLive()).toBe(true);
  expect(world.offer.odd(matchCode, 101)).toBeGreaterThan(1);
  expect(world.offer.result(matchCode)).toBeNull();
  expect(bets.map((settle) => settle())).toEqual([null, null, null]);

  world.clock.jump(3 * HOUR);
  expect(isLive()).toBe(false);
  expect(world.offer.odd(matchCode, 101)).toBeNull();
  const [home, away] = world.offer.result(matchCode)?.score ?? [-1, -1];
  // The index follows the order of the bets: a 2:1 gives 0, so 101 has won while 102 and 103 have
  // lost.
  const winner = home > away ? 0 : home === away ? 1 : 2;
  expect(bets.map((settle) => settle())).toEqual([0, 1, 2].map((bet) => (bet === winner ? 'won' : 'lost')));
});

it('never runs dry', () => {
  for (let day = 0; day < 10; day++) {
    // Each jump moves a full day on, and ahead() plans for the new time before it lists matches.
    world.clock.jump(24 * HOUR);
    expect(world.offer.ahead().length).toBeGreaterThan(1500);
    expect(Object.keys(world.live.init().liveHeaders ?? {}).length).toBeGreaterThan(20);
  }
});
