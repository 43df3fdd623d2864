/*
 * Takes the gift service through a sign-in, pushed changes, a failed reload and a sign-out, with
 * the test answering its requests. The helpers each end by letting signals and promises settle, so
 * the steps have to run in their order, one awaited after the other. What the service holds is
 * compared after each step as the ids of the gifts and their count.
 */
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { NotificationService } from '../../notifications/notification.service';
import { Gift } from './gift';
import { GiftService } from './gift.service';

/** Signals and promises wait for each other. */
async function settle(): Promise<void> {
  for (let turn = 0; turn < 3; turn++) {
    TestBed.tick();
    await settled();
  }
}

it("loads a player's gifts when they change, and shows them to nobody else", async () => {
  const http = startClient({}, [{ provide: Overlays, useValue: {} }]);
  const service = TestBed.inject(GiftService);
  const turn = async (token: string | null, uuid: string) => {
    TestBed.inject(UserService).saveIUserInfo({ uuid } as UserInfo);
    void TestBed.inject(AuthStateService).saveToken(token, null, null, null);
    await settle();
  };
  // `match` also takes what it finds off the list of open requests, so a later call sees just the
  // newer ones. Of those, one that was replaced is cancelled and doesn't count.
  const request = () => {
    const open = http
      .match(({ url }) => url.endsWith('/profile/gifts.html'))
      .filter(({ cancelled }) => !cancelled);
    expect(open).toHaveLength(1);
    return open[0];
  };
  const answer = async (...uuids: string[]) => {
    // The gifts are sent without `bonuses`, for which the service puts in an empty list.
    request()?.flush(uuids.map((uuid) => ({ uuid, status: 'ACTIVATED' }) satisfies Partial<Gift>));
    await settle();
  };
  const push = async () => {
    const change = JSON.stringify({ notificationType: 'IUSER_GIFT_CHANGE' });
    TestBed.inject(NotificationService).sendNotificationMessage({ headers: { ZIP: 'F' }, body: change });
    await settle();
  };
  // Undefined stands for gifts that aren't loaded, which differs from an empty list; the count is
  // 0 for both.
  const held = () => [service.gifts()?.map(({ uuid }) => uuid), service.giftState().count];

  await turn('token', 'ann');
  expect(held()).toEqual([undefined, 0]);
  // What was asked for before the change may be older than it.
  await push();
  // The request from the sign-in was never answered. This answers the one that is left after the
  // push.
  await answer('one');
  expect(held()).toEqual([['one'], 1]);
  await push();
  await answer('one', 'two');
  expect(held()).toEqual([['one', 'two'], 2]);

  service.loadUserGifts();
  await settle();
  // A reload that fails must leave both gifts in place and report no error.
  request()?.error(new ProgressEvent('error'));
  await settle();
  expect([held()[1], service.load.error()]).toEqual([2, undefined]);

  await turn(null, 'ann');
  expect(held()).toEqual([undefined, 0]);
});
