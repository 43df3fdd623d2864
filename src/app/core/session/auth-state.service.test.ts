import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { DeviceKey } from '../device/stored-keys';
import { AuthStateService } from './auth-state.service';

describe('a session that another tab has changed', () => {
  it.each([
    { what: 'signed out', theirs: [null, null, null, 'c'], emits: true, held: 'ours' },
    { what: 'signed in as somebody else', theirs: ['new', null, 'else', 'c'], emits: true, held: 'ours' },
    { what: 'renewed', theirs: ['new', 'r', 'u', 'c'], emits: false, held: 'new' },
  ] as const)('$what', async ({ theirs, emits, held }) => {
    startClient();
    const session = TestBed.inject(AuthStateService);
    await session.saveToken('ours', 'r', 'u', 'c');
    let changes = 0;
    session.changedElsewhere().subscribe(() => changes++);

    const key = Object.keys(localStorage).find((name) => name.endsWith(`/${DeviceKey.session}`)) ?? '';
    const [token, rtkn, utkn, cstamp] = theirs;
    localStorage.setItem(key, JSON.stringify({ token, rtkn, utkn, cstamp }));
    window.dispatchEvent(new StorageEvent('storage', { key }));
    await session.checkToken();

    expect(changes).toBe(Number(emits));
    expect(session.getToken()).toBe(held);
  });
});
