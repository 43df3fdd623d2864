import type { Fixture } from '../platform/offer/fixtures';
import type { World } from '../platform/world';
import { AppConfig } from '../src/app/core/config/app-config';
import { addTip, emptyTicket } from '../src/app/ticket/slip/edits';
import { writeTicket } from '../src/app/ticket/slip/stored-ticket';

const HOME_WINS = 101;
const HOUR = 3_600_000;
const KEY = '__zorb-mobile/_ionickv/ticket0';

interface Matches {
  ahead?: number;
  live?: number;
  stake?: number;
}

/** What the device holds with a slip on home wins: entries of the page's local storage. */
export function storedSlip(
  world: World,
  { ahead = 0, live = 0, stake = 10 }: Matches,
): Record<string, string> {
  AppConfig.parameterValueMap = {
    BET_MAX_BROJ_UTAKMICA: { value: ahead + live, level: 'ROOT' },
    BET_MAKSIMALNA_ISPLATA: { value: 100_000, level: 'ROOT' },
  };
  const now = world.clock.now();
  const football = (fixtures: readonly Fixture[]): Fixture[] => fixtures.filter(({ sport }) => sport === 'S');
  const running = football(world.offer.started()).filter(({ matchCode }) =>
    world.live.odd(matchCode, HOME_WINS),
  );
  const later = football(world.offer.ahead()).filter(
    ({ matchCode, kickOff }) => matchCode % 17 !== 0 && kickOff > now + HOUR,
  );
  const slip = [...running.slice(0, live), ...later.slice(0, ahead)].reduce(
    (ticket, fixture) => addTip(ticket, matchOf(fixture), tipOn(world, fixture, fixture.kickOff < now)),
    emptyTicket(stake),
  );
  return { [KEY]: JSON.stringify(writeTicket(slip)) };
}

const matchOf = ({ matchCode, home, away, kickOff, round, league }: Fixture) => ({
  code: matchCode,
  home: home.name,
  away: away.name,
  sport: 'S',
  kickOffTime: kickOff,
  round,
  leagueId: league.id,
  tipTypes: [],
  messages: [],
});

const tipOn = (world: World, { matchCode }: Fixture, isLive: boolean) => ({
  code: HOME_WINS,
  liveBetPickCode: isLive ? HOME_WINS : null,
  name: '1',
  odd: (isLive ? world.live : world.offer).odd(matchCode, HOME_WINS) ?? 0,
  tipTypeGroupName: 'Match result',
  handicapParam: 'NULL',
  isLive,
});
