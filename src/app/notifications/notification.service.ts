import { inject, Injectable } from '@angular/core';
import {
  firstValueFrom,
  map,
  Observable,
  race,
  ReplaySubject,
  Subject,
  takeUntil,
  timeout,
  timer,
} from 'rxjs';
import { BalanceRecord, BalanceService } from '../account/balance.service';
import { MessageFrame, MessageUtilService } from '../core/http/message-util.service';
import { Overlays } from '../core/overlays/overlays.service';
import { PlatformTime } from '../core/platform-time';
import { AuthStateService } from '../core/session/auth-state.service';
import { NotificationData, UserNotification } from '../core/session/user-notification';
import { UserService } from '../core/session/user.service';
import { whenSessionEnds } from '../core/session/when-session-ends';
import { TicketHelperService } from '../ticket/alerts/ticket-helper.service';
import { merged, NotificationHistory, unreadIn, withArrived } from './notification-history';
import { getToastColor, IDENTITY, STORED, TOASTED } from './notification-kinds';

/** A confirmed deposit, for analytics. */
export interface DepositMessage {
  amount: number;
  paymentChannel: string | undefined;
  /** Of money on the internet account, as the platform names it. */
  internetDeposit?: { userUuid: string; depositUuid?: string };
}

/** Milliseconds to wait for the user's record: without it, nobody can say whether a deposit is the first. */
const RECORD_PATIENCE = 30_000;

/** Milliseconds that somebody waits for a toast that others are before. */
const TOAST_PATIENCE = 5000;

