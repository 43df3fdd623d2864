import type { Fixture } from '../offer/fixtures';
import { linesOf } from '../offer/lines';
import { marketsOf } from '../offer/markets';
import { placeName, surname } from '../offer/names';
import { Prospects } from '../offer/prospects';
import { standingBefore } from '../offer/standing';
import type { Player } from '../people/accounts';
import type { Random } from '../random';
import type { World } from '../world';
import { midnight } from './days';
import type { BetMatch } from './ticket';
import type { Tickets } from './tickets';

const MINUTE = 60_000;

/** Somebody plays a ticket this often. */
const EVERY = 15 * MINUTE;

/** Nobody waits longer than this for the first ball, so that most tickets end on their day. */
const SOON = 150 * MINUTE;

/** What they play. Odds of the other sports take longer to work out than a start may. */
const SPORTS = new Set(['S', 'B', 'H', 'E', 'AF', 'BB']);

const FIRST_NAMES = 'Mila Luka Tara Niko Sena Davor Iris Pavle Lena Marko Nadia Filip Zora Emil Vera Anton';
const STAKES = [2, 5, 5, 10, 10, 20, 50];

/** Players who are not here. What they play fills the contests, and gives everybody something to look up. */
export class Crowd {
  private readonly players: Player[];
  /** Until when they have played. */
  private playedUntil = 0;

  constructor(
    private readonly world: World,
    private readonly tickets: Tickets,
  ) {
    const random = world.random('crowd');
    this.players = FIRST_NAMES.split(' ').map((firstname, place) =>
      world.accounts.create(
        { firstname, lastname: surname(random), location: placeName(3 * place) },
        1000 + place,
      ),
    );
  }

  /** Plays what is due by now: at first all of yesterday and today. False when that is nothing. */
  play(now: number): boolean {
    if (now < this.playedUntil + EVERY) return false;
    const first = Math.ceil(Math.max(this.playedUntil + 1, midnight(now, -1)) / EVERY);
    const last = Math.floor(now / EVERY);
    const { offer } = this.world;
    const fixtures = [...offer.started(), ...offer.ahead()].filter(({ sport }) => SPORTS.has(sport));
    for (let turn = first; turn <= last; turn++) this.playTicket(turn, fixtures);
    this.playedUntil = last * EVERY;
    return true;
  }

  private playTicket(turn: number, fixtures: Fixture[]): void {
    const at = turn * EVERY;
    const random = this.world.random(`crowd/${turn}`);
    const player = pick(this.players, random);
    const soon = fixtures.filter(({ kickOff }) => kickOff > at && kickOff <= at + SOON);
    const matches = new Map<Fixture, BetMatch>();
    const wanted = 1 + Math.floor(4 * random());
    while (matches.size < Math.min(wanted, soon.length)) {
      const fixture = pick(soon, random);
      const bet = betOn(fixture, random);
      if (bet) matches.set(fixture, bet);
      else soon.splice(soon.indexOf(fixture), 1);
    }
    // The platform doesn't remember what was on before its time.
    if (matches.size === 0) return;
    const ticket = this.tickets.write(
      {
        uuid: uuidFrom(random),
        player,
        purse: 'balance',
        giftUuid: null,
        language: 'en',
        betBuilder: false,
        slip: {
          stake: pick(STAKES, random),
          systems: [{ hits: [matches.size], matches: [...matches.values()] }],
        },
      },
      at,
    );
    this.tickets.place(ticket);
  }
}

const pick = <T>(list: readonly T[], random: Random): T => list[Math.floor(random() * list.length)] as T;

/** Mostly on the favourite, at the odds before the match. */
function betOn(fixture: Fixture, random: Random): BetMatch | null {
  const prospects = new Prospects(fixture, standingBefore(fixture));
  const [line] = linesOf(fixture, prospects, 'prematch', marketsOf(fixture.sport).slice(0, 1));
  const odds = [...(line?.odds ?? [])].sort(([, one], [, other]) => one - other);
  const choice = odds[random() < 0.8 ? 0 : odds.length - 1];
  if (!line || !choice) return null;
  const [tipType, odd] = choice;
  return { fixture, bets: [{ tipType, value: line.value, odd, live: false }] };
}

const uuidFrom = (random: Random): string =>
  'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () => Math.floor(16 * random()).toString(16));
