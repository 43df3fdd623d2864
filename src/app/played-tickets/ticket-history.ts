import { HistoryQuestion } from '../profile/history/history-question';

export type TicketKind = 'ALL' | 'WON' | 'LOSS' | 'OPEN';
export type TicketPeriod = 'today' | 'yesterday' | 'rest';
export type TicketHistoryQuestion = HistoryQuestion<TicketKind, TicketPeriod>;

/** Which tickets to list, on a platform that keeps a history by month. */
export interface TicketHistoryParams {
  month?: number;
  day: 'today' | 'yesterday' | null;
  ticketHistoryView: 'WINNING' | 'LOST' | 'OPEN' | 'ALL';
  /** Where the neighbouring page starts, as the last reply said. */
  startId?: string | number | null;
  /** True for the next page, false for the previous one. */
  previousNext?: boolean;
}

/** The same on a platform that lists by pages: time and kind are fields of their own name. */
export type ShortTicketParams = Partial<
  Record<'today' | 'yesterday' | 'rest' | 'won' | 'loss' | 'active' | 'page', string>
>;

const VIEWS = { ALL: 'ALL', WON: 'WINNING', LOSS: 'LOST', OPEN: 'OPEN' } as const;
const FIELDS = { ALL: {}, WON: { won: 'WON' }, LOSS: { loss: 'LOSS' }, OPEN: { active: 'active' } };

export const ticketHistoryParams = ({
  tab,
  period,
  month,
  turn,
}: TicketHistoryQuestion): TicketHistoryParams => ({
  ...(month && { month }),
  day: month || period === 'rest' ? null : period,
  ticketHistoryView: VIEWS[tab],
  ...(turn && { startId: turn.startId, previousNext: turn.isForward }),
});

export const shortTicketParams = ({ tab, period, page }: TicketHistoryQuestion): ShortTicketParams => ({
  [period]: period,
  ...FIELDS[tab],
  page: String(page),
});
