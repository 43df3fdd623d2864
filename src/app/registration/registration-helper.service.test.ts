/*
 * Drives the registration helper and the guard of the payout route against a faked HTTP backend,
 * with the overlays replaced by two mocks. A test calls `start` for a signed-in player at /home,
 * sets off the flow without waiting for it, and lets `answer` serve the requests that follow. What
 * counts is the address the router ends at and which messages or dialogs were asked for. The
 * mocks, `close` and `http` are shared by the whole module and set up anew by `start`, so no test
 * can do without it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PROVED } from '../account/identity/close-once-proved';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import type { UserInfo } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { ViewTypeService } from '../core/view/view-type.service';
import { IncodeVerificationGuard } from '../routing/incode-verification.guard';
import { parameters } from '../../testing/ticket';
import { settled, startClient } from '../../testing/core';
import { RegistrationHelper } from './registration-helper.service';

const BLINKING = ['BLINKING_ENABLE'];
const INCODE = ['ZORB_ENABLE_INCODE', 'ZORB_ENABLE_INCODE_FACE_LOGIN'];
const STARTED = { zorbResponseStatus: 'OK', data: { url: 'https://proof.example/?code=1', status: 'NEW' } };

const told = vi.fn();
const opened = vi.fn();
/**
 * Set once the code under test calls `onDidDismiss` on a dialog. Calling it then plays the part of
 * the player who closes that dialog, with the given role.
 */
let close: (detail: { role?: string }) => void;
let http: HttpTestingController;

/**
 * Parts of addresses, by the names that `answer` takes. A request matches when its URL contains
 * the part.
 */
const ANSWERS = {
  start: '/blinking/initRegistrationBlinking.html',
  record: '/profile/iUserInfo.json',
  allowed: '/incode/isUserIsAllowedToVerify.html',
};

interface Case {
  switches?: string[];
  stored?: Partial<UserInfo>;
  isDesktop?: boolean;
}

async function start({ switches = [], stored = {}, isDesktop = false }: Case): Promise<void> {
  // The mocks outlive a test, so calls from an earlier one would be counted without this.
  told.mockReset();
  // The dismissal stays pending until `close` is called, so a dialog counts as open for as long as
  // the test wants.
  opened
    .mockReset()
    .mockImplementation(() =>
      Promise.resolve({ onDidDismiss: () => new Promise((resolve) => (close = resolve)) }),
    );
  http = startClient(
    {
      parameterValueMap: parameters(Object.fromEntries(switches.map((name) => [name, true]))),
      icParams: { 'incode.scriptUrl': 's', 'incode.apiKey': 'k', 'incode.apiUrl': 'u' },
    },
    [{ provide: Overlays, useValue: { tellOutcome: told, modal: opened } }],
  );
  // The guard stands before /payout alone. Any other address is accepted with nothing to show, so
  // navigation succeeds without the real pages.
  TestBed.inject(Router).resetConfig([
    { path: 'payout', children: [], canActivate: [IncodeVerificationGuard] },
    { path: '**', children: [] },
  ]);
  const viewType = TestBed.inject(ViewTypeService);
  vi.spyOn(viewType, 'isViewTypeMobile').mockReturnValue(!isDesktop);
  await TestBed.inject(AuthStateService).saveToken('t', 'r', 'u', 'c');
  // `stored` comes last and can override the defaults. A `registrationStatus` that is set makes
  // the second step still due.
  TestBed.inject(UserService).saveIUserInfo({
    uuid: 'a',
    registrationStatus: 'FIRST_STEP',
    ...stored,
  } as UserInfo);
  // A known place to begin: a test that ends at /home has seen no navigation succeed.
  await TestBed.inject(Router).navigateByUrl('/home');
}

/** Answers what is asked for, until nothing more is; null fails. */
async function answer(replies: Partial<Record<keyof typeof ANSWERS, object | null>>): Promise<void> {
  // One answer can lead to the next request, so a single pass would not do. Requests that
  // `replies` doesn't name stay open.
  for (let turn = 0; turn < 10; turn++) {
    await settled();
    for (const [name, reply] of Object.entries(replies))
      for (const request of http.match(({ url }) => url.includes(ANSWERS[name as keyof typeof ANSWERS])))
        if (reply) request.flush(reply);
        else request.flush(null, { status: 503, statusText: 'Unavailable' });
  }
}

const address = (): string => TestBed.inject(Router).url;
/**
 * Without an `identificationStatus` the helper compares NaN with 2, so this record counts as not
 * proved.
 */
const isDue = { uuid: 'a', registrationStatus: 'FIRST_STEP' };

