import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { PokerTransferEntry } from './poker-transfer-entry.service';

let shown: string[];

const overlays = {
  alert: ({ message }: { message: string }) => Promise.resolve(shown.push(message)),
  modal: () => Promise.resolve(shown.push('transfer')),
};
const nav = { navigateForward: (path: string) => Promise.resolve(shown.push(path)) };

function start(icParams = {}) {
  shown = [];
  return startClient({ icParams }, [
    { provide: Overlays, useValue: overlays },
    { provide: NavController, useValue: nav },
  ]);
}

const FAILS = 'fails';
const verified = { documentStatus: 1 };

// A wallet that fails still ends in the transfer, a record that fails does not. In the sixth row
// both conditions hold, and the identity check wins over the hint for new players.
it.each<[string, unknown, unknown, object?]>([
  ['transfer', verified, { status: 'OK', balance: 0 }],
  ['transfer', null, { status: 'OK', balance: 0 }],
  ['transfer', {}, null],
  ['transfer', verified, FAILS],
  ['poker_transfer_redirection_message', verified, { status: 'PNR' }],
  ['quillon.identity-verification.necessity', { documentStatus: 0 }, { status: 'PNR' }],
  ['transfer', { documentStatus: 0 }, null, { disableQuillonVerification: 'true' }],
  ['poker.transfer_failed', FAILS, { status: 'OK', balance: 0 }],
])('shows "%s" for the record %o and the wallet %o', async (screen, record, quillonBalance, icParams) => {
  const http = start(icParams);
  void TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  const entry = TestBed.inject(PokerTransferEntry);
  const end = entry.open();
  const answer = (path: string, reply: unknown, body: unknown): void => {
    // `expectOne` fails unless exactly one such request is waiting, so both questions must be out
    // together.
    const request = http.expectOne(({ url }) => url.endsWith(path));
    if (reply === FAILS) request.error(new ProgressEvent('error'));
    else request.flush(body as object);
  };
  await settled();
  expect(entry.isAsking()).toBe(true);
  answer('/pokerBalance.json', quillonBalance, { quillonBalance });
  answer('/iUserInfo.json', record, record);
  await end;
  expect([shown, entry.isAsking()]).toEqual([[screen], false]);
});

it('leads a visitor to sign in', async () => {
  start();
  await TestBed.inject(PokerTransferEntry).open();
  expect(shown).toEqual(['/login']);
});
