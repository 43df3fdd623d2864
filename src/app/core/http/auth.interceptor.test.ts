/*
 * Sends requests through the client and checks what the interceptor adds to them and what it does
 * with the headers of the replies. `exchange` does one round trip and can change the session
 * between request and reply. The outcome is read from the session service and from a mocked
 * `navigateRoot`. Each test starts as if a first page were already open, because the interceptor
 * leads nobody to the home page before that.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { startClient } from '../../../testing/core';
import { PlatformTime } from '../platform-time';
import { AuthStateService } from '../session/auth-state.service';
import { UserInfo } from '../session/user-info';
import { UserService } from '../session/user.service';
import { LocaleStateService } from '../texts/locale-state.service';

describe('AuthInterceptor', () => {
  const navigateRoot = vi.fn(() => Promise.resolve(true));
  let http: HttpTestingController;
  let session: AuthStateService;

  beforeEach(() => {
    // The mock is shared by all tests here, so calls from an earlier one would count in the next.
    navigateRoot.mockClear();
    const properties = { version: '7', context: 'zorb' };
    http = startClient({ properties }, [{ provide: NavController, useValue: { navigateRoot } }]);
    session = TestBed.inject(AuthStateService);
    TestBed.inject(Router).navigated = true;
  });

  /** Sends a request and answers it after `meanwhile`, with the given headers. */
  function exchange(
    headers: Record<string, string>,
    status = 200,
    url = '/zorb/x',
    meanwhile?: () => void,
  ): void {
    TestBed.inject(HttpClient)
      .get(url)
      .subscribe({ error: () => undefined });
    const sent = http.expectOne((request) => request.url === url);
    // By now the interceptor has noted the token that the request carries, and the reply has not
    // come: a change made here makes that reply a late one.
    meanwhile?.();
    sent.flush({}, { headers, status, statusText: 'x' });
  }

  it('sends session, version and locale to the platform, and no session to partners', () => {
    void session.saveToken('t', null, 'u', 'c');
    TestBed.inject(LocaleStateService).setLocale('sr');
    const client = TestBed.inject(HttpClient);
    client.get('properties').subscribe();
    client.get('https://partner.example/odds').subscribe();

    const own = http.expectOne((request) => request.url === 'properties').request;
    expect(own.headers.get('x-auth-token')).toBe('t');
    expect(own.headers.get('utkn')).toBe('u');
    // `rtkn` was saved as null, and values that are null are left out instead of being sent empty.
    expect(own.headers.has('rtkn')).toBe(false);
    expect(own.params.get('desktopVersion')).toBe('7');
    expect(own.params.get('locale')).toBe('sr');
    expect(own.timeout).toBeGreaterThan(0); // Or a dead line would keep a screen loading for ever.
    const partner = http.expectOne((request) => request.url.startsWith('https://partner.example')).request;
    expect(partner.headers.keys()).toEqual([]);
  });

  it('learns the time of the platform, and of nobody else', () => {
    const time = TestBed.inject(PlatformTime);
    const later = (hours: number) => new Date(Date.now() + hours * 3_600_000).toUTCString();
    exchange({ date: later(5) }, 200, 'https://partner.example/odds');
    const sent = later(2);
    // A reply with an error status passes through the same handling as a good one, so a 500 sets
    // the time too.
    exchange({ date: sent }, 500);
    // The header holds whole seconds. Adding half a second keeps a reading that is some
    // milliseconds short from falling into the second before: 11:59:59.998 becomes 12:00:00.498
    // and is cut to 12:00:00.
    expect(new Date(time.now() + 500).toUTCString()).toBe(sent);
  });

  it('ends the session on "auth: false", also with an error, and keeps rtkn and cstamp', async () => {
    const users = TestBed.inject(UserService);
    void session.saveToken('t', 'r', 'u', 'c');
    users.saveIUserInfo({ username: 'mira' } as UserInfo);
    exchange({ auth: 'false' }, 401);
    expect([session.getToken(), session.getRtkn(), session.getUtkn(), session.getCstamp()]).toEqual([
      null,
      'r',
      null,
      'c',
    ]);
    expect(await users.getIUserInfo()).toBeNull();
    expect(navigateRoot).toHaveBeenCalledExactlyOnceWith('/home');
  });

  it('renews the session only when the reply has both headers, and leaves the page in view', () => {
    void session.saveToken('t', 'r', 'u', 'c');
    exchange({ auth: 'true' });
    // Neither header is enough alone: "true" without a token and a token without "true" both leave
    // the session as it is.
    exchange({ 'auth-token': 'new' });
    expect(session.getToken()).toBe('t');
    exchange({ auth: 'true', 'auth-token': 'new' });
    // The reply has no `rtkn` header, so the old "r" is replaced by null, while `utkn` is carried
    // over from the session held.
    expect([session.getToken(), session.getRtkn(), session.getUtkn()]).toEqual(['new', null, 'u']);
    expect(navigateRoot).not.toHaveBeenCalled();
  });

  it('shows the home page to whom a reply signs in', () => {
    exchange({ auth: 'true', 'auth-token': 'new' });
    expect(session.getToken()).toBe('new');
    // The request carried no token, so this counts as signing in and not as a renewal, which would
    // have left the page alone.
    expect(navigateRoot).toHaveBeenCalledExactlyOnceWith('/home');
  });

  it('leaves it to the guard of the first page who may see it', () => {
    TestBed.inject(Router).navigated = false;
    void session.saveToken('ended', null, null, null);
    exchange({ auth: 'false' });
    // The first reply has ended the session, so this request carries no token. Both replies would
    // lead to the home page if `navigated` were true.
    exchange({ auth: 'true', 'auth-token': 'new' });
    expect(session.getToken()).toBe('new');
    expect(navigateRoot).not.toHaveBeenCalled();
  });

  it.each([
    ['ends the session of who has just signed in', 'old', 'new', { auth: 'false' }],
    ['brings back who has just signed out', 'old', null, { auth: 'true', 'auth-token': 'renewed' }],
    ['takes the place of who has just signed in', null, 'new', { auth: 'true', 'auth-token': 'other' }],
  ])('a late reply never %s', (_what, before, after, headers) => {
    void session.saveToken(before, null, null, null);
    // The token changes between request and reply. In the first row the request carried "old" but
    // "new" is held when "false" arrives, so the reply is ignored.
    exchange(headers, 200, '/zorb/x', () => void session.saveToken(after, null, null, null));
    expect(session.getToken()).toBe(after);
  });

  it('gives partners no say over the session', () => {
    void session.saveToken('t', null, null, null);
    // For an address outside the platform the interceptor passes the request on without looking at
    // the reply, so this "false" changes nothing.
    exchange({ auth: 'false' }, 200, 'https://partner.example/odds');
    expect(session.getToken()).toBe('t');
  });
});
