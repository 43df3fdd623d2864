/*
 * Checks how a listening finds its answer through three channels: pushed news, the stored history,
 * and silence. Two subjects and the variable `stored` stand in for the notification service, so
 * each test decides what is told and when. A listening has to exist before the news is sent,
 * because a plain Subject repeats nothing to those who come later.
 */
import { Subject } from 'rxjs';
import { settled } from '../../testing/core';
import { moveClock } from '../../testing/moved-clock';
import { UserNotification } from '../core/session/user-notification';
import { listenFor } from './listen-for';
import { NotificationService } from './notification.service';

const news = new Subject<UserNotification>();
const unread = new Subject<number>();
let stored: UserNotification[] | null;

const notification = (uuid: string, ticketUuid = 'mine') =>
  ({ uuid, data: { ticketUuid } }) as Partial<UserNotification> as UserNotification;

const listen = () => {
  const notifications: Partial<NotificationService> = {
    getProcessedNotificationSubject: () => news,
    getUnreadNotifications: () => unread,
    getAllNotifications: () => Promise.resolve(stored),
  };
  return listenFor(notifications as NotificationService, ({ data }) => data?.ticketUuid === 'mine');
};

const pass = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

beforeEach(() => {
  stored = null;
  moveClock();
});
it('keeps the first answer for whoever asks after the reply, however late that is', async () => {
  const listening = listen();
  // 'a' fails the predicate, 'b' is taken and replayed to later callers, and 'c' comes after
  // `take(1)` has completed.
  for (const one of [notification('a', 'other'), notification('b'), notification('c')]) news.next(one);
  await pass(500);
  expect(await listening.answer(100)).toMatchObject({ uuid: 'b' });
  listening.stop();
  expect(news.observed).toBe(false);
});

it('finds in the history what a broken line has swallowed, which is no push', async () => {
  const listening = listen();
  const pushed = vi.fn();
  listening.pushed.subscribe(pushed);
  const answer = listening.answer();
  // Lets the read that `startWith(0)` causes find null first, so that the answer must come from
  // the second read, which the unread count sets off.
  await settled();
  stored = [notification('a', 'other'), notification('b')];
  unread.next(1);
  expect(await answer).toMatchObject({ uuid: 'b' });
  expect(pushed).not.toHaveBeenCalled();
});

it('gives up after a silence, which any news interrupts, and at once when it is stopped', async () => {
  const listening = listen();
  const started = Date.now();
  const answer = listening.answer(100);
  for (let time = 0; time < 3; time++) {
    await pass(60);
    news.next(notification('a', 'other'));
  }
  expect(await answer).toBeNull();
  // News at 60, 120 and 180 restarts the 100 milliseconds, though none is an answer: 180 + 100 =
  // 280.
  expect(Date.now() - started).toBe(280);

  const endless = listening.answer();
  listening.stop();
  expect(await endless).toBeNull();
});