// Each row gives the switches and the stored record, the replies, and the page reached. In the
// third row only the reply carries the 2, so the test fails if the helper trusts the record on the
// device. In the last row both providers are on and Blinking goes first.
it.each<[string, Case, Parameters<typeof answer>[0], string]>([
  ['without a provider', {}, {}, '/finish-registration'],
  ['at Incode on a phone', { switches: INCODE }, { record: isDue }, '/incode-verification'],
  [
    'proved at Incode, which only the platform knows',
    { switches: INCODE },
    { record: { ...isDue, identificationStatus: 2 } },
    '/finish-registration',
  ],
  [
    'proved at Blinking',
    { switches: [...BLINKING, ...INCODE] },
    { start: { zorbResponseStatus: 'OK', data: { status: 'COMPLETED' } }, record: isDue },
    '/finish-registration',
  ],
])('leads on to the second step: %s', async (_name, given, replies, page) => {
  await start(given);
  // Not awaited, since it can't finish before `answer` has served its requests.
  void TestBed.inject(RegistrationHelper).initRegistration();
  await answer(replies);
  expect([address(), told.mock.calls, opened.mock.calls]).toEqual([page, [], []]);
});

it('opens one dialog with the address and what is pending, and goes on once the proof is confirmed', async () => {
  await start({ switches: BLINKING });
  const helper = TestBed.inject(RegistrationHelper);
  // Three taps before any reply has come: `oneAtATime` has to make one run of them, or the list of
  // dialogs below would be longer.
  for (let tap = 0; tap < 3; tap++) void helper.initRegistration();
  const { url } = STARTED.data;
  // The message is handed to the dialog for PENDING only. With the status NEW of `STARTED`,
  // `blinkingMessage` would be null.
  await answer({ start: { ...STARTED, message: 'Under way', data: { url, status: 'PENDING' } } });
  const componentProps = { blinkingUrl: url, blinkingMessage: 'Under way' };
  expect(opened.mock.calls).toMatchObject([[expect.anything(), { componentProps }]]);

  // The role decides: closed with another one, the dialog would leave the player where they are.
  close({ role: PROVED });
  await settled();
  expect(address()).toBe('/finish-registration');
});

it('tells why nothing starts at Blinking, and shows nobody else what was started', async () => {
  await start({ switches: BLINKING });
  const helper = TestBed.inject(RegistrationHelper);
  void helper.initRegistration();
  // The 503 becomes a null reply in the helper, which tells the general error once.
  await answer({ start: null });
  expect(told).toHaveBeenCalledOnce();

  void helper.initRegistration();
  await settled();
  // The session ends while the second request is open. The helper must notice this before it looks
  // at the reply, or the missing reply would be told as an error and the count would be 2.
  await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  await answer({});
  expect([told.mock.calls.length, opened.mock.calls.length]).toEqual([1, 0]);
});

// The third column is the record the platform answers with, where null is a failed request; the
// last is the number of dialogs. On a dead line the record on the device decides, and its 4 still
// asks for the proof. Where the platform says 2, the stored 4 is out of date and the way is free.
it.each<[string, Case, UserInfo | object | null, string, number]>([
  [
    'must prove it',
    { stored: { identificationStatus: 4 } },
    { identificationStatus: 4 },
    '/incode-verification',
    0,
  ],
  [
    'must prove it, on a desktop',
    { stored: { identificationStatus: 4 }, isDesktop: true },
    { identificationStatus: 4 },
    '/home',
    1,
  ],
  ['must prove it, on a dead line', { stored: { identificationStatus: 4 } }, null, '/incode-verification', 0],
  [
    'has proved it meanwhile',
    { stored: { identificationStatus: 4 } },
    { identificationStatus: 2 },
    '/payout',
    0,
  ],
  ['needs no proof', { stored: { identificationStatus: 0 } }, null, '/payout', 0],
  ['needs none here', { stored: { identificationStatus: 4 }, switches: [] }, null, '/payout', 0],
])('guards money for who %s', async (_name, given, record, page, dialogs) => {
  // `given` comes last, so a row with an empty list of switches turns Incode off again.
  await start({ switches: INCODE, ...given });
  void TestBed.inject(Router).navigateByUrl('/payout');
  // The road is loaded with the first question of the guard.
  await vi.waitFor(async () => {
    // A null record has to stay null to fail. The empty object for `allowed` is a successful
    // answer without a message, which the desktop's dialog waits for.
    await answer({ record: record && { uuid: 'a', ...record }, allowed: {} });
    expect([address(), opened.mock.calls.length]).toEqual([page, dialogs]);
  });
});
