/*
 * Takes the gift service through a sign-in, a reload, a notification and a sign-out, answering its
 * requests by hand. Each list it gives out is kept as its uuids, or as null, so that the order of
 * the lists can be compared at the end.
 */
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../testing/core';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserInfo } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { NotificationService } from '../notifications/notification.service';
import { Gift } from './gift';
import { GiftService } from './gift.service';

it("loads a player's gifts when they change, and shows them to nobody else", async () => {
  const http = startClient({}, [{ provide: Overlays, useValue: {} }]);
  const authState = TestBed.inject(AuthStateService);
  const lists: unknown[] = [];
  TestBed.inject(GiftService)
    .getGiftsAsObservable()
    .subscribe((gifts) => lists.push(gifts?.map(({ uuid }) => uuid) ?? null));
  const turn = async (token: string | null, uuid: string) => {
    TestBed.inject(UserService).saveIUserInfo({ uuid } as UserInfo);
    void authState.saveToken(token, null, null, null);
    TestBed.tick();
    await settled();
  };
  // Fails on two open requests as well as on none, which is how a doubled load would show.
  const request = () => http.expectOne(({ url }) => url.endsWith('/profile/gifts.html'));
  const gift = (uuid: string) => [{ uuid, status: 'ACTIVATED', bonuses: [] } satisfies Gift];

  // The sign-in itself starts a load. The call that follows comes before its answer and must not
  // send a second request.
  await turn('token', 'ann');
  TestBed.inject(GiftService).loadUserGifts();
  request().flush(gift('one'));
  const change = JSON.stringify({ notificationType: 'IUSER_GIFT_CHANGE' });
  TestBed.inject(NotificationService).sendNotificationMessage({ headers: { ZIP: 'F' }, body: change });
  request().flush(gift('two'));
  expect(lists.slice(-2)).toEqual([['one'], ['two']]);

  // The first load has been answered, so this call does send. Its request is left open for the
  // sign-out to cancel.
  TestBed.inject(GiftService).loadUserGifts();
  const late = request();
  await turn(null, 'ann');
  expect([late.cancelled, lists.at(-1)]).toEqual([true, null]);
});
