/*
 * Plays both sides of the early replies: askEarly runs against a stubbed fetch as the start page
 * would, then HttpClient asks for the same address through the client's interceptors. Whatever the
 * early reply did not answer arrives at the testing backend, where it is counted. A count of 0
 * thus means answered early, and 1 means that the client had to ask by itself.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { settled, startClient } from '../../../testing/core';
import { AuthStateService } from '../session/auth-state.service';
import { LocaleStateService } from '../texts/locale-state.service';
import { askEarly } from './early-replies';

describe('early replies', () => {
  let http: HttpTestingController;
  let received: unknown[];

  beforeEach(() => {
    const navigateRoot = () => Promise.resolve(true);
    http = startClient({ properties: { version: '7' } }, [
      { provide: NavController, useValue: { navigateRoot } },
    ]);
    void TestBed.inject(AuthStateService).saveToken('t', null, null, null);
    TestBed.inject(LocaleStateService).setLocale('en');
    received = [];
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    // The map hangs on the global object, not on TestBed, so a reply that nobody took would
    // outlive its test.
    globalThis.earlyReplies = undefined;
  });

  /** What the start page has asked, and what came of it. */
  function answerEarly(outcome: Response | Error): void {
    vi.stubGlobal('fetch', () =>
      outcome instanceof Error ? Promise.reject(outcome) : Promise.resolve(outcome),
    );
    // Has to equal what the client finally sends, after its interceptors: version 7, locale en and
    // token t come from the setup above. The order of the parameters is free, since the key sorts
    // them.
    void askEarly('/zorb/x?annex=1&desktopVersion=7&locale=en', { 'x-auth-token': 't' });
  }

  // Gives the number of requests that reached the backend. match() also takes them out, so each
  // call counts only its own.
  async function ask(): Promise<number> {
    TestBed.inject(HttpClient)
      .get('/zorb/x', { params: { annex: 1 } })
      .subscribe((reply) => received.push(reply));
    await settled();
    return http.match(() => true).length;
  }

  it('answer the same request once', async () => {
    answerEarly(Response.json('early'));
    // Taking a reply deletes it, so the second ask goes out; it is never flushed, and 'early'
    // stays the only answer received.
    expect([await ask(), await ask()]).toEqual([0, 1]);
    expect(received).toEqual(['early']);
  });

  // Either change alters the key after the early request was stored: the token is one of its
  // headers, the locale one of its parameters.
  it.each([
    ['session', () => void TestBed.inject(AuthStateService).saveToken('other', null, null, null)],
    [
      'language',
      () => {
        TestBed.inject(LocaleStateService).setLocale('sr');
      },
    ],
  ])('never reach another %s', async (_what, change) => {
    answerEarly(Response.json('early'));
    change();
    expect(await ask()).toBe(1);
  });

  // All three end as null, by a status that is not ok, by a body that fails to parse or by a
  // rejected fetch, and null makes the interceptor pass the request on.
  it.each([
    ['was refused', new Response('{}', { status: 503 })],
    ['cannot be read', new Response('<html>')],
    ['never came', new TypeError('Failed to fetch')],
  ])('leave it to the client to ask when one %s', async (_what, outcome) => {
    answerEarly(outcome);
    expect(await ask()).toBe(1);
    expect(received).toEqual([]);
  });

  it('can renew the session', async () => {
    // The early answer travels back through the rest of the chain with its headers, so a new token
    // in them replaces 't' as it would from a normal reply.
    answerEarly(Response.json('early', { headers: { auth: 'true', 'auth-token': 'new' } }));
    await ask();
    expect(TestBed.inject(AuthStateService).getToken()).toBe('new');
  });
});
