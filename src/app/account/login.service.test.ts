/*
 * Runs `LoginService` against a fake HTTP backend, with overlays and navigation replaced by stubs.
 * Each test plays the platform: it catches a request, answers or breaks it, and looks at what
 * became of the session, the alerts or the navigation. A login takes two answers, first to
 * `/loginProcess` and then to `/iUserInfo.json`, before it counts as a success. The service goes
 * on in promises between them, so the tests wait with `vi.waitFor` or `settled` before they look.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { AlertOptions } from '@ionic/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { beforeEach, expect, it, vi } from 'vitest';
import { settled, startClient } from '../../testing/core';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserService } from '../core/session/user.service';
import { LoginService } from './login.service';

const REPLY = { token: 't', rtkn: 'r', utkn: 'u', cstamp: 'c', uuid: 'mira' };

let http: HttpTestingController;
let login: LoginService;
let reloads: number;
const alerts: AlertOptions[] = [];
const navigateForward = vi.fn(() => Promise.resolve(true));

beforeEach(() => {
  // Emptied in place, since the array is shared by all tests and the stub below pushes into it.
  alerts.length = 0;
  const overlays = {
    alert: (options: AlertOptions) => Promise.resolve(alerts.push(options)),
    dismissModal: vi.fn(() => Promise.resolve()),
  };
  http = startClient({}, [
    { provide: Overlays, useValue: overlays },
    { provide: NavController, useValue: { navigateBack: () => Promise.resolve(true), navigateForward } },
  ]);
  login = TestBed.inject(LoginService);
  reloads = 0;
  // The subject replays nothing, so the counting has to begin before the first login.
  login.getReloadSubjectAsObs().subscribe(() => (reloads += 1));
});

/**
 * Leaves the request unanswered. `expectOne` also takes it off the list of open requests, so a
 * later search finds only newer ones.
 */
function signIn(password = 'secret'): TestRequest {
  login.authenticate({ username: 'mira', password, rememberMe: false });
  return http.expectOne(({ url }) => url.endsWith('/loginProcess'));
}

it('sends a name and password as typed, once', () => {
  // Unescaped in a form body, the plus would be read as a space and the ampersand would cut the
  // password short.
  const request = signIn('a+b&c=d%e š');
  login.authenticate({ username: 'mira', password: 'x', rememberMe: false });
  http.expectNone(({ url }) => url.endsWith('/loginProcess'));

  // The comparison is of the whole body, so it also shows that no `fcm_token` is sent while the
  // device has none stored.
  expect(Object.fromEntries(new URLSearchParams(request.request.body as string))).toEqual({
    j_username: 'mira',
    j_password: 'a+b&c=d%e š',
    remember_me: 'false',
    no_html: 'true',
    fcm_app_type: 'WEB',
  });
  expect(request.request.headers.get('Content-Type')).toContain('application/x-www-form-urlencoded');
});

it('names the device to which pushes come, at the login and at the end of the session', () => {
  localStorage.setItem('push-token', 'a:b');
  expect(new URLSearchParams(signIn().request.body as string).get('fcm_token')).toBe('a:b');
  // The login is still unanswered here. Signing out has a guard of its own, so its request goes
  // out all the same.
  login.logout();
  const request = http.expectOne(({ url }) => url.endsWith('/logout.html'));
  expect(request.request.params.get('fcm_token')).toBe('a:b');
});

// Numbers and texts count alike, as the service puts both through `Number()`. Status 3 has no case
// of its own and a null body gives NaN, so both get the general message. An empty end of exclusion
// becomes 0, which means no date; month 1 is February, hence 03.02.
it.each([
  [{ status: 1 }, 'login.user_not_activated'],
  [{ status: '2' }, 'login.bad_instance_code'],
  [{ status: 3 }, 'login.error_message'],
  [{ status: 4 }, 'server.unavailable'],
  [{ status: 5, message: '' }, 'user.self_excluded.success'],
  [{ status: 5, message: String(new Date(2031, 1, 3).getTime()) }, 'Until 03.02.2031'],
  [{ status: '6' }, 'login.password_expired'],
  [null, 'login.error_message'],
])('tells why the platform refuses: %j', async (body, text) => {
  const translate = TestBed.inject(TranslateService);
  // The one key with a translation here; the other expected texts are the bare keys.
  translate.setTranslation('en', { 'self.exclude.success_msg_period': 'Until {0}' });
  translate.use('en');
  const authState = TestBed.inject(AuthStateService);
  void authState.saveToken('old', 'r', 'u', 'stamp');

  signIn().flush(body, { status: 401, statusText: 'Unauthorized' });
  await vi.waitFor(() => {
    expect(alerts).toMatchObject([{ header: 'login.dialog_header', subHeader: text }]);
  });
  // A refusal clears the tokens but keeps `cstamp`, which `endSession` reads and saves again.
  expect([authState.getToken(), authState.getCstamp()]).toEqual([null, 'stamp']);
});

