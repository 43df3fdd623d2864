/*
 * Follows the verification component through a failed start and a second try. Only a token is
 * saved, no player record, so the first request shows that the component doesn't wait for that
 * record.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { startClient } from '../../../testing/core';
import { AuthStateService } from '../../core/session/auth-state.service';
import { BlinkingVerificationComponent } from './blinking-verification.component';

it('asks before the record of the player has come, and offers another try when that fails', async () => {
  const http = startClient();
  void TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  const page = TestBed.createComponent(BlinkingVerificationComponent).nativeElement as HTMLElement;
  // The request may go out some time after the component is created, so this polls until exactly
  // one is open.
  const request = () =>
    vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/blinking/initVerificationBlinking.html')));

  (await request()).flush(null, { status: 503, statusText: 'Down' });
  // The button appears only once the 503 has been handled and drawn.
  const again = await vi.waitUntil(() => page.querySelector<HTMLElement>('wz-notice ion-button'));
  again.click();
  const message = 'Your proof is under way.';
  (await request()).flush({ zorbResponseStatus: 'OK', message, data: { status: 'PENDING' } });
  await vi.waitFor(() => {
    expect(page.textContent).toContain(message);
  });
});
