/*
 * Follows the flag for a document under check through its whole life: raised only by an accepted
 * upload, and lowered by a changed status, a fitting notification or another player. The steps
 * build on each other, since each starts from the user record and flag that the one before has
 * left.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { UserInfo } from '../../core/session/user-info';
import type { UserNotification } from '../../core/session/user-notification';
import { UserService } from '../../core/session/user.service';
import { NotificationService } from '../../notifications/notification.service';
import { kindOf } from './document-rules';
import { DocumentUploads } from './document-uploads.service';

it('says that a document is being checked until the platform has decided, and to nobody else', async () => {
  // Stands in for the platform's notifications, so that the test decides when one arrives.
  const news = new Subject<Partial<UserNotification>>();
  const http = startClient({}, [
    { provide: Overlays, useValue: { tellOutcome: () => Promise.resolve() } },
    { provide: NotificationService, useValue: { getProcessedNotificationSubject: () => news } },
  ]);
  void TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  const uploads = TestBed.inject(DocumentUploads);
  // The service compares uuid and status as one text, here "a 0", and lowers the flag when that
  // text changes.
  const learn = (uuid: string, documentStatus: number) => {
    TestBed.inject(UserService).saveIUserInfo({ uuid, documentStatus } as UserInfo);
    return uploads.isBeingChecked();
  };
  const send = async (zorbResponseStatus: string) => {
    // A PDF is sent as it is, so no canvas is needed. The upload isn't awaited, because it can't
    // end before the reply is flushed below.
    void uploads.upload(kindOf('P'), ['data:application/pdf;base64,JVBERi0='], () => undefined);
    await settled();
    // The request exists only after the asynchronous steps before it, hence the wait above. The
    // wait below lets the outcome reach the flag.
    http
      .expectOne(({ url }) => url.endsWith('/uploadVerificationDocument.html'))
      .flush({ zorbResponseStatus });
    await settled();
    return uploads.isBeingChecked();
  };
  learn('a', 0);
  expect(await send('ERROR')).toBe(false);
  expect(await send('OK')).toBe(true);
  // The same record may come again meanwhile.
  expect(learn('a', 0)).toBe(true);
  // The text goes from "a 0" to "a 2", so the platform has decided.
  expect(learn('a', 2)).toBe(false);
  expect(await send('OK')).toBe(true);
  // News of another type must leave the flag alone.
  news.next({ notificationType: 'DEPOSIT' });
  expect(uploads.isBeingChecked()).toBe(true);
  // A refusal, after which the player stands as before.
  news.next({ notificationType: 'ICUSER_DOCUMENT_STATUS_CHANGE' });
  expect(uploads.isBeingChecked()).toBe(false);
  expect(await send('OK')).toBe(true);
  // The status is still 2, but the uuid differs: the next player must not see the note of the one
  // before.
  expect(learn('b', 2)).toBe(false);
});