it('fails when the record of the user cannot be loaded', async () => {
  signIn().flush(REPLY);
  const record = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/iUserInfo.json')));
  expect(record.request.headers.get('x-auth-token')).toBe('t');
  record.flush(null, { status: 500, statusText: 'Error' });

  await vi.waitFor(() => {
    expect(alerts).toMatchObject([{ subHeader: 'login.error_message' }]);
  });
  const authState = TestBed.inject(AuthStateService);
  // The first reply had already saved its session, so the token must be gone again while its
  // `cstamp` stays. No reload is published, because that comes after the check of the record.
  expect([authState.isAuthenticated(), authState.getCstamp(), reloads]).toEqual([false, 'c', 0]);
});

it("leads on to the game of the partner's casino from which it was asked for", async () => {
  // The ampersand must arrive as %26, or the 8 would become a parameter of its own.
  login.authenticate({ username: 'mira', password: 'x', rememberMe: false }, { gameId: '7&8' });
  http.expectOne(({ url }) => url.endsWith('/loginProcess')).flush(REPLY);
  const record = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/iUserInfo.json')));
  record.flush({ uuid: 'mira' });
  await vi.waitFor(() => {
    expect(navigateForward).toHaveBeenCalledWith(
      '/external-frame/vuvor-slot?action=game-7%268',
      expect.anything(),
    );
  });
});

it('signs out whatever the platform answers, and leaves nothing of the user on the device', async () => {
  const users = TestBed.inject(UserService);
  signIn().flush(REPLY);
  (await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/iUserInfo.json')))).flush({
    uuid: 'mira',
  });
  await vi.waitFor(() => {
    expect(reloads).toBe(1);
  });
  expect(await users.getIUserInfo()).toEqual({ uuid: 'mira' });

  // Starts another load of the record that is still open at the logout. If it weren't cancelled,
  // its answer could put the user's data back on the device.
  users.pollAndSaveIUserInfo(false);
  const late = http.expectOne(({ url }) => url.endsWith('/iUserInfo.json'));
  login.logout();
  const request = http.expectOne(({ url }) => url.endsWith('/logout.html'));
  expect(request.request.params.get('auth-token')).toBe('t');
  request.error(new ProgressEvent('error'));
  await vi.waitFor(() => {
    // One for the login and one for the logout.
    expect(reloads).toBe(2);
  });
  await settled();
  expect(late.cancelled).toBe(true);
  expect(await users.getIUserInfo()).toBeNull();
  expect(JSON.stringify(localStorage)).not.toContain('mira');
});

// The columns are the name, the token at the logout, the owner who signs in before its answer, and
// the token left. The same owner with a new token is still signed out; another owner stays.
it.each([
  ['ends a session that was renewed meanwhile', 'first', 'mira', null],
  ['leaves who has signed in meanwhile', 'first', 'bob', 'later'],
  ['leaves who has signed in after the platform had ended the session', null, 'bob', 'later'],
])('signs out once for two taps, which %s', async (_, token, utkn, left) => {
  const authState = TestBed.inject(AuthStateService);
  void authState.saveToken(token, null, 'mira', null);
  login.logout();
  login.logout();
  const request = http.expectOne(({ url }) => url.endsWith('/logout.html'));
  expect(login.isSigningOut()).toBe(true);

  void authState.saveToken('later', null, utkn, null);
  await settled();
  // Flushing a cancelled request would throw.
  if (!request.cancelled) request.flush(null);
  await settled();
  expect([authState.getToken(), login.isSigningOut()]).toEqual([left, false]);
});
