/*
 * Builds a betting slip with the client's own editing functions and returns it in the form of
 * local storage entries, so that a page can open with the slip already filled. Picks come from the
 * simulated world, running matches first and those ahead after them, and each is folded into the
 * ticket by addTip. The limits in AppConfig are set before the first tip is added.
 */
import type { Fixture } from '../platform/offer/fixtures';
import { footballAhead } from '../platform/offer/football-ahead';
import type { World } from '../platform/world';
import { AppConfig } from '../src/app/core/config/app-config';
import { addTip, emptyTicket, selectedVariant, toogleBankSystem } from '../src/app/ticket/slip/edits';
import { writeTicket } from '../src/app/ticket/slip/stored-ticket';
import { getMatchesAsArray, Ticket } from '../src/app/ticket/slip/ticket';

const HOME_WINS = 101;
const DRAW = 102;
const AWAY_WINS = 103;
const KEY = '__zorb-mobile/_ionickv/ticket0';

interface Matches {
  ahead?: number;
  live?: number;
  stake?: number;
  /** Three tips on every match that is ahead, and every variant of the system. */
  isLarge?: boolean;
}

/** What the device holds with a slip on home wins: entries of the page's local storage. */
export function storedSlip(
  world: World,
  { ahead = 0, live = 0, stake = 10, isLarge = false }: Matches,
): Record<string, string> {
  // Replaces the whole map. The match limit is one above the slip: ahead 2 and live 1 give 4.
  AppConfig.parameterValueMap = {
    BET_MAX_BROJ_UTAKMICA: { value: ahead + live + 1, level: 'ROOT' },
    BET_MAKSIMALNA_ISPLATA: { value: 100_000, level: 'ROOT' },
  };
  const running = world.offer
    .started()
    .filter(({ sport, matchCode }) => sport === 'S' && world.live.odd(matchCode, HOME_WINS));
  const slip = [...running.slice(0, live), ...footballAhead(world).slice(0, ahead)].reduce(
    (ticket, fixture) => {
      // Compares by identity, which works because the live part is cut from this same array.
      const isLive = running.includes(fixture);
      // A live match gets a single tip even on a large slip.
      const tipTypes = isLarge && !isLive ? [HOME_WINS, DRAW, AWAY_WINS] : [HOME_WINS];
      return tipTypes.reduce(
        (held, tipType) => addTip(held, matchOf(fixture), tipOn(world, fixture, isLive, tipType)),
        ticket,
      );
    },
    emptyTicket(stake),
  );
  return { [KEY]: JSON.stringify(writeTicket(isLarge ? withEveryVariant(slip) : slip)) };
}

/**
 * The switch to a system is the start value, so it happens before the variants 0 to n - 1 are
 * selected.
 */
const withEveryVariant = (slip: Ticket): Ticket =>
  getMatchesAsArray(slip).reduce((held, _, place) => selectedVariant(held, place), toogleBankSystem(slip));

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

const tipOn = (world: World, { matchCode }: Fixture, isLive: boolean, tipType: number) => ({
  code: tipType,
  liveBetPickCode: isLive ? tipType : null,
  name: { [HOME_WINS]: '1', [DRAW]: 'X', [AWAY_WINS]: '2' }[tipType],
  odd: (isLive ? world.live : world.offer).odd(matchCode, tipType) ?? 0,
  tipTypeGroupName: 'Match result',
  handicapParam: 'NULL',
  isLive,
});
