/*
 * Runs the limits page against faked answers of the platform. One test follows a planned limit
 * until it takes effect, the other a change of player on the same page.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserLimitsComponent } from './user-limits.component';
import { LimitsReply } from './user-limits.service';

/** The page of somebody who has just signed in, and whose record has not come. */
function openLimits() {
  // An empty object will do for the overlays, as neither test opens a modal.
  const http = startClient({}, [{ provide: Overlays, useValue: {} }]);
  const signIn = (name: string): void => {
    void TestBed.inject(AuthStateService).saveToken(`token-of-${name}`, null, null, null);
  };
  signIn('ann');
  const fixture = TestBed.createComponent(UserLimitsComponent);
  const answer = async (DAY?: object) => {
    // The request isn't there at once. `expectOne` throws until it is, and `waitFor` tries again.
    const request = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/profile/limits.json')));
    request.flush({ ccy: 'EUR', limits: { deposite: { DAY } } } satisfies LimitsReply);
  };
  const shown = () => (fixture.nativeElement as HTMLElement).querySelector('li')?.textContent;
  return { answer, shown, signIn };
}

it('shows a new limit as the one that holds as soon as it does', async () => {
  const { answer, shown } = openLimits();
  // The new limit starts 100 ms ahead, so the page first shows both amounts and then has to ask
  // again by itself. The second `answer` waits for that request.
  await answer({ value: 50, changedValue: 80, startingFrom: Date.now() + 100 });
  await vi.waitFor(() => {
    // The `s` flag lets the dot match line breaks between the two amounts.
    expect(shown()).toMatch(/50\.00 EUR.*80\.00 EUR/s);
  });
  await answer({ value: 80 });
  await vi.waitFor(() => {
    expect(shown()).not.toContain('50.00');
  });
  expect(shown()).toContain('80.00 EUR');
});

it('shows nobody the limits of the player before', async () => {
  const { answer, shown, signIn } = openLimits();
  await answer({ value: 50 });
  await vi.waitFor(() => {
    expect(shown()).toContain('50.00 EUR');
  });
  void TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  signIn('ben');
  // This answer says nothing of the daily limit, and such silence keeps what is held. Only the
  // reset at the end of ann's session can therefore make the limit "not set".
  await answer();
  await vi.waitFor(() => {
    expect(shown()).toContain('profile_limits.not_set');
  });
});
