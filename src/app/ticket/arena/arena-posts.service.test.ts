/*
 * Checks what is sent to the arena and how its answers become an outcome for the player. The first
 * table tests arenaPost alone; the other tests post through ArenaPosts against a mocked HTTP
 * backend. There send starts a post and hands back both the pending outcome and the caught
 * request, which a test then answers, breaks or leaves hanging.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { AuthStateService } from '../../core/session/auth-state.service';
import { ArenaOutcome, arenaPost } from './arena-post';
import { ArenaPosts } from './arena-posts.service';

const ARENA = 'https://arena.example/posts';

let http: HttpTestingController;

beforeEach(() => {
  http = startClient({ icParams: { ticketArenaSharingUrl: ARENA } });
  void TestBed.inject(AuthStateService).saveToken('token', 'rtkn', 'utkn', 'cstamp');
});
/**
 * The outcome is returned unawaited, since it can't settle before the test has answered the
 * request.
 */
const send = (): [Promise<ArenaOutcome | null>, TestRequest] => {
  const outcome = TestBed.inject(ArenaPosts).post(7, '700', 0);
  return [outcome, http.expectOne(({ url }) => url === ARENA)];
};
const reply = (body: object | null) => (request: TestRequest) => {
  request.flush(body);
};
const breakDown = (request: TestRequest) => {
  request.error(new ProgressEvent('error'));
};
/**
 * An error status makes HttpClient fail with the body under error, which is where outcomeOfFailure
 * looks for the bare code. The cast only satisfies the type of flush, as codes come as text too.
 */
const refuse = (code: unknown) => (request: TestRequest) => {
  request.flush(code as number, { status: 400, statusText: 'Refused' });
};

// Comparing the written JSON also shows that fields without a value are left out: status 2 has no
// category, and an empty analysis text is dropped.
it.each<[Parameters<typeof arenaPost>, string]>([
  [
    [7, '700', 0, null, 'Home wins'],
    '{"player_id":7,"category":0,"ticket_id":"700","analysis_text":"Home wins"}',
  ],
  [[7, '700', '0', 'PB', ''], '{"player_id":7,"category":0,"ticket_id":"700"}'],
  [[7, '700', 1], '{"player_id":7,"category":3,"ticket_id":"700"}'],
  [[7, '700', 1, 'PB'], '{"player_id":7,"category":1,"ticket_id":"700"}'],
  [[7, '700', 1, 'X'], '{"player_id":7,"ticket_id":"700"}'],
  [[7, '700', 2], '{"player_id":7,"ticket_id":"700"}'],
])('writes %j as %s', (ticket, body) => {
  expect(JSON.stringify(arenaPost(...ticket))).toBe(body);
});

it.each<[string, (request: TestRequest) => void, string, Partial<ArenaOutcome>]>([
  ['success', reply({ message: 'success' }), 'successfull', { leadsToArena: true }],
  ['another reply', reply({ message: 'no' }), 'error', { isUnsure: true }],
  ['an empty reply', reply(null), 'error', { isUnsure: true }],
  ['101', refuse(101), 'error', { leadsToArena: false }],
  ['1002', refuse(1002), 'exist.in.pool.error', { leadsToArena: true }],
  ['1003 as text', refuse('1003'), 'first.time.in.pool.error', { leadsToArena: true }],
  ['an unknown code', refuse(9), 'error', { isUnsure: true }],
  ['a dead line', breakDown, 'error', { isUnsure: true }],
])('tells what came of a post that meets %s', async (_, answer, text, more) => {
  const [outcome, request] = send();
  answer(request);
  expect(await outcome).toMatchObject({ textKey: `share.ticket.${text}.message`, ...more });
});

it('waits for half a minute, and sends nothing of the session', async () => {
  moveClock();
  const [outcome, { request }] = send();
  expect(request.headers.keys().filter((name) => /token|tkn|cstamp/.test(name))).toEqual([]);
  const start = Date.now();
  // The request is never answered, so the timeout in ArenaPosts ends the wait and its error
  // becomes the unsure outcome.
  expect(await outcome).toMatchObject({ isUnsure: true });
  expect(Date.now() - start).toBe(30_000);
});

it('has nothing to tell whoever comes after the player', async () => {
  const [outcome] = send();
  // Ending the session completes the post without a value, and firstValueFrom then falls back to
  // null.
  void TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  await settled();
  expect(await outcome).toBeNull();
});
