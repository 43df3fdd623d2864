import type { Fixture } from '../offer/fixtures';
import { placeName, surname } from '../offer/names';
import type { Player } from '../people/accounts';
import { pick } from '../random';
import type { World } from '../world';
import { midnight } from './days';
import { madeUpTicket, playedFixtures } from './made-up';
import type { Tickets } from './tickets';

const MINUTE = 60_000;

/** Somebody plays a ticket this often. */
const EVERY = 15 * MINUTE;

const FIRST_NAMES = 'Mila Luka Tara Niko Sena Davor Iris Pavle Lena Marko Nadia Filip Zora Emil Vera Anton';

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
    const fixtures = playedFixtures(this.world);
    for (let turn = first; turn <= last; turn++) this.playTicket(turn, fixtures);
    this.playedUntil = last * EVERY;
    return true;
  }

  private playTicket(turn: number, fixtures: Fixture[]): void {
    const at = turn * EVERY;
    const random = this.world.random(`crowd/${turn}`);
    const made = madeUpTicket(pick(this.players, random), fixtures, at, random);
    if (made) this.tickets.place(this.tickets.write(made, at));
  }
}
