/*
 * Turns the JSON a client posts into a slip made of the offer's own fixtures and current odds, or
 * throws NotTaken with what the player is to be told. A malformed slip raises a TypeError, which
 * ends the reading with one general message, while a bet that can't be taken is noted under its
 * match and the reading goes on. The notes stay with the reader, so each posted slip needs a
 * reader of its own.
 */
import type { Language } from '../language';
import { conditionOf } from '../offer/es-matches';
import type { Fixture } from '../offer/fixtures';
import type { World } from '../world';
import { say } from './messages';
import { codes, MatchMessage, NotTaken } from './pay-in-reply';
import { Bet, BetMatch, matchesOf, Slip } from './ticket';

/** The slip as the client posts it. Nothing in it can be relied on. */
interface PostedSlip {
  uuid?: unknown;
  giftUuid?: unknown;
  payin?: unknown;
  systems?: { hits?: unknown[]; matches?: { code?: unknown; tipTypes?: PostedTip[] }[] }[];
}

interface PostedTip {
  code?: unknown;
  liveBetPickCode?: unknown;
  specialValue?: unknown;
  odd?: unknown;
  live?: unknown;
}

/** The bet of an outside builder: its selections carry the platform's own tip types. */
interface PostedBetBuilder {
  uuid?: unknown;
  payin?: unknown;
  matchCode?: unknown;
  betBuilderData?: {
    BetBuilder?: { Price?: unknown; Selections?: { TipType?: unknown; Value?: unknown }[] };
  };
}

export interface ReadSlip {
  uuid: string;
  giftUuid: string | null;
  slip: Slip;
}

/**
 * Broken JSON becomes null instead of a SyntaxError. Taking null apart then raises the TypeError
 * that `attempt` understands.
 */
const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
};

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

/** The uuid of a posted slip; empty when there is none. */
export const uuidOf = (posted: string): string => textOf((parse(posted) as PostedSlip | null)?.uuid);

/** Checks every bet of a slip against the offer. Changed odds are taken as they are now, if the player agrees. */
export class SlipReader {
  private readonly problems: Partial<Record<string, MatchMessage[]>> = {};

  constructor(
    private readonly world: World,
    private readonly language: Language,
    private readonly takesChanges: boolean,
  ) {}

  read(posted: string): ReadSlip {
    const slip = this.attempt(() => this.slipOf(parse(posted) as PostedSlip));
    this.checkConditions(slip.slip);
    return slip;
  }

  readBetBuilder(posted: string): ReadSlip {
    return this.attempt(() => {
      const { uuid, payin, matchCode, betBuilderData } = parse(posted) as PostedBetBuilder;
      const { Price, Selections = [] } = betBuilderData?.BetBuilder ?? {};
      const fixture = this.fixture(matchCode);
      // Without `odd` and with `live` set, these picks can only be refused as not offered.
      const picks = Selections.map(({ TipType, Value }) =>
        this.bet(fixture, { code: TipType, specialValue: Value, live: true }),
      );
      const [first, ...also] = picks;
      // No combination pays more than its selections one by one.
      const most = picks.reduce((product, { odd }) => product * odd, 1);
      const odd = Number(Price);
      // Picks at 1.5 and 2 allow a price up to about 3.01, so 2.8 passes and 3.2 fails. A price
      // that is no number becomes NaN and fails both comparisons, which is why the test is
      // negated.
      if (!first || !(odd > 1 && odd <= most + 0.01)) throw new TypeError('No such bet');
      // The first pick carries the price of the whole, and the others hang on it in `also`, so the
      // slip has one match with one bet.
      const match = { fixture, bets: [{ ...first, odd, also }] };
      return {
        uuid: textOf(uuid),
        giftUuid: null,
        slip: { stake: Number(payin), systems: [{ hits: [1], matches: [match] }] },
      };
    });
  }

