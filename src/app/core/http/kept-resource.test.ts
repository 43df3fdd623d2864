/*
 * Tests keptResource with signals and a stream that the test can switch or count. One test has a
 * player leave and another come, the other moves a fake clock and plays the browser's events. Both
 * let the resource's effects run before they read it, as a changed signal or a reload takes hold
 * only then.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { keptResource } from './kept-resource';

it('forgets what it was told for one player before it asks for the next', async () => {
  startClient();
  const isSignedIn = signal(true);
  const isDown = signal(false);
  const balance = TestBed.runInInjectionContext(() =>
    keptResource({
      // False becomes undefined here, the value for which nothing is asked and the held answer is
      // dropped.
      params: () => isSignedIn() || undefined,
      stream: () => (isDown() ? throwError(() => new Error('down')) : of(100)),
    }),
  );
  const state = async () => {
    await settled();
    // hasValue() comes first because value() may throw while the resource is in error.
    return [balance.status(), balance.hasValue() ? balance.value() : null];
  };
  expect(await state()).toEqual(['resolved', 100]);
  isSignedIn.set(false);
  expect(await state()).toEqual(['idle', null]);
  // The choice is true again, equal to the earlier one, so a held 100 would be given out in place
  // of the error had it not been forgotten.
  isDown.set(true);
  isSignedIn.set(true);
  expect(await state()).toEqual(['error', null]);
});

it('asks again for an old answer when the user comes back, or the line', async () => {
  vi.useFakeTimers();
  startClient();
  let asked = 0;
  // The answer is the number of requests so far, so the values seen tell when a new one was sent.
  const offer = TestBed.runInInjectionContext(() =>
    keptResource({ renewsWhenOld: true, params: () => true, stream: () => of(++asked) }),
  );
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  const turnTo = (state: DocumentVisibilityState) => {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  // Time passes first, then the event happens. The tick lets the resource start its request, and
  // the short waits around it let pending work finish.
  const after = async (minutes: number, happens: () => unknown) => {
    await vi.advanceTimersByTimeAsync(minutes * 60_000);
    happens();
    await vi.advanceTimersByTimeAsync(10);
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(10);
    return offer.value();
  };
  const lineReturns = () => window.dispatchEvent(new Event('online'));
  TestBed.tick();
  const seen = [
    await after(0, () => undefined),
    await after(30, () => {
      turnTo('hidden');
    }),
    await after(20, () => {
      turnTo('visible');
    }),
    await after(20, () => {
      turnTo('hidden');
    }),
    await after(500, lineReturns),
    await after(0, () => {
      turnTo('visible');
    }),
    await after(50, lineReturns),
    await after(20, lineReturns),
  ];
  // In minutes: the answer of 0 is kept at 50 when the page is shown, and at 570 when the line
  // returns to a hidden page. Showing the page then brings 2. At 620 that is 50 old and stays; at
  // 640 it is 70 old, and the line brings 3.
  expect(seen).toEqual([1, 1, 1, 1, 1, 2, 2, 3]);
  visibility.mockRestore();
});
