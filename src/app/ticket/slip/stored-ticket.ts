/*
 * Turns a slip into text and back, with both directions driven by one description of its members.
 * Checks for single values are combined into records, and records into lists, down from the slip
 * over its systems and matches to the tips. A failed check throws, and the nearest `orReport`
 * above it decides how much is lost. An error that none of them catches while reading ends in
 * `readTicket`, which then gives null.
 */
import { Ticket, TicketMatch, TicketSystem, TicketTip, tipKeyOf } from './ticket';

/*
 * The slip as the device keeps it: JSON with its members in a fixed order, and every list of records as
 * entries {key, value}. What is missing or of another kind costs only itself.
 */

interface Kind {
  /** Both throw a TypeError for what isn't of the kind. */
  write(value: unknown): unknown;
  read(stored: unknown): unknown;
}

function kind(name: string, test: (value: unknown) => boolean): Kind {
  const checked = (value: unknown): unknown => {
    if (!test(value)) throw new TypeError(`Not ${name}: ${String(value)}`);
    return value;
  };
  return { write: checked, read: checked };
}

const text = kind('a text', (value) => typeof value === 'string');
/**
 * NaN and Infinity pass too, but JSON writes them as null, and reading takes null for a missing
 * member.
 */
const decimal = kind('a number', (value) => typeof value === 'number');
const integer = kind('a whole number', Number.isInteger);
const flag = kind('a flag', (value) => typeof value === 'boolean');
/**
 * An empty list passes, so a system with no variant chosen keeps its empty hits.
 */
const integers = kind('whole numbers', (value) => Array.isArray(value) && value.every(Number.isInteger));

/** In the order of writing. */
type Members = Record<string, Kind>;

const isMissing = (value: unknown): boolean => value === undefined || value === null;

const record = (members: Members): Kind => ({
  write: (value) => {
    const written: Record<string, unknown> = {};
    // The order of the description, not that of the slip, becomes the order in the JSON text.
    for (const name in members) {
      const member = (value as Record<string, unknown>)[name];
      if (isMissing(member)) continue;
      // Each member is guarded by itself here, so a wrong one is left out and the rest of the
      // record is still written.
      orReport(() => {
        written[name] = members[name]?.write(member);
      }, undefined);
    }
    return written;
  },
  read: (stored) => {
    if (typeof stored !== 'object' || stored === null) throw new TypeError('Not a record');
    const found = Object.entries(members)
      .map(([name, member]) => [name, member, (stored as Record<string, unknown>)[name]] as const)
      .filter(([, , value]) => !isMissing(value));
    // Unlike in writing, nothing is caught here: one wrong member fails the whole record. A match
    // with the number 7 as its home is dropped by the list around it, while a wrong stake makes
    // the whole slip unreadable.
    return Object.fromEntries(found.map(([name, member, value]) => [name, member.read(value)]));
  },
});

/** `empty` has the members that a record needs, in case the device lost them. */
function entries(key: Kind, keyOf: (value: never) => unknown, value: Kind, empty: object): Kind {
  return {
    write: (list) =>
      (list as never[]).flatMap((one) =>
        orReport(() => [{ key: key.write(keyOf(one)), value: value.write(one) }], []),
      ),
    read: (stored) => {
      if (!Array.isArray(stored)) throw new TypeError('Not a list');
      return (stored as ({ key?: unknown; value?: unknown } | null)[]).flatMap((entry) =>
        orReport(() => {
          // The key is only checked, not used: the record carries its own code or id.
          key.read(entry?.key);
          // The defaults come first, so that whatever was read replaces them.
          return [{ ...empty, ...(value.read(entry?.value) as object) }];
        }, []),
      );
    },
  };
}

function orReport<T>(work: () => T, otherwise: T): T {
  try {
    return work();
  } catch (error) {
    console.error('A part of a slip was left out', error);
    return otherwise;
  }
}

/**
 * `satisfies` makes the compiler demand a kind for each member of the type, so a new member of a
 * tip cannot be forgotten here.
 */
const tip = record({
  code: integer,
  liveBetPickCode: integer,
  name: text,
  odd: decimal,
  specialValue: text,
  tipTypeGroupId: integer,
  tipTypeGroupName: text,
  specialBetValueType: text,
  handicapParam: text,
  handicapParamDisplay: text,
  betPickCode: integer,
  betPickDisplaySpecifiers: text,
  betCode: integer,
  betDisplaySpecifiers: text,
  betPickGroupId: integer,
  isLive: flag,
  tipTypeCode: integer,
} satisfies Record<keyof TicketTip, Kind>);

const match = record({
  code: integer,
  home: text,
  away: text,
  leagueType: text,
  round: integer,
  leagueName: text,
  ticketPrintType: integer,
  tipTypes: entries(integer, tipKeyOf, tip, { odd: 0, isLive: false }),
  leagueRiskLevel: integer,
  sport: text,
  kickOffTime: integer,
  conditions: text,
  leagueId: integer,
  bonusDisabled: flag,
} satisfies Record<Exclude<keyof TicketMatch, 'messages'>, Kind>);

/**
 * Messages aren't written, so a match that is read back gets its empty list from the defaults
 * given here.
 */
const system = record({
  id: text,
  matches: entries(integer, ({ code }: TicketMatch) => code, match, { tipTypes: [], messages: [] }),
  hits: integers,
} satisfies Record<keyof TicketSystem, Kind>);

const ticket = record({
  uuid: text,
  payin: decimal,
  maxOdd: decimal,
  minOdd: decimal,
  noOfCombinations: integer,
  minWin: decimal,
  maxWin: decimal,
  systems: entries(text, ({ id }: TicketSystem) => id, system, { matches: [], hits: [] }),
  bonusPercent: decimal,
  bonusValue: decimal,
  taxValue: decimal,
  giftUuid: text,
} satisfies Record<Exclude<keyof Ticket, 'betBuilder'>, Kind>);

export const writeTicket = (slip: Ticket): string => JSON.stringify(ticket.write(slip));

/** Null when the text is no slip. */
export function readTicket(stored: string): Ticket | null {
  try {
    const read = ticket.read(JSON.parse(stored)) as Partial<Ticket>;
    // The 0 stands before the spread, so a stored tax wins over it.
    return { taxValue: 0, ...read, systems: (read.systems ?? []).flatMap(playable) };
  } catch (error) {
    console.error('The stored slip cannot be read', error);
    return null;
  }
}

/** Nothing empty, and no more hits than the matches that could be read. */
function playable({ id, ...system }: TicketSystem): TicketSystem[] {
  const matches = system.matches.filter(({ tipTypes }) => tipTypes.length > 0);
  if (matches.length === 0) return [];
  // "fix" needs all its matches, so its number is counted anew. A system with hits [2] and one
  // match left keeps no hits at all.
  const hits = id === 'fix' ? [matches.length] : system.hits.filter((count) => count <= matches.length);
  return [{ id, matches, hits }];
}