  /** A slip that can't be read fails somewhere on the way; so does one with bets that aren't on offer. */
  private attempt(read: () => ReadSlip): ReadSlip {
    let result: ReadSlip;
    try {
      result = read();
    } catch (error) {
      if (!(error instanceof TypeError)) throw error;
      throw new NotTaken(say(this.language, 'unreadable'), { messageCode: codes.general });
    }
    // Reached only when the whole slip could be read, so the refusals of all its bets go out
    // together.
    if (Object.keys(this.problems).length > 0)
      throw new NotTaken('', { transactionErrorMessages: this.problems });
    return result;
  }

  private slipOf({ uuid, giftUuid, payin, systems = [] }: PostedSlip): ReadSlip {
    const slip = {
      stake: Number(payin),
      systems: systems.map(({ hits = [], matches = [] }) => ({
        hits: hits.map(Number),
        matches: matches.map(({ code, tipTypes = [] }): BetMatch => {
          const fixture = this.fixture(code);
          return { fixture, bets: tipTypes.map((tip) => this.bet(fixture, tip)) };
        }),
      })),
    };
    const played = matchesOf(slip).map(({ fixture }) => fixture);
    // For three matches, hits of [2, 3] pass, while [4], [0], [1.5] and [2, 2] fail. The set
    // compares fixtures as objects, so finding a repeated match, in another system too, relies on
    // the offer handing out the same object for the same code.
    const isWhole =
      textOf(uuid) !== '' &&
      slip.stake > 0 &&
      Number.isFinite(slip.stake) &&
      played.length > 0 &&
      new Set(played).size === played.length &&
      matchesOf(slip).every(({ bets }) => bets.length > 0) &&
      slip.systems.every(
        ({ hits, matches }) =>
          hits.length > 0 &&
          new Set(hits).size === hits.length &&
          hits.every((count) => Number.isInteger(count) && count > 0 && count <= matches.length),
      );
    if (!isWhole) throw new TypeError('Not a whole slip');
    return { uuid: textOf(uuid), giftUuid: textOf(giftUuid) || null, slip };
  }

  private fixture(code: unknown): Fixture {
    const fixture = this.world.offer.fixture({ matchCode: Number(code) });
    if (!fixture) throw new TypeError('No such match');
    return fixture;
  }

  private bet(fixture: Fixture, { code, liveBetPickCode, specialValue, odd, live }: PostedTip): Bet {
    const { offer } = this.world;
    const tipType = Number(live === true ? (liveBetPickCode ?? code) : code);
    const value = textOf(specialValue) || 'NULL';
    const now = offer.odd(fixture.matchCode, tipType, value);
    // Only the first reason that applies is noted. With 1.85 posted and 1.9 on offer, the bet is
    // refused unless changes are taken; then it goes in at 1.9. A tip without an odd isn't
    // compared.
    if (live !== true && !offer.isAhead(fixture)) this.refuse(fixture, 'started');
    else if (now === null) this.refuse(fixture, 'notOffered');
    else if (odd !== undefined && Number(odd) !== now && !this.takesChanges)
      this.refuse(fixture, 'oddChanged', [String(Number(odd)), String(now), String(tipType)]);
    // A refused bet is returned as well, so that the remaining bets are still looked at; the
    // posted odd fills the gap when there is none on offer.
    return { tipType, value, odd: now ?? Number(odd), live: live === true };
  }

  private refuse(
    { matchCode, home, away }: Fixture,
    key: 'started' | 'notOffered' | 'oddChanged',
    more: string[] = [],
  ): void {
    (this.problems[matchCode] ??= []).push({
      message: say(this.language, key, Number(more[1]).toFixed(2)),
      messageCode: codes[key],
      messageParams: [`${home.name} - ${away.name}`, String(matchCode), ...more],
    });
  }

  private checkConditions(slip: Slip): void {
    const matches = matchesOf(slip);
    for (const { fixture, bets } of matches) {
      // One live bet frees the match from its condition. Otherwise a match that asks for 3 in a
      // slip of 2 is turned down, with 1 as the number still lacking.
      const least = bets.some(({ live }) => live) ? null : conditionOf(fixture);
      if (least === null || matches.length >= least) continue;
      const code = String(fixture.matchCode);
      throw new NotTaken(say(this.language, 'condition', code, least - matches.length), {
        messageCode: codes.ofMatch,
        messageParams: ['', code],
      });
    }
  }
}
