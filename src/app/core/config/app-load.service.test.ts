/*
 * Drives AppLoadService against a fake HTTP backend and checks what it leaves in AppConfig,
 * AppLoadErrorState and the session. The load asks for the properties first and for the parameter
 * files only after that answer, so the helpers reply in the same order. A test that needs the
 * whole load starts it without awaiting, plays the server, and only then awaits the promise;
 * awaiting sooner would hang, since the replies come from the test itself.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { AuthStateService } from '../session/auth-state.service';
import { UserInfo } from '../session/user-info';
import { UserService } from '../session/user.service';
import { AppConfig } from './app-config';
import { AppLoadErrorState } from './app-load-error';
import { AppLoadService } from './app-load.service';

describe('AppLoadService', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    // This object and the page address live outside the injector, so they are reset by hand. An
    // address left with a token would hand its session to the next test.
    Object.assign(AppLoadErrorState, { hasError: false, error: null });
    history.replaceState(null, '', '/');
    http = startClient();
  });

  // The load awaits several session reads before it sends anything, and expectOne throws unless
  // exactly one request matches, so pending promises have to settle first.
  const reply = async (path: string, body: object): Promise<void> => {
    await settled();
    http.expectOne((request) => request.url.endsWith(path)).flush(body);
  };
  const refuse = async (path: string, status: number): Promise<void> => {
    await settled();
    const refused = http.expectOne((request) => request.url.endsWith(path));
    // Status 0 stands for a request that got no answer at all. HttpClient reports a network error
    // with that status, and the load copies it into AppLoadError.
    if (status) refused.flush(null, { status, statusText: 'x' });
    else refused.error(new ProgressEvent('error'));
  };
  const answerAll = async (version: string): Promise<void> => {
    // The name "shared" comes back both here and among the client parameters, with different
    // values, so a test can tell which one won.
    await reply('properties', { version, context: 'zorb', shared: 'property' });
    await settled();
    // Both parameter requests go out together through forkJoin, so the order of these two replies
    // doesn't matter. The flag arrives as "D" and is stored as true.
    await reply('/zorb/parametersData.json', {
      parameterTypeMap: { 1: { name: 'TAX', type: 'B' } },
      parameterValueMap: { TAX: { value: 'D', level: 'ROOT' } },
    });
    await reply('/zorb/iParameters.json', { shared: 'parameter', own: version });
  };

  it('fills the configuration; a server property wins over a client parameter', async () => {
    const load = TestBed.inject(AppLoadService).initializeApp();
    await answerAll('1');
    await load;
    expect(AppConfig.icParams).toMatchObject({ shared: 'property', own: '1' });
    expect(AppConfig.parameterValueMap.TAX?.value).toBe(true);
    expect(AppConfig.application).toBe('MOBILE');
  });

  it('takes a session from the address in place of the stored one', async () => {
    const session = TestBed.inject(AuthStateService);
    await session.saveToken('stored', 'r', 'stored', 'c');
    TestBed.inject(UserService).saveIUserInfo({ username: 'stored' } as UserInfo);
    history.replaceState(null, '', '/home?token=A&utkn=B');
    // The token has to leave the address by replacing the history entry. Pushing a new one would
    // lengthen the history and leave the token one step back.
    const before = history.length;

    const load = TestBed.inject(AppLoadService).initializeApp();
    await settled();
    expect(location.href).toMatch(/\/home$/);
    expect(history.length).toBe(before);
    // Only the token and utkn come from the address; the other two values are carried over from
    // the stored session.
    expect([session.getToken(), session.getRtkn(), session.getUtkn(), session.getCstamp()]).toEqual([
      'A',
      'r',
      'B',
      'c',
    ]);
    await answerAll('1');
    // The user is asked for only because the address held both token and utkn. This failure is
    // caught and becomes null, so the load still succeeds, yet the stored player's details must
    // not survive under the new session.
    await refuse('/zorb/profile/iUserInfo.json', 500);
    await load;
    expect(AppLoadErrorState.hasError).toBe(false);
    expect(await TestBed.inject(UserService).getIUserInfo()).toBeNull();
  });

  it('keeps its session when the address brings one that no request could carry', async () => {
    const session = TestBed.inject(AuthStateService);
    await session.saveToken('stored', 'r', 'u', 'c');
    // %00 decodes to a NUL character, which a header value cannot hold. One unusable part rejects
    // the pair, so the good utkn isn't taken either.
    history.replaceState(null, '', '/home?token=%00&utkn=B');
    void TestBed.inject(AppLoadService).initializeApp();
    await settled();
    expect([session.getToken(), session.getUtkn()]).toEqual(['stored', 'u']);
  });

  // In both cases the client sits two frames deep: window, then a game, then the outermost page.
  // Only the origin of that outermost page differs, and it decides whether the address is read.
  it.each([
    ["another site's page", 'https://news.example', 'A'],
    ['a page of its own', location.origin, 'stored'],
  ])('within %s, goes on as whom the address names, unless it is its own', async (_page, origin, token) => {
    const session = TestBed.inject(AuthStateService);
    await session.saveToken('stored', 'r', 'u', 'c');
    history.replaceState(null, '', '/home?token=A&utkn=B');
    const top = { location: { origin } } as unknown as Window;
    // A top window is its own parent, and that is what ends the walk outwards.
    const game = {
      parent: Object.assign(top, { parent: top }),
      // Browsers throw when a script reads the origin of another site's page. The walk must take
      // this as "not own" and go on to the next page.
      get location(): Location {
        throw new DOMException('Of another site', 'SecurityError');
      },
    };
    vi.stubGlobal('parent', game);
    void TestBed.inject(AppLoadService).initializeApp();
    await settled();
    expect(session.getToken()).toBe(token);
    vi.unstubAllGlobals();
  });

  it('leaves a session alone that began while it runs again', async () => {
    const service = TestBed.inject(AppLoadService);
    const first = service.initializeApp();
    await answerAll('1');
    await first;
    const again = service.initializeApp();
    // The second run has already begun here. Were it to read the stored session and save it again,
    // it would overwrite this one; with nothing in the address it returns before touching the
    // session.
    void TestBed.inject(AuthStateService).saveToken('just signed in', null, null, null);
    await answerAll('1');
    await again;
    expect(TestBed.inject(AuthStateService).getToken()).toBe('just signed in');
  });

  // The first two cases fail before any parameters are asked for, the third halfway through the
  // parallel requests. There forkJoin fails at the first error, so parametersData.json needs no
  // reply.
  it.each([
    ['properties', 0],
    ['properties', 503],
    ['/zorb/iParameters.json', 500],
  ])('starts in error mode when %s answers %i', async (path, status) => {
    const load = TestBed.inject(AppLoadService).initializeApp();
    if (path !== 'properties') await reply('properties', { context: 'zorb' });
    await refuse(path, status);
    await load;
    expect(AppLoadErrorState.error?.status).toBe(status);
    // The view type is set in error mode too, because the shell still has to draw something.
    expect(AppConfig.application).toBe('MOBILE');
  });

  it('keeps the configuration when a later run fails, and forgets the error after one that does not', async () => {
    const service = TestBed.inject(AppLoadService);
    const first = service.initializeApp();
    await answerAll('1');
    await first;

    const failing = service.initializeApp();
    await refuse('properties', 0);
    await failing;
    // The maps are assigned only once the parallel requests have succeeded, so a failed run leaves
    // the earlier ones whole.
    expect(AppConfig.parameterValueMap.TAX?.value).toBe(true);
    expect(AppConfig.properties.version).toBe('1');
    expect(AppLoadErrorState.hasError).toBe(true);

    const last = service.initializeApp();
    await answerAll('2');
    await last;
    expect(AppConfig.icParams.own).toBe('2');
    expect(AppLoadErrorState).toEqual({ hasError: false, error: null });
  });
});
