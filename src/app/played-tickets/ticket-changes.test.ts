/*
 * Checks which kinds of change are reported when a ticket comes back from the trader. Each row of
 * the table alters one detail of a two-match ticket, compares it with a freshly built original,
 * and expects the matching text key or none.
 */
import { expect, it } from 'vitest';
import { playedMatch, playedTicket, playedTip } from '../../testing/played-ticket';
import { TicketStatusTipType } from './played-ticket';
import { changesBetween } from './ticket-changes';

/**
 * The tip's changes go into the first match, while `deleted` applies to the second, so a row
 * touches one kind of change at a time.
 */
const ticketOf = (tip: Partial<TicketStatusTipType> = {}, payIn = 10, deleted = false) =>
  playedTicket({ payIn }, [
    playedMatch({ ticketStatusTipType: [playedTip(tip)] }),
    playedMatch({ code: 2, deleted }),
  ]);

it.each([
  ['nothing', ticketOf(), []],
  ['an odd', ticketOf({ odd: 1.8 }), ['odd_change']],
  ['a line', ticketOf({ special: '2.5' }), ['special_change']],
  ['the stake', ticketOf({}, 5), ['payin_change']],
  ['a match taken out', ticketOf({}, 10, true), ['match_size_change']],
  ['another tip at the same odd', ticketOf({ code: 102 }), ['odd_change']],
])('finds what the trader has changed: %s', (_, changed, expected) => {
  const { messages, isOddChanged } = changesBetween(ticketOf(), changed);
  expect(messages).toEqual(expected.map((kind) => `ticket.authTicket.${kind}`));
  const tip = changed.ticketStatusSystem[0]?.ticketStatusMatch[0]?.ticketStatusTipType[0];
  // A missing tip would give undefined, which is neither true nor false, so the check fails
  // instead of passing unnoticed.
  expect(tip && isOddChanged(tip, 1)).toBe(expected.includes('odd_change'));
  // The second match holds tip 101 at odd 2 in the original. Asking with match code 2 proves that
  // a change in match 1 doesn't leak into another match.
  expect(tip && isOddChanged({ ...tip, odd: 2, code: 101 }, 2)).toBe(false);
});
