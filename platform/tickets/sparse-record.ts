import type { ITicket } from '../../src/app/played-tickets/played-ticket';
import type { Call } from '../routing';

/** Amounts, statuses, and a flag that is sent as a number. */
const LEFT_OUT_WHEN_EMPTY: ReadonlySet<string> = new Set<keyof ITicket>([
  'payIn',
  'bonus',
  'minTotalBonus',
  'maxTotalBonus',
  'payinBonus',
  'bonusToFreebet',
  'win',
  'winTax',
  'possibleWin',
  'minTotalWin',
  'maxTotalWin',
  'maxTotalWinTax',
  'payoutTax',
  'proposedCashout',
  'status',
  'ticketStatus',
  'pTicketStatusSort',
]);

/** Some installations leave false flags, empty amounts and the status 0 out of their tickets. One player gets them that way. */
export const sparseFor = ({ player }: Call, answer: unknown): unknown =>
  player?.sparseTickets && answer ? JSON.parse(JSON.stringify(answer, withoutEmpty)) : answer;

const withoutEmpty = (name: string, value: unknown): unknown =>
  value === false || (!value && LEFT_OUT_WHEN_EMPTY.has(name)) ? undefined : value;
