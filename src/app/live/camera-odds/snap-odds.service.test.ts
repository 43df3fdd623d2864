import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { UtilsService } from '../../core/device/utils.service';
import { CameraOffer } from './camera-offer';
import { SnapOddsResultHandler } from './snap-odds-result-handler';
import { outside, SnapOddsResult } from './snap-odds-sdk';
import { SnapOddsService } from './snap-odds.service';

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factory hands out has to be
 * created just as early.
 */
const phone = vi.hoisted(() => ({ checkPermissions: vi.fn(), requestPermissions: vi.fn() }));
vi.mock('@capacitor/camera', () => ({ Camera: phone }));

const icParams = {
  'snap_odds.scriptUrl': 'https://camera.example/sdk.js',
  'snap_odds.stylesheetUrl': 'https://camera.example/sdk.css',
};
const result: SnapOddsResult = { sportEvent: { sportDataProviderMatchId: 'sr:match:1' } };

function setUp({ inApp = false } = {}) {
  const handleSuccessfulResult = vi.fn(() => Promise.resolve());
  const http = startClient(
    { icParams, parameterValueMap: { ZORB_ENABLE_SNAP_ODDS: { value: true, level: 'ROOT' } } },
    [{ provide: SnapOddsResultHandler, useValue: { handleSuccessfulResult } }],
  );
  vi.spyOn(TestBed.inject(UtilsService), 'isApplication').mockReturnValue(inApp);
  const calls: [string, unknown][] = [];
  // Whatever method is asked for, the proxy records its name and argument and returns itself, so
  // the whole chain of calls works and its order can be compared. `appendTo` also adds an element,
  // which makes the later clearing of the container visible.
  const builder = new Proxy(
    {},
    {
      get: (_, name: string) => (value: unknown) => {
        calls.push([name, value]);
        if (name === 'appendTo') (value as HTMLElement).append(document.createElement('video'));
        return builder;
      },
    },
  );
  outside.SnapoddsSdk = { operatorsBuilder: () => builder } as never;
  return { http, calls, handleSuccessfulResult, service: TestBed.inject(SnapOddsService) };
}

/** The browser's answer about the outside script. */
const scriptEnds = (event: 'load' | 'error') =>
  document.querySelector(`script[src="${icParams['snap_odds.scriptUrl']}"]`)?.dispatchEvent(new Event(event));

it('shows the camera until the visit ends, and takes results only until then', async () => {
  const { http, calls, handleSuccessfulResult, service } = setUp();
  const offer = TestBed.inject(CameraOffer);
  const container = document.createElement('div');

  // A failed script has to reject the call without spoiling the next one, which gets its 'load'
  // below.
  const failing = service.renderCamera(container, new AbortController().signal);
  scriptEnds('error');
  await expect(failing).rejects.toThrow();
  const early = new AbortController();
  const late = service.renderCamera(container, early.signal);
  // This visit ends while the script is still on its way. The script then counts as ready for
  // everyone, but the builder is never touched, hence the empty `calls`.
  early.abort();
  expect(offer.isOffered()).toBe(false);
  scriptEnds('load');
  await late;
  expect([offer.isOffered(), calls]).toEqual([true, []]);

  const visit = new AbortController();
  await service.renderCamera(container, visit.signal);
  expect(container.childElementCount).toBe(1);
  expect(calls.map(([name]) => name)).toEqual([
    'setLanguage',
    'setAutoSnap',
    'setVibrate',
    'setAccessTokenProvider',
    'setSnapBackHidden',
    'onResults',
    'onClose',
    'appendTo',
  ]);
  // Turns the recorded pairs into an object, so that the callbacks given to the partner can be
  // called as the partner would.
  const given = Object.fromEntries(calls) as {
    setAccessTokenProvider: () => Promise<unknown>;
    onResults: (found: SnapOddsResult) => void;
  };
  const token = given.setAccessTokenProvider();
  // The answer has to be flushed before `token` is awaited, as the promise cannot settle earlier.
  http.expectOne(({ url }) => url.endsWith('/snapOdds/requestToken.json')).flush({ any: 'thing' });
  expect(await token).toEqual({ any: 'thing' });

  given.onResults(result);
  visit.abort();
  // The second result comes after the abort and must be dropped, which is why the handler is
  // expected exactly once.
  given.onResults(result);
  expect(container.childElementCount).toBe(0);
  expect(handleSuccessfulResult).toHaveBeenCalledExactlyOnceWith(result, visit.signal);
});

// The columns are the current permission, whether the request resolves, the expected answer and
// the number of requests. 'granted' returns before asking, and a rejected request becomes false
// instead of an error.
it.each([
  ['granted', true, true, 0],
  ['prompt', true, true, 1],
  ['denied', false, false, 1],
])('asks the phone for its camera: %s', async (camera, isAnswered, isAllowed, asked) => {
  const { service } = setUp({ inApp: true });
  phone.checkPermissions.mockResolvedValue({ camera });
  // `phone` is shared by all rows, so without the reset the 'denied' row would count the request
  // of the 'prompt' row too and see 2 instead of 1.
  phone.requestPermissions
    .mockReset()
    .mockImplementation(() => (isAnswered ? Promise.resolve() : Promise.reject(new Error('No camera'))));
  expect(await service.requestPermission()).toBe(isAllowed);
  expect(phone.requestPermissions).toHaveBeenCalledTimes(asked);
});
