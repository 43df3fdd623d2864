/*
 * Runs PushService as a browser would, with stubbed globals and HTTP answers given by hand. The
 * first test follows a tap that is allowed but never gets a token; the second follows a token that
 * must not be stored until its settings have reached the platform for the current session. The
 * order of the steps is what is being tested, so they can't be regrouped freely.
 */
import { TestBed } from '@angular/core/testing';
import type { AlertOptions } from '@ionic/core';
import { afterEach, expect, it, vi } from 'vitest';
import { startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { pageStore } from '../../core/device/page-store';
import { PageKey } from '../../core/device/stored-keys';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { BrowserPush } from './browser-push.service';
import { PushService } from './push.service';

// `Notification`, `PushManager` and `navigator` are global, and would otherwise leak into the next
// test.
afterEach(() => {
  vi.unstubAllGlobals();
});

it('asks in the tap itself, and says so when the push service never answers', async () => {
  moveClock();
  const requestPermission = vi.fn(() => Promise.resolve('granted'));
  // The worker's registration never settles, so no token can come. The timeout in `requestToken`
  // ends the wait at the latest.
  const never = new Promise<never>(() => undefined);
  vi.stubGlobal('Notification', { permission: 'default', requestPermission });
  vi.stubGlobal('PushManager', {});
  vi.stubGlobal('navigator', { userAgent: '', serviceWorker: { register: () => never } });
  const alerts: AlertOptions[] = [];
  const overlays = { alert: (options: AlertOptions) => Promise.resolve(alerts.push(options)) };
  startClient({}, [{ provide: Overlays, useValue: overlays }]);

  const pushes = TestBed.inject(PushService);
  // Not awaited yet: the next line proves that the browser is asked synchronously, before the tap
  // is over.
  const allowed = pushes.allowPushes();
  expect(requestPermission).toHaveBeenCalledOnce();
  // `getToken` reads the permission afresh. If it still said "default", null would come back
  // without the device being asked.
  vi.stubGlobal('Notification', { permission: 'granted' });
  expect(await allowed).toBe(false);
  expect(alerts).toMatchObject([{ message: 'notifications.no_token.message' }]);
});

it('keeps a first token only once the platform knows whose it is', async () => {
  vi.stubGlobal('Notification', { permission: 'granted' });
  vi.stubGlobal('PushManager', {});
  vi.stubGlobal('navigator', { userAgent: '', serviceWorker: {} });
  const device = { requestToken: () => Promise.resolve('first') };
  const http = startClient({}, [{ provide: BrowserPush, useValue: device }]);
  // Requests go out only after several promises, among them the import of the device's service, so
  // they have to be waited for.
  const asked = (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
  const pushes = TestBed.inject(PushService);

  // The settings can't be saved, so the token is neither returned nor stored, and the next call
  // starts from the beginning.
  const lost = pushes.getToken();
  (await asked('/getNotificationSettings.html')).flush(null);
  (await asked('/updateNotificationSettings.html')).flush(null, { status: 503, statusText: '' });
  expect([await lost, pageStore.get(PageKey.pushToken)]).toEqual([null, null]);

  const session = TestBed.inject(AuthStateService);
  void session.saveToken('session of before', null, null, null);
  const token = pushes.getToken();
  (await asked('/getNotificationSettings.html')).flush({ resultsDisabled: true });
  const ofPlayerBefore = await asked('/updateNotificationSettings.html');
  // The session changes while the update is under way. The owner read before it no longer matches,
  // so the token's settings are read and sent once more, this time with the new session.
  void session.saveToken('session', null, null, null);
  ofPlayerBefore.flush(null);
  (await asked('/getNotificationSettings.html')).flush({ resultsDisabled: true });
  const ofPlayer = await asked('/updateNotificationSettings.html');
  ofPlayer.flush(null);
  expect(ofPlayer.request.headers.get('x-auth-token')).toBe('session');
  // What was read is sent back with the token, so a player who had switched results off keeps them
  // off.
  expect(ofPlayer.request.body).toContain('resultsDisabled=true&token=first');
  expect([await token, pageStore.get(PageKey.pushToken)]).toEqual(['first', 'first']);
});
