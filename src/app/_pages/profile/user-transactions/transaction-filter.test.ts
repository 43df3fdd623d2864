/*
 * Checks how one question about transactions turns into the filter of either kind of platform.
 * Both tests start from the same default question and change only what a case is about. The second
 * one also works out whether a counted page has neighbours.
 */
import {
  transactionFilter,
  transactionHistoryFilter,
  TransactionsQuestion,
  withEnds,
} from './transaction-filter';

const asked = (change: Partial<TransactionsQuestion> = {}): TransactionsQuestion => ({
  tab: 'INTERNET',
  period: 'week',
  month: null,
  page: 1,
  ...change,
});

const first = { month: null, accountType: 'INTERNET', startId: null, previousNext: null };

// A chosen month outweighs the period: with 202609 the view is "ALL" although the period is still
// "week". A turn of the page adds its start and direction.
it.each([
  [asked(), { ...first, transactionHistoryView: 'WEEK' }],
  [asked({ period: 'month', tab: 'FB' }), { ...first, transactionHistoryView: 'ALL', accountType: 'FB' }],
  [asked({ month: 202609 }), { ...first, transactionHistoryView: 'ALL', month: 202609 }],
  [
    asked({ turn: { isForward: false, startId: 7 } }),
    { ...first, transactionHistoryView: 'WEEK', startId: 7, previousNext: false },
  ],
])('asks a platform that keeps a history', (question, filter) => {
  expect(transactionHistoryFilter(question)).toEqual(filter);
});

it('asks a platform that counts its pages, and works out what lies beside one', () => {
  const filter = { page: 3, days: '30', accountType: 'FB', transactionType: 'A' };
  expect(transactionFilter(asked({ tab: 'FB', period: 'month', page: 3 }))).toEqual(filter);
  const ends = (page: number, numOfPages?: number) =>
    withEnds({ transactionFilterForm: { numOfPages } }, page);
  expect(ends(1, 3)).toMatchObject({ hasNext: true, hasPrevious: false });
  expect(ends(3, 3)).toMatchObject({ hasNext: false, hasPrevious: true });
  // Without a page count the number of pages falls back to 0.
  expect(ends(1)).toMatchObject({ hasNext: false, hasPrevious: false });
});
