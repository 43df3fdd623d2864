import type { AlertKind } from '../alerts/ticket-alert.component';

/** How far a pay-in has come. */
export type PayInState =
  /** Nobody can say whether it has arrived. The slip can only be sent under its uuid, which the platform takes once. */
  | 'sent'
  /** The same, and the player has read that there is no confirmation. */
  | 'missing'
  /** The platform has it. The slip is free again, for a pay-in of its own. */
  | 'taken'
  /** The same, and the player has read that there is no confirmation. */
  | 'unconfirmed';

/** What the platform says of it: in its reply, in its record of the ticket, or in a notification. */
export type Word = 'placed' | 'deciding' | 'refused' | 'unknown' | 'no answer';

/** What the slip holds by then. */
export type Held = 'this bet' | 'another bet' | 'nothing';

export interface Step {
  leavesSlip: boolean;
  /** What the player reads. Null while the trader looks at it, and for what the player has read before. */
  message: { text: string; kind: AlertKind } | null;
  /** The player may take the message for one about the bet on the slip: it has to say which bet it means. */
  isNamed: boolean;
  /** What stays on the device; null once the player has read the outcome. */
  keeps: PayInState | null;
}

const UNCONFIRMED = 'nx_ticket.authorization.timeout';

export const isTaken = (state: PayInState): boolean => state === 'taken' || state === 'unconfirmed';

/** Decides what becomes of a pay-in, whichever way the news of it has come. */
export function nextStep(state: PayInState, word: Word, held: Held): Step {
  const taken = isTaken(state);
  const leavesSlip = held === 'this bet' && (word === 'placed' || word === 'deciding');
  const isNamed = state === 'unconfirmed' || held === 'another bet';
  const step = (text: string | null, kind: AlertKind, keeps: PayInState | null): Step => ({
    leavesSlip,
    message: text === null ? null : { text, kind },
    isNamed,
    keeps,
  });
  // The platform forgets what it has refused.
  switch (word === 'unknown' && taken ? 'refused' : word) {
    case 'placed':
      return step(isNamed ? 'ticket.earlier_placed' : 'ticket.successfully_saved', 'success', null);
    case 'refused':
      return step(isNamed ? 'ticket.earlier_refused' : 'user-notification-bet-positive', 'error', null);
    case 'deciding':
      return step(null, 'warning', taken ? state : 'taken');
    case 'unknown':
      return step(isNamed ? 'ticket.earlier_unconfirmed' : UNCONFIRMED, 'warning', 'missing');
    case 'no answer':
      if (!taken) return step('ticket.payin_unknown', 'warning', state);
      if (state === 'unconfirmed') return step(null, 'warning', state);
      return step(isNamed ? 'ticket.earlier_unconfirmed' : UNCONFIRMED, 'warning', 'unconfirmed');
  }
}
