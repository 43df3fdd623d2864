/*
 * Exercises `AuthStateService` through `localStorage`, with `UserService` and `whenSessionEnds`
 * showing what goes when a session does. Each case signs a player in with `saveToken`, then either
 * overwrites the stored JSON directly, as damage or another tab would, or saves a second set of
 * values. The getters tell what memory holds and the `check…` calls what the device holds, so a
 * case can let the two differ.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { DeviceKey } from '../device/stored-keys';
import { AuthStateService } from './auth-state.service';
import { UserInfo } from './user-info';
import { UserService } from './user.service';
import { whenSessionEnds } from './when-session-ends';

/**
 * Looks the key up by its ending, so a session has to be saved first.
 */
const storedKey = () =>
  Object.keys(localStorage).find((name) => name.endsWith(`/${DeviceKey.session}`)) ?? '';

// Each value is judged alone: the control character and `č` lie outside what `isSendable` accepts
// and 7 is no string, so only `r` survives. A bare text has none of the four fields.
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

it.each([
  { what: 'a sign-out', next: [null, null, null, 'c'], ends: 1, stored: null },
  { what: 'another player', next: ['new', 'r', 'else', 'c'], ends: 1, stored: null },
  { what: 'a renewal', next: ['new', 'r', 'u', 'c'], ends: 0, stored: { uuid: 'mira' } },
] as const)('ends what is held of a player at once: $what', async ({ next, ends, stored }) => {
  startClient();
  const session = TestBed.inject(AuthStateService);
  const users = TestBed.inject(UserService);
  let ended = 0;
  TestBed.runInInjectionContext(() => {
    whenSessionEnds(() => ended++);
  });
  users.saveIUserInfo({ uuid: 'mira' } as UserInfo);
  // Not awaited: memory changes within the call. Nobody was signed in before, so the record saved
  // above stays.
  void session.saveToken('ours', 'r', 'u', 'c');
  expect(await users.getIUserInfo()).toEqual({ uuid: 'mira' });

  const [token, rtkn, utkn, cstamp] = next;
  void session.saveToken(token, rtkn, utkn, cstamp);
  // The same `utkn` makes `new` a renewal of `ours`, while `else` ends the session.
  expect(ended).toBe(ends);
  expect(await users.getIUserInfo()).toEqual(stored);
});

it('leaves who has just signed in in another tab', async () => {
  startClient();
  const session = TestBed.inject(AuthStateService);
  const users = TestBed.inject(UserService);
  await session.saveToken('ours', 'r', 'u', 'c');
  const theirs = { token: 'new', rtkn: 'r', utkn: 'else', cstamp: 'c' };
  localStorage.setItem(storedKey(), JSON.stringify(theirs));
  users.saveIUserInfo({ uuid: 'bob' } as UserInfo);
  // The stored `else` differs from this tab's `u`, so signing out empties memory but leaves the
  // device's session and bob's record.
  await session.saveToken(null, null, null, 'c');
  expect([session.getToken(), await session.checkToken()]).toEqual([null, 'new']);
  expect(await users.getIUserInfo()).toEqual({ uuid: 'bob' });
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
    // Browsers send this event only to the other tabs, so the test dispatches it itself.
    window.dispatchEvent(new StorageEvent('storage', { key }));
    await session.checkToken();

    expect(changes).toBe(Number(emits));
    // Only a renewal replaces the held token; other changes are merely reported.
    expect(session.getToken()).toBe(held);
  });
});
