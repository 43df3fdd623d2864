import type { World } from '../platform/world';
import { AppConfig } from '../src/app/core/config/app-config';
import { addTip, emptyTicket } from '../src/app/ticket/slip/edits';
import { writeTicket } from '../src/app/ticket/slip/stored-ticket';

const HOME_WINS = 101;
const HOUR = 3_600_000;

/** A slip on home wins of football matches ahead, as the device keeps it: the value of `SLIP_KEY`. */
export function storedSlip(world: World, matches: number, stake = 10): string {
  AppConfig.parameterValueMap = {
    BET_MAX_BROJ_UTAKMICA: { value: matches, level: 'ROOT' },
    BET_MAKSIMALNA_ISPLATA: { value: 100_000, level: 'ROOT' },
  };
  const slip = world.offer
    .ahead()
    .filter(
      ({ sport, matchCode, kickOff }) =>
        sport === 'S' && matchCode % 17 !== 0 && kickOff > world.clock.now() + HOUR,
    )
    .slice(0, matches)
    .reduce(
      (ticket, { matchCode, home, away, kickOff, round, league }) =>
        addTip(
          ticket,
          {
            code: matchCode,
            home: home.name,
            away: away.name,
            sport: 'S',
            kickOffTime: kickOff,
            round,
            leagueId: league.id,
            tipTypes: [],
            messages: [],
          },
          {
            code: HOME_WINS,
            name: '1',
            odd: world.offer.odd(matchCode, HOME_WINS) ?? 0,
            tipTypeGroupName: 'Match result',
            handicapParam: 'NULL',
            isLive: false,
          },
        ),
      emptyTicket(stake),
    );
  return JSON.stringify(writeTicket(slip));
}

export const SLIP_KEY = '__zorb-mobile/_ionickv/ticket0';
