/*
 * Checks the list of express tickets through localStorage while the clock stands still. Each case
 * starts from some stored content, adds a ticket or just reads, and compares the uuids that are
 * left, newest first. The last test looks at the request for a single ticket.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ExpressTicketService } from './express-ticket.service';
import { ExpressTicketEntry } from './express-tickets';

const KEY = 'expressTickets';
/**
 * Months count from zero, so 4 is May.
 */
const NOW = Date.UTC(2026, 4, 1, 12);

/**
 * `startsIn` is in milliseconds from now: 1 and 0 can still be paid, -1 has started.
 */
const entry = (uuid: string, startsIn = 1): ExpressTicketEntry => ({
  code: `X${uuid}`,
  uuid,
  createDate: '2026-05-01T10:00:00.000Z',
  firstMatchKickOff: NOW + startsIn,
});
const some = (count: number, startsIn?: number) =>
  Array.from({ length: count }, (_, place) => entry(String(place), startsIn));
const uuids = (entries: ExpressTicketEntry[]) => entries.map(({ uuid }) => uuid).join(' ');

beforeEach(() => {
  // Only the clock is faked; timeouts go on for real.
  vi.useFakeTimers({ now: NOW, toFake: ['Date', 'performance'] });
  startClient();
});
// In the case of the full list, the new ticket goes to the front and 9, the last of ten, falls
// out.
it.each<[string, stored: unknown, added: ExpressTicketEntry | null, left: string]>([
  ['nothing was ever kept', undefined, null, ''],
  ['a full list', some(10), entry('new'), 'new 0 1 2 3 4 5 6 7 8'],
  ['some have started', [...some(7), ...some(3, -1)], entry('new'), 'new 0 1 2 3 4 5 6'],
  ['one starts right now', [entry('a', 0), entry('b', -1)], null, 'a'],
  ['its first match has started', [entry('a')], entry('live', -1), 'a'],
  ['another program wrote there', { a: 1 }, entry('new'), 'new'],
  ['entries are damaged', [null, 5, { uuid: 'a' }, entry('b')], null, 'b'],
  ['the text is damaged', '[{"uuid"', entry('new'), 'new'],
])('keeps at most ten that can still be paid: %s', (_case, stored, added, left) => {
  // A string is stored as it is, which allows for broken JSON; other values are serialized first.
  if (stored !== undefined)
    localStorage.setItem(KEY, typeof stored === 'string' ? stored : JSON.stringify(stored));
  const service = TestBed.inject(ExpressTicketService);
  // Reading stores the filtered list too, so the check of localStorage below holds for both ways.
  if (added) service.addAndSaveExpressTicket(added);
  else expect(uuids(service.getExpressTickets())).toBe(left);
  expect(uuids(JSON.parse(localStorage.getItem(KEY) ?? '') as ExpressTicketEntry[])).toBe(left);
});

it('asks for a ticket by its uuid, whatever that holds', () => {
  const http = TestBed.inject(HttpTestingController);
  // Put into an address unescaped, this uuid would end at '&' and add a parameter b.
  TestBed.inject(ExpressTicketService).getTranslatedXTicketByUuid('a&b=1#c').subscribe();
  const { request } = http.expectOne(({ url }) => url.includes('getTranslatedXTicketByUuid'));
  expect(request.params.get('uuid')).toBe('a&b=1#c');
});
