/*
 * Runs the device store while every write to local storage throws, and shows that values can still
 * be set, read and removed. The first test keeps local storage as the backend, the second leaves
 * the store without any.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { DeviceStore } from './device-store';
import { DEVICE_PREFIX } from './stored-keys';

const KEY = `${DEVICE_PREFIX}session`;

function refuseToStore(): () => void {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const refusal = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('Full', 'QuotaExceededError');
  });
  const end = () => {
    refusal.mockRestore();
  };
  onTestFinished(end);
  return end;
}

it('holds what a full device can’t store, until another tab has written', async () => {
  startClient();
  // Stored as JSON, as the store itself would. One entry is also enough for local storage to count
  // as usable without a trial write.
  localStorage.setItem(KEY, '"old"');
  const makeRoom = refuseToStore();
  const store = TestBed.inject(DeviceStore);
  // Not awaited: the read below queues behind this write and still sees it.
  void store.set('session', 'new');
  expect(await store.get('session')).toBe('new');

  makeRoom();
  localStorage.setItem(KEY, '"theirs"');
  // Browsers send this event only to other tabs, so the test sends it itself. It makes the store
  // drop its held "new".
  window.dispatchEvent(new StorageEvent('storage', { key: KEY }));
  expect(await store.get('session')).toBe('theirs');
});

it('holds everything where no store can be opened', async () => {
  startClient();
  refuseToStore(); // Nor has the test a database.
  const store = TestBed.inject(DeviceStore);
  void store.set('session', 'new');
  expect(await store.get('session')).toBe('new');
  void store.remove('session');
  expect(await store.get('session')).toBeNull();
});
