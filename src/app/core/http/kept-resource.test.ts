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
      params: () => isSignedIn() || undefined,
      stream: () => (isDown() ? throwError(() => new Error('down')) : of(100)),
    }),
  );
  const state = async () => {
    await settled();
    return [balance.status(), balance.hasValue() ? balance.value() : null];
  };
  expect(await state()).toEqual(['resolved', 100]);
  isSignedIn.set(false);
  expect(await state()).toEqual(['idle', null]);
  isDown.set(true);
  isSignedIn.set(true);
  expect(await state()).toEqual(['error', null]);
});
