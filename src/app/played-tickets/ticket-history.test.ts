/*
 * Checks how one question about past tickets turns into the parameters of two kinds of platform: a
 * body with month, day and view, or form fields named after the period and the kind.
 */
import { shortTicketParams, TicketHistoryQuestion, ticketHistoryParams } from './ticket-history';

/**
 * Starts from today's first page of all tickets, so each row names just what differs.
 */
const asked = (change: Partial<TicketHistoryQuestion> = {}): TicketHistoryQuestion => ({
  tab: 'ALL',
  period: 'today',
  month: null,
  page: 1,
  ...change,
});

// A month wins over the period: 202609 with "today" sends a null day. A `startId` of 0 must still
// be sent, since it depends on `turn` being there and not on the value.
it.each([
  [asked(), '{"day":"today","ticketHistoryView":"ALL"}'],
  [asked({ tab: 'LOSS', period: 'rest' }), '{"day":null,"ticketHistoryView":"LOST"}'],
  [
    asked({ tab: 'WON', month: 202609, page: 2, turn: { isForward: true, startId: 'n' } }),
    '{"month":202609,"day":null,"ticketHistoryView":"WINNING","startId":"n","previousNext":true}',
  ],
  [
    asked({ tab: 'OPEN', period: 'yesterday', turn: { isForward: false, startId: 0 } }),
    '{"day":"yesterday","ticketHistoryView":"OPEN","startId":0,"previousNext":false}',
  ],
])('asks a platform that keeps a history', (question, body) => {
  // Comparing the text also fixes the order of the keys and shows a null month if it were sent.
  expect(JSON.stringify(ticketHistoryParams(question))).toBe(body);
});

// The kind "ALL" adds no field of its own, and the page goes out as text.
it.each([
  [asked(), { today: 'today', page: '1' }],
  [asked({ tab: 'WON', period: 'yesterday', page: 3 }), { yesterday: 'yesterday', won: 'WON', page: '3' }],
  [asked({ tab: 'LOSS', period: 'rest' }), { rest: 'rest', loss: 'LOSS', page: '1' }],
  [asked({ tab: 'OPEN' }), { today: 'today', active: 'active', page: '1' }],
])('asks a platform that lists by pages', (question, fields) => {
  expect(shortTicketParams(question)).toEqual(fields);
});
