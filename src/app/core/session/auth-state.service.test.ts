import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { DeviceKey } from '../device/stored-keys';
import { AuthStateService } from './auth-state.service';

const storedKey = () =>
  Object.keys(localStorage).find((name) => name.endsWith(`/${DeviceKey.session}`)) ?? '';

it.each([
  [{ token: 'a\u0000b', rtkn: 'r', utkn: 7, cstamp: 'č' }, [null, 'r', null, null]],
  ['a text', [null, null, null, null]],
])('counts what was damaged on the device as absent: %j', async (damaged, expected) => {
  startClient();
  const session = TestBed.inject(AuthStateService);
  await session.saveToken('t', 'r', 'u', 'c');
  localStorage.setItem(storedKey(), JSON.stringify(damaged));
  expect([
    await session.checkToken(),
    await session.checkRtkn(),
    await session.checkUtkn(),
    await session.checkCstamp(),
  ]).toEqual(expected);
});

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

    const key = storedKey();
    const [token, rtkn, utkn, cstamp] = theirs;
    localStorage.setItem(key, JSON.stringify({ token, rtkn, utkn, cstamp }));
    window.dispatchEvent(new StorageEvent('storage', { key }));
    await session.checkToken();

    expect(changes).toBe(Number(emits));
    expect(session.getToken()).toBe(held);
  });
});
