import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, catchError, firstValueFrom, map, Observable, takeUntil, tap, timeout } from 'rxjs';
import { DeviceStore } from '../device/device-store';
import { DeviceKey } from '../device/stored-keys';
import { ErrorHandlerService } from '../http/error-handler.service';
import { PlatformApi } from '../http/platform-api';
import { ZorbResponse } from '../http/zorb-response';
import { UserNotification } from './user-notification';
import { AuthStateService } from './auth-state.service';
import { UserAccount, UserForm, UserFreeBetAccount, UserInfo } from './user-info';

/** Some installations leave out whatever is 0. */
type Sent<Account> = Omit<Account, 'balance'> & { balance?: number | null };

const withBalance = <Account extends Sent<unknown>>(account: Account): Account & { balance: number } => ({
  ...account,
  balance: account.balance ?? 0,
});

/** The signed-in user's record and the account calls of the platform's profile area. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);
  private readonly errors = inject(ErrorHandlerService);
  private readonly store = inject(DeviceStore);
  private readonly userInfo = new BehaviorSubject<UserInfo | null>(null);

  getUserAccountInfo(): Observable<UserAccount> {
    return this.api.get<Sent<UserAccount>>('/profile/iUserAccount.json').pipe(map(withBalance));
  }

  getUserFreeBetAccountInfo(): Observable<UserFreeBetAccount> {
    return this.api.get<Sent<UserFreeBetAccount>>('/profile/iUserFreeBetAccount.json').pipe(map(withBalance));
  }

  /** Null when the platform has no form for the session. */
  getUserDetailsForm(): Observable<UserForm | null> {
    return this.api.find('/profile/iUserForm.json');
  }

  /** `password` is the current one. What the form leaves out, the platform forgets. */
  saveUserForm(form: UserForm): Observable<ZorbResponse> {
    return this.api.put<ZorbResponse>('/profile/saveIUserForm.html', form).pipe(
      tap(({ zorbResponseStatus }) => {
        if (zorbResponseStatus === 'OK') this.pollAndSaveIUserInfo(false);
      }),
    );
  }

  /** `document` is the file's content in Base64; `mimeType` is "jpeg", "png" or "pdf". */
  uploadVerificationDocument(
    document: string,
    documentType?: string | null,
    mimeType?: string | null,
    uploadedAt?: number,
  ): Observable<ZorbResponse> {
    const about = { documentType, mimeType, uploadedAt };
    return this.api.post('/profile/uploadVerificationDocument.html', document, about);
  }

  /** `string` is the session as games and poker clients of outside firms take it. */
  getSessonId(): Observable<{ string?: string | null } | null> {
    return this.api.find('/getSessionId.json');
  }

  /** `string` lets the widget of "LIW" play for the user. */
  getLiwToken(): Observable<{ string?: string | null } | null> {
    return this.api.find('/casino/liw/gameToken.json');
  }

  /** What the platform has told the user lately. */
  getUserNotifications(userUuid: string): Observable<UserNotification[] | null> {
    return this.api.rest
      .find<UserNotification[]>('/user/notifications', { userUuid })
      .pipe(catchError(this.errors.handleError));
  }

  /** Asks the platform only; whoever wants the record kept hands it to `saveIUserInfo`. */
  pollIUserInfo(): Observable<UserInfo | null> {
    return this.api.find('/profile/iUserInfo.json');
  }

  /** A ticket that the player has paid in. One that doesn't exist comes with `creationDate` null. */
  getTicketByUuid<T>(uuid: string): Observable<Record<'ITicket', T>> {
    return this.api.get('/profile/getTicketByUuid/:uuid.json', { uuid });
  }

  /** `clearRegistrationStatus` is for the moment after registration, which the reply may not know yet. */
  pollAndSaveIUserInfo(clearRegistrationStatus: boolean): void {
    const record = this.pollIUserInfo().pipe(takeUntil(this.authState.sessionEnded()));
    record.subscribe({
      next: (info) => {
        if (info) this.saveIUserInfo(clearRegistrationStatus ? { ...info, registrationStatus: null } : info);
      },
      error: () => undefined, // The record that is held stays in use.
    });
  }

  saveIUserInfo(info: UserInfo): void {
    void this.store.set(DeviceKey.userInfo, info);
    this.userInfo.next(info);
  }

  /** What the device keeps, which ends with the session. A damaged record counts as none. */
  async getIUserInfo(): Promise<UserInfo | null> {
    const stored = await this.store.get<Partial<UserInfo>>(DeviceKey.userInfo);
    return typeof stored?.uuid === 'string' ? (stored as UserInfo) : null;
  }

  /**
   * The record that the device keeps, or else the platform's: a start and a login go on without it. Null when the
   * platform doesn't tell within so many milliseconds.
   */
  async findIUserInfo(patience: number): Promise<UserInfo | null> {
    return (await this.getIUserInfo()) ?? this.renewIUserInfo(patience);
  }

  /** The platform's record, kept from then on. Null when the platform doesn't tell within so many milliseconds. */
  async renewIUserInfo(patience: number): Promise<UserInfo | null> {
    const record = this.pollIUserInfo().pipe(timeout(patience), takeUntil(this.authState.sessionEnded()));
    try {
      const found = await firstValueFrom(record);
      if (found) this.saveIUserInfo(found);
      return found;
    } catch {
      return null;
    }
  }

  /** Keeps its last record when the session ends: a screen shows a user's data by `SignedInUser`. */
  getUserInfoSub(): Observable<UserInfo | null> {
    return this.userInfo.asObservable();
  }

  getUserInfo(): UserInfo | null {
    return this.userInfo.value;
  }
}
