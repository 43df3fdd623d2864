import { numberParameter } from '../../core/config/parameter-helper';
import { calculateNumberOfCombinations } from './totals';
import {
  getBankSystem,
  getMatchesAsArray,
  getMatchFromTicket,
  getSystemsAsArray,
  getTip,
  SystemId,
  Ticket,
  TicketMatch,
  TicketMatchMessage,
  TicketSystem,
  TicketTip,
  tipKeyOf,
} from './ticket';

/*
 * Every edit of a slip. Each gives a new slip with new totals, or the very slip that it got when it
 * changes nothing.
 */

const TIP_LIMIT_PER_MATCH = 8;
const HOUR = 3_600_000;

export const emptyTicket = (payin: number | null): Ticket => ({
  payin: payin ?? undefined,
  systems: [],
  taxValue: 0,
});

/** The stake of every new slip but the first. */
export const leastPayin = (): number | null => numberParameter('BET_MINIMALNA_UPLATA');

/** A live match keeps only its newest tip. A new match joins those that must win. */
export function addTip(ticket: Ticket, match: TicketMatch, tip: TicketTip): Ticket {
  const isFull = getMatchesAsArray(ticket).length >= (numberParameter('BET_MAX_BROJ_UTAKMICA') ?? 0);
  if (isFull || !(tip.odd > 1)) return ticket;
  const held = getMatchFromTicket(ticket, match.code);
  if (!held) return withNewMatch(ticket, { ...match, tipTypes: [tip] });
  if (tip.isLive) return withMatch(ticket, { ...held, tipTypes: [tip] });
  if (held.tipTypes.length >= TIP_LIMIT_PER_MATCH) return ticket;
  return withMatch(ticket, { ...held, tipTypes: [...held.tipTypes, tip] });
}

/** Puts another line of the same pick in its place. */
export function replaceTip(ticket: Ticket, matchCode: number, tip: TicketTip): Ticket {
  return tip.odd > 1 ? withTip(ticket, matchCode, tipKeyOf(tip), () => tip) : ticket;
}

export function removeTip(ticket: Ticket, matchCode: number, tipKey: number): Ticket {
  const match = getMatchFromTicket(ticket, matchCode);
  const tip = getTip(match, tipKey);
  if (!match || !tip) return ticket;
  const tipTypes = match.tipTypes.filter((other) => other !== tip);
  if (tipTypes.length > 0) return withMatch(ticket, { ...match, tipTypes });

  const left = ticket.systems.map((system) =>
    systemOf(
      system.id,
      system.matches.filter((other) => other !== match),
    ),
  );
  return withSystems(ticket, isPlayable(left) ? left : [joined(ticket, 'fix', match)]);
}

/** Makes a match a banker, or takes it back into the system, which keeps at least two matches. */
export function toggleBank(ticket: Ticket, matchCode: number): Ticket {
  const bank = getBankSystem(ticket);
  const match = getMatchFromTicket(ticket, matchCode);
  if (!bank || !match) return ticket;
  const from: SystemId = bank.matches.includes(match) ? 'bankSystem' : 'fix';
  const to: SystemId = from === 'fix' ? 'bankSystem' : 'fix';
  if (from === 'bankSystem' && bank.matches.length < 3) return ticket;

  const systems = ticket.systems.some(({ id }) => id === to)
    ? ticket.systems
    : [...ticket.systems, systemOf(to, [])];
  return withSystems(
    ticket,
    systems.map(({ id, matches }) =>
      systemOf(id, id === to ? [...matches, match] : matches.filter((other) => other !== match)),
    ),
  );
}

/** Switches between a slip that must win as a whole and one played as a system. */
export function toogleBankSystem(ticket: Ticket): Ticket {
  if (getBankSystem(ticket)) return withSystems(ticket, [joined(ticket, 'fix')]);
  const matches = getMatchesAsArray(ticket);
  return matches.length > 1 ? withSystems(ticket, [joined(ticket, 'bankSystem')]) : ticket;
}

/** Plays `position` + 1 winning matches of the system, or no longer. */
export function selectedVariant(ticket: Ticket, position: number): Ticket {
  const bank = getBankSystem(ticket);
  if (!bank?.matches[position]) return ticket;
  const count = position + 1;
  const hits = bank.hits.includes(count)
    ? bank.hits.filter((other) => other !== count)
    : [...bank.hits, count].sort((one, other) => one - other);
  return withSystems(
    ticket,
    ticket.systems.map((system) => (system === bank ? { ...bank, hits } : system)),
  );
}

