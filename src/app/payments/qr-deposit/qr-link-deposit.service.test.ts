/*
 * Checks that the question about a link goes away with the session of the player who was asked.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { startClient } from '../../../testing/core';
import { InitializerService } from '../../core/initializer.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { QrLinkDeposit } from './qr-link-deposit.service';

it('asks nobody but the player who has opened the link', async () => {
  const dismiss = vi.fn();
  // Never resolves, like an alert that stays open, so `ask` keeps listening for the end of the
  // session.
  const alert = () => Promise.resolve({ dismiss, onDidDismiss: () => new Promise(() => undefined) });
  startClient({}, [
    { provide: InitializerService, useValue: { isReady: () => of(true) } },
    { provide: Overlays, useValue: { alert } },
  ]);
  const session = TestBed.inject(AuthStateService);
  // A session has to exist first, so that saving nulls below can end it.
  await session.saveToken('ours', null, null, null);
  await TestBed.inject(QrLinkDeposit).ask({ qrtkn: 'token', amount: '20' });
  expect(dismiss).not.toHaveBeenCalled();
  await session.saveToken(null, null, null, null);
  expect(dismiss).toHaveBeenCalled();
});
