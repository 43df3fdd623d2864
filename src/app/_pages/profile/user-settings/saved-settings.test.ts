/*
 * Plays a platform that loses answers or ignores a save, and checks what savedSettings shows in
 * the end and how many toasts it raises. Each case names what the platform holds after the first
 * save, what is changed while that save is under way, and the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { startClient } from '../../../../testing/core';
import { moveClock } from '../../../../testing/moved-clock';
import { Overlays } from '../../../core/overlays/overlays.service';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { savedSettings } from './saved-settings';

interface Switches {
  mail?: boolean;
  phone?: boolean;
}

it.each<[string, held: Switches, then: Switches, shown: Switches, told: number]>([
  ['has lost its answer', { mail: true }, {}, { mail: true }, 0],
  [
    'has lost its answer, and saves the next one',
    { mail: true },
    { phone: true },
    { mail: true, phone: true },
    0,
  ],
  ['was not taken', {}, {}, {}, 1],
  ['was not taken, nor wanted any more', { mail: false }, { mail: false }, { mail: false }, 0],
])('shows what the platform holds after a save that %s', async (_, held, then, shown, told) => {
  moveClock();
  const toast = vi.fn();
  startClient({}, [{ provide: Overlays, useValue: { toast } }]);
  void TestBed.inject(AuthStateService).saveToken('session', null, null, null);
  let platform: Switches = {};
  let lostAnswers = 0;
  // With defer, the count and the state are read at each subscription, so a repeated attempt sees
  // the platform as it is by then. A count of 2 makes two attempts fail and the third succeed.
  const answer = () =>
    defer(() => (lostAnswers-- > 0 ? throwError(() => new Error('The line is broken')) : of(platform)));
  let meanwhile: Promise<void> | undefined;
  const save = (next: Switches) => {
    // Unset only during the first save, which starts the second change itself; later saves are
    // taken as they come.
    if (meanwhile) {
      platform = next;
    } else {
      platform = held;
      lostAnswers = 2;
      meanwhile = settings.change(then);
    }
    return answer();
  };
  const settings = TestBed.runInInjectionContext(() => savedSettings({ load: answer, save }));
  await vi.waitFor(() => {
    expect(settings.value()).toEqual({});
  });

  await settings.change({ mail: true });
  // The second change has a promise of its own and may end after the first.
  await meanwhile;
  expect(settings.value()).toEqual(shown);
  expect(platform).toEqual(shown);
  expect(toast).toHaveBeenCalledTimes(told);
});
