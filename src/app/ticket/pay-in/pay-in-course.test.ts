/*
 * Runs nextStep through a table of state, word and what the slip holds, and compares the text key
 * and the state that is kept. A null text means that the player reads nothing, a null state that
 * nothing stays stored. Whether the slip is left has no column and is worked out from the row.
 */
import { Held, nextStep, PayInState, Word } from './pay-in-course';

/**
 * The module does not export its own constant for this key, so both have to change together.
 */
const UNCONFIRMED = 'nx_ticket.authorization.timeout';

it.each<[PayInState, Word, Held, string | null, PayInState | null]>([
  // The reply, or the record in its place.
  ['sent', 'placed', 'this bet', 'ticket.successfully_saved', null],
  ['sent', 'placed', 'another bet', 'ticket.earlier_placed', null],
  ['sent', 'deciding', 'this bet', null, 'taken'],
  ['sent', 'refused', 'this bet', 'user-notification-bet-positive', null],
  ['sent', 'unknown', 'this bet', UNCONFIRMED, 'missing'],
  ['sent', 'no answer', 'this bet', 'ticket.payin_unknown', 'sent'],
  ['missing', 'no answer', 'this bet', 'ticket.payin_unknown', 'missing'],
  ['missing', 'deciding', 'this bet', null, 'taken'],
  // The platform has it.
  ['taken', 'placed', 'nothing', 'ticket.successfully_saved', null],
  ['taken', 'unknown', 'nothing', 'user-notification-bet-positive', null],
  ['taken', 'unknown', 'another bet', 'ticket.earlier_refused', null],
  ['taken', 'no answer', 'nothing', UNCONFIRMED, 'unconfirmed'],
  ['taken', 'no answer', 'another bet', 'ticket.earlier_unconfirmed', 'unconfirmed'],
  // The player may have gone on since.
  ['unconfirmed', 'deciding', 'nothing', null, 'unconfirmed'],
  ['unconfirmed', 'no answer', 'nothing', null, 'unconfirmed'],
  ['unconfirmed', 'placed', 'nothing', 'ticket.earlier_placed', null],
  ['unconfirmed', 'unknown', 'nothing', 'ticket.earlier_refused', null],
])('%s, then %s, while the slip holds %s: %s', (state, word, held, text, keeps) => {
  const step = nextStep(state, word, held);
  expect([step.message?.text ?? null, step.keeps]).toEqual([text, keeps]);
  // True for 'sent', 'placed', 'this bet', but false with 'another bet': a slip that holds
  // something else by then must stay.
  expect(step.leavesSlip).toBe(held === 'this bet' && (word === 'placed' || word === 'deciding'));
});
