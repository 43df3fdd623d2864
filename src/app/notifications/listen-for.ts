import {
  concatMap,
  filter,
  firstValueFrom,
  map,
  merge,
  mergeMap,
  NEVER,
  Observable,
  ReplaySubject,
  startWith,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { UserNotification } from '../core/session/user-notification';
import { NotificationService } from './notification.service';

export interface Listening {
  /**
   * The first answer since the listening began, pushed or found in the history. Null when the platform has told
   * nothing at all for `patience` milliseconds, or nobody listens any more. Without patience it may take for ever.
   */
  answer(patience?: number): Promise<UserNotification | null>;
  /** The same without the history: what the player may have read in a toast. */
  readonly pushed: Observable<UserNotification>;
  stop(): void;
}

/**
 * Waits for what the platform tells about something that it doesn't decide at once. Begin before the request goes
 * out, because the answer can be faster than the reply, and stop in the end.
 */
export function listenFor(
  notifications: NotificationService,
  isAnswer: (news: UserNotification) => boolean,
): Listening {
  const stopped = new ReplaySubject<void>(1);
  const news = notifications.getProcessedNotificationSubject();
  const pushed = new ReplaySubject<UserNotification>(1);
  news.pipe(filter(isAnswer), take(1), takeUntil(stopped)).subscribe(pushed);

  // What was told while the line was broken stands in the history that the next connection fetches.
  const remembered = notifications.getUnreadNotifications().pipe(
    startWith(0),
    concatMap(() => notifications.getAllNotifications()),
    mergeMap((history) => history ?? []),
    filter(isAnswer),
  );
  // Anything that the platform tells shows that the line is alive, and starts the clock again.
  const silence = (patience: number): Observable<null> =>
    news.pipe(
      startWith(null),
      switchMap(() => timer(patience)),
      map(() => null),
    );

  return {
    answer: (patience) => {
      const end = patience === undefined ? NEVER : silence(patience);
      const answers = merge(pushed, remembered, end).pipe(takeUntil(stopped));
      return firstValueFrom(answers, { defaultValue: null });
    },
    pushed: pushed.asObservable(),
    stop: () => {
      stopped.next();
    },
  };
}
