import { TestBed } from '@angular/core/testing';
import type { AlertOptions } from '@ionic/core';
import { afterEach, expect, it, vi } from 'vitest';
import { startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { Overlays } from '../../core/overlays/overlays.service';
import { PushService } from './push.service';

afterEach(() => {
  vi.unstubAllGlobals();
});

it('asks in the tap itself, and says so when the push service never answers', async () => {
  moveClock();
  const requestPermission = vi.fn(() => Promise.resolve('granted'));
  const never = new Promise<never>(() => undefined);
  vi.stubGlobal('Notification', { permission: 'default', requestPermission });
  vi.stubGlobal('PushManager', {});
  vi.stubGlobal('navigator', { userAgent: '', serviceWorker: { register: () => never } });
  const alerts: AlertOptions[] = [];
  const overlays = { alert: (options: AlertOptions) => Promise.resolve(alerts.push(options)) };
  startClient({}, [{ provide: Overlays, useValue: overlays }]);

  const pushes = TestBed.inject(PushService);
  const allowed = pushes.allowPushes();
  expect(requestPermission).toHaveBeenCalledOnce();
  vi.stubGlobal('Notification', { permission: 'granted' });
  expect(await allowed).toBe(false);
  expect(alerts).toMatchObject([{ message: 'notifications.no_token.message' }]);
});