/** Takes the odd as it comes: one that nobody can bet on any more is 0. */
export const withOdd = (ticket: Ticket, matchCode: number, tipKey: number, odd: number): Ticket =>
  withTip(ticket, matchCode, tipKey, (tip) => (tip.odd === odd ? tip : { ...tip, odd }));

/** Takes the odd that the platform offers for a pick of either kind. */
export function oddCorrectionOnTicket(
  ticket: Ticket,
  matchCode: number,
  betPickCode: number,
  odd: number,
): Ticket {
  const tip = getMatchFromTicket(ticket, matchCode)?.tipTypes.find(
    (one) => (one.betPickCode ?? tipKeyOf(one)) === betPickCode,
  );
  return tip ? withOdd(ticket, matchCode, tipKeyOf(tip), odd) : ticket;
}

export const withMessages = (
  ticket: Ticket,
  messagesOf: (match: TicketMatch) => readonly TicketMatchMessage[],
): Ticket => ({
  ...ticket,
  systems: ticket.systems.map((system) => ({
    ...system,
    matches: system.matches.map((match) => ({ ...match, messages: messagesOf(match) })),
  })),
});

export const removeMessageByIndex = (ticket: Ticket, matchCode: number, index: number): Ticket =>
  withMessages(ticket, ({ code, messages }) =>
    code === matchCode ? messages.filter((_, place) => place !== index) : messages,
  );

/** A slip that was paid in, to be played again: as one that must win as a whole. A gift pays only once. */
export const copyOfPaid = (paid: Ticket): Ticket =>
  withSystems(
    withMessages({ ...paid, giftUuid: null }, () => []),
    [joined(paid, 'fix')],
  );

export const ticketOf = (matches: readonly TicketMatch[]): Ticket =>
  matches.length > 0
    ? withSystems(emptyTicket(leastPayin()), [systemOf('fix', matches)])
    : emptyTicket(leastPayin());

/** Without the tips that nobody can play any more. A live match is worth keeping for two hours. */
export function withoutStarted(ticket: Ticket, now: number): Ticket {
  const stale = getMatchesAsArray(ticket).flatMap(({ code, kickOffTime, tipTypes }) =>
    tipTypes
      .filter(({ isLive }) => (kickOffTime ?? Infinity) < (isLive ? now - 2 * HOUR : now))
      .map((tip) => ({ code, tip })),
  );
  return stale.reduce((left, { code, tip }) => removeTip(left, code, tipKeyOf(tip)), ticket);
}

/** Hits belong to a number of matches: all of "fix" must win, and the variants of a system are chosen anew. */
const systemOf = (id: SystemId, matches: readonly TicketMatch[]): TicketSystem => ({
  id,
  matches,
  hits: id === 'fix' ? [matches.length] : [],
});

const joined = (ticket: Ticket, id: SystemId, without?: TicketMatch): TicketSystem =>
  systemOf(
    id,
    getSystemsAsArray(ticket)
      .flatMap(({ matches }) => matches)
      .filter((match) => match !== without),
  );

/** One match alone is no system. */
const isPlayable = (systems: readonly TicketSystem[]): boolean =>
  systems.every(({ id, matches }) => id === 'fix' || matches.length > 1);

const withSystems = (ticket: Ticket, systems: readonly TicketSystem[]): Ticket =>
  calculateNumberOfCombinations({
    ...ticket,
    systems: systems.filter(({ matches }) => matches.length > 0),
  });

function withNewMatch(ticket: Ticket, match: TicketMatch): Ticket {
  const isInFix = ({ id }: TicketSystem): boolean => id === 'fix';
  const systems = ticket.systems.some(isInFix) ? ticket.systems : [...ticket.systems, systemOf('fix', [])];
  return withSystems(
    ticket,
    systems.map((system) => (isInFix(system) ? systemOf('fix', [...system.matches, match]) : system)),
  );
}

/** Puts a match in the place of the one with its code; hits and variants stay. */
const withMatch = (ticket: Ticket, match: TicketMatch): Ticket =>
  withSystems(
    ticket,
    ticket.systems.map((system) => ({
      ...system,
      matches: system.matches.map((other) => (other.code === match.code ? match : other)),
    })),
  );

function withTip(
  ticket: Ticket,
  matchCode: number,
  tipKey: number,
  change: (tip: TicketTip) => TicketTip,
): Ticket {
  const match = getMatchFromTicket(ticket, matchCode);
  const tip = getTip(match, tipKey);
  const changed = tip && change(tip);
  if (!match || changed === tip) return ticket;
  return withMatch(ticket, {
    ...match,
    tipTypes: match.tipTypes.map((other) => (other === tip && changed ? changed : other)),
  });
}