/** Takes everything that the platform tells the signed-in user, and hands it on decoded. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly authState = inject(AuthStateService);
  private readonly balances = inject(BalanceService);
  private readonly history = inject(NotificationHistory);
  private readonly messages = inject(MessageUtilService);
  private readonly overlays = inject(Overlays);
  private readonly tickets = inject(TicketHelperService);
  private readonly time = inject(PlatformTime);
  private readonly users = inject(UserService);

  private readonly processed = new Subject<UserNotification>();
  private readonly unread = new ReplaySubject<number>(1);
  private readonly deposits = new Subject<DepositMessage>();
  private lastToast: Promise<unknown> = Promise.resolve();
  private readonly toasted = new WeakMap<UserNotification, Promise<boolean>>();
  private toast?: HTMLIonToastElement;

  constructor() {
    whenSessionEnds(() => void this.toast?.dismiss());
  }

  /** Starts to react to notifications; due once, before anybody else listens. */
  initNotifications(): void {
    this.processed.subscribe((notification) => {
      this.icUserChanged(notification);
      if (notification.notificationType === 'IUSER_ACCOUNT_BALANCE') this.updateBalance(notification.data);
      if (TOASTED.has(notification.notificationType)) this.presentToast(notification);
      if (isForHistory(notification)) void this.addNotificationToStorage(notification);
      if (notification.notificationType === 'DEPOSIT') void this.reportDeposit(notification);
    });
  }

  /** Takes one "IUSER_NOTIFICATIONS" frame. */
  sendNotificationMessage(frame: MessageFrame): void {
    const notification = this.messages.decodeFrame(frame);
    if (!isNotification(notification)) return;
    this.time.learn(notification.createdTime);
    this.processed.next(notification);
  }

  /** Takes one "NOTIFICATION_HISTORY" frame. */
  sendNotificationHistoryMessage(frame: MessageFrame): void {
    void this.mergeNotifications(this.messages.decodeFrame(frame));
  }

  /** Fetches what the platform has told the user while this device wasn't listening. */
  async getNotificationHistory(): Promise<void> {
    const user = await this.users.getIUserInfo();
    if (!user) return;
    this.users.getUserNotifications(user.uuid).subscribe({
      next: (notifications) => void this.mergeNotifications(notifications),
      error: () => undefined, // The next connection asks again.
    });
  }

  /** Every notification as it arrives. */
  getProcessedNotificationSubject(): Observable<UserNotification> {
    return this.processed.asObservable();
  }

  /** Ends once the user can read the toast about a notification; false when none comes soon, as after many others. */
  hasToasted(notification: UserNotification): Promise<boolean> {
    const shown = this.toasted.get(notification) ?? Promise.resolve(false);
    return firstValueFrom(race(shown, timer(TOAST_PATIENCE).pipe(map(() => false))));
  }

  /** How many notifications the signed-in user hasn't seen; the latest count at once. */
  getUnreadNotifications(): Observable<number> {
    return this.unread.asObservable();
  }

  async recalculateUnreadNotification(): Promise<void> {
    this.unread.next(unreadIn(await this.getAllNotifications()));
  }

  /** Null when nobody is signed in or nothing is stored. */
  async getAllNotifications(): Promise<readonly UserNotification[] | null> {
    const user = await this.users.getIUserInfo();
    return user && this.history.of(user.uuid);
  }

  /** Marks every notification as seen. */
  async clearNumberOfUnreadNotifications(): Promise<void> {
    const user = await this.users.getIUserInfo();
    if (!user) return;
    const seen = await this.history.change(
      user.uuid,
      (history) => history?.map((entry) => ({ ...entry, read: true })) ?? null,
    );
    if (seen) await this.recalculateUnreadNotification();
  }

  getDepositMessageAsObservable(): Observable<DepositMessage> {
    return this.deposits.asObservable();
  }

  /** Takes a pushed balance unless a newer one is held: pushes may overtake each other. */
  updateBalance(record: Partial<BalanceRecord> | null | undefined): void {
    const { balances } = this;
    switch (record?.accountType) {
      case 'INTERNET':
        if (isNewer(record, balances.getInternetBalanceSubject().value))
          balances.updateInternetBalance(record);
        break;
      case 'LOYALITY':
        if (isNewer(record, balances.getLoyaltyBalancetSubject().value))
          balances.updateLoyaltyBalance(record);
        break;
      case 'FB':
        if (isNewer(record, balances.getFreebetBalanceSubject().value)) balances.updateFreebetBalance(record);
    }
  }

  /** Screens learn from the player's record how a proof of identity has ended, also when it was refused. */
  private icUserChanged({ notificationType }: UserNotification): void {
    if (IDENTITY.has(notificationType)) this.users.pollAndSaveIUserInfo(false);
  }

  /** One toast at a time, in the order of arrival. What is paid in just now is told by the slip itself. */
  private presentToast(notification: UserNotification): void {
    const { body, data, notificationType } = notification;
    if (data?.ticketUuid && data.ticketUuid === this.tickets.getTicketUuidInProcessing()) return;
    const token = this.authState.getToken();
    const present = async (): Promise<boolean> => {
      if (token !== this.authState.getToken()) return false; // Signed out while others were shown.
      this.toast = await this.overlays.toast({ message: body, color: getToastColor(notificationType) });
      return true;
    };
    const shown = this.lastToast.then(present).catch((error: unknown) => {
      console.error('A notification could not be shown', error);
      return false;
    });
    this.toasted.set(notification, shown);
    this.lastToast = shown.then((isShown) => (isShown ? this.toast?.onDidDismiss() : undefined));
  }

  private async addNotificationToStorage(notification: UserNotification): Promise<void> {
    await this.history.change(notification.userUuid, (history) => withArrived(history ?? [], notification));
    await this.recalculateUnreadNotification();
  }

  private async mergeNotifications(list: unknown): Promise<void> {
    if (!Array.isArray(list)) return;
    const stored = list.filter(isNotification).filter(isForHistory);
    const [first] = stored;
    if (!first) return;
    await this.history.change(first.userUuid, (history) => merged(history ?? [], stored));
    await this.recalculateUnreadNotification();
  }

  /** A deposit changes the user's record, which is brought up to date first. */
  private async reportDeposit({ userUuid, data }: UserNotification): Promise<void> {
    const { accountType, amount, depositAccount, depositUuid, transactionSubType }: NotificationData =
      data ?? {};
    const isVoucher = transactionSubType === 'VOUCHER';
    const deposit = { amount: Number(amount), paymentChannel: isVoucher ? 'VOUCHER' : depositAccount };
    if (accountType === 'FB' && isVoucher) this.deposits.next(deposit);
    if (accountType !== 'INTERNET' || !(await this.renewUser())) return;
    this.deposits.next({ ...deposit, internetDeposit: { userUuid, depositUuid } });
  }

  /** False when the record didn't come, or the player has left meanwhile. */
  private async renewUser(): Promise<boolean> {
    const polled = this.users
      .pollIUserInfo()
      .pipe(timeout(RECORD_PATIENCE), takeUntil(this.authState.sessionEnded()));
    const record = await firstValueFrom(polled).catch(() => null);
    if (!record) return false;
    this.users.saveIUserInfo(record);
    return true;
  }
}

const isNotification = (value: unknown): value is UserNotification =>
  typeof value === 'object' && value !== null && 'notificationType' in value;

/** An incomplete one would break the list of the others, again and again. */
const isForHistory = ({ notificationType, uuid, userUuid, body }: Partial<UserNotification>): boolean =>
  !!notificationType && STORED.has(notificationType) && !!uuid && !!userUuid && typeof body === 'string';

/** What came without a number can't be compared with, so it gives way to any other. */
const isNewer = (record: Partial<BalanceRecord>, held: BalanceRecord | null): record is BalanceRecord => {
  const change = Number(held?.lscn ?? NaN);
  return Number.isNaN(change) || change < Number(record.lscn);
};
