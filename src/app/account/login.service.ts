import { formatDate, Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, Injector, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { AlertButton } from '@ionic/core';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  finalize,
  firstValueFrom,
  map,
  Observable,
  of,
  ReplaySubject,
  Subject,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { loadCasinoService } from '../casino/load-casino-service';
import { ParametersService } from '../core/config/parameters.service';
import { pageStore } from '../core/device/page-store';
import { PageKey } from '../core/device/stored-keys';
import { UtilsService } from '../core/device/utils.service';
import { orNull, PlatformApi } from '../core/http/platform-api';
import { oneAtATime } from '../core/overlays/one-at-a-time';
import { Overlays } from '../core/overlays/overlays.service';
import { heldQrLink } from '../core/navigation/qr-link';
import { RoutePath } from '../core/navigation/route-path';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserService } from '../core/session/user.service';
import { RouteTable } from '../core/navigation/route-table.service';
import { texts } from '../core/texts/texts';
import { LoginErrorBody, LoginErrorStatus, LoginReply } from './login-reply';
import { pushFields } from './push-fields';

export interface Credentials {
  username: string;
  password: string;
  rememberMe: boolean;
}

/** For a login that is to lead on to the partner's casino: to its site, which is told something, or to a game of it. */
export type VuvorRedirect = { redirectParams: string } | { gameId: string };

/** A tapped push about a ticket, and whose it is. */
export interface PushedTicket {
  ticketUuid: string;
  userUuid: string;
}

/** Milliseconds to wait for the platform. A line that died may never say so. */
const LONGEST_SIGN_IN = 30_000;
const LONGEST_SIGN_OUT = 5000;

/** Signs the user in and out, and tells why a login failed. */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);
  private readonly injector = inject(Injector);
  private readonly location = inject(Location);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly parameters = inject(ParametersService);
  private readonly router = inject(Router);
  private readonly routes = inject(RouteTable);
  private readonly text = texts();
  private readonly users = inject(UserService);
  private readonly utils = inject(UtilsService);

  private readonly reload = new Subject<void>();
  /** Analytics may be loaded only after it. */
  private readonly authProcessFinished = new ReplaySubject<void>(1);
  private readonly signingIn = signal(false);
  readonly isSigningIn = this.signingIn.asReadonly();
  private readonly signingOut = signal(false);
  readonly isSigningOut = this.signingOut.asReadonly();

  /** One login at a time: asked again meanwhile, it does nothing. */
  authenticate(
    credentials: Credentials,
    vuvorRedirect: VuvorRedirect | null = null,
    pushedTicket: PushedTicket | null = null,
  ): void {
    if (this.signingIn()) return;
    this.signingIn.set(true);
    this.sendCredentials(credentials)
      .pipe(
        timeout(LONGEST_SIGN_IN),
        map(
          (reply) => () =>
            reply ? this.handleLoginSuccess(reply, vuvorRedirect, pushedTicket) : this.endSession(),
        ),
        catchError(({ error }: HttpErrorResponse) =>
          of(() => this.handleLoginError(error as LoginErrorBody | null)),
        ),
        switchMap((handle) => handle()),
        finalize(() => {
          this.signingIn.set(false);
        }),
      )
      .subscribe();
  }

  /** Without the user's record the login has failed after all. */
  async handleLoginSuccess(
    { token, rtkn, utkn, cstamp }: LoginReply,
    vuvorRedirect: VuvorRedirect | null = null,
    pushedTicket: PushedTicket | null = null,
  ): Promise<void> {
    await this.authState.saveToken(token, rtkn, utkn, cstamp);
    const record = await firstValueFrom(
      this.users.pollIUserInfo().pipe(
        timeout(LONGEST_SIGN_IN),
        catchError(() => of(null)),
      ),
    );
    // Another reply may have ended the session meanwhile.
    if (!record || !this.authState.isAuthenticated()) {
      await this.handleLoginError(null);
      return;
    }

    this.users.saveIUserInfo(record);
    const qrLink = heldQrLink(this.location.getState());
    await this.overlays.dismissModal();
    this.publishReload();
    this.parameters.updateCoParameters();
    this.authProcessFinished.next();
    // The browser's way back leads past the login page.
    const page = `/${this.router.url.split(/[?/]/)[1] ?? ''}`;
    const replaceUrl = page === RoutePath.LOGIN || page === RoutePath.INCODE_LOGIN;
    if (qrLink) {
      void this.nav.navigateBack(['/qrdeposit', qrLink.qrtkn, qrLink.amount], { replaceUrl });
      return;
    }
    if (vuvorRedirect && 'gameId' in vuvorRedirect) {
      const action = encodeURIComponent(`game-${vuvorRedirect.gameId}`);
      void this.nav.navigateForward(`${RoutePath.VUVOR_SLOT}?action=${action}`, { replaceUrl });
      return;
    }
    void this.nav.navigateBack(RoutePath.HOME, { replaceUrl });
    if (vuvorRedirect) void this.openVuvorCasino(vuvorRedirect.redirectParams);
    if (pushedTicket?.userUuid === record.uuid) await this.openTicket(pushedTicket.ticketUuid);
  }

  /** `unknown` is a text key, for a refusal without a reason that has a text. */
  async handleLoginError(body: LoginErrorBody | null, unknown = 'login.error_message'): Promise<void> {
    await this.endSession();
    const status = Number(body?.status);
    const ok = { text: 'OK', role: 'cancel' };
    const header = this.text('login.dialog_header');
    // Not waited for: the next attempt may come as soon as the user has read it.
    void this.loginErrorAlert(header, this.errorText(status, Number(body?.message), unknown), [
      status === LoginErrorStatus.PASSWORD_EXPIRED ? (this.resetButton() ?? ok) : ok,
    ]);
  }

  async loginErrorAlert(header: string, subHeader: string, buttons: AlertButton[]): Promise<void> {
    await this.overlays.alert({ header, subHeader, buttons });
  }

  /**
   * The user is signed out here whatever the platform answers, and also when it doesn't. Whoever has signed in by then
   * stays.
   */
  logout(): void {
    if (this.signingOut()) return;
    this.signingOut.set(true);
    const pushToken = pageStore.get(PageKey.pushToken);
    const player = this.authState.owner();
    this.api
      .find('/logout.html', { fcm_token: pushToken, 'auth-token': this.authState.getToken() })
      .pipe(
        timeout(LONGEST_SIGN_OUT),
        tap(() => {
          if (pushToken !== null) pageStore.set(PageKey.freedPushToken, pushToken);
        }),
        catchError(() => of(null)),
        finalize(() => {
          this.signingOut.set(false);
        }),
      )
      .subscribe(() => {
        const isSomebodyElse = this.authState.isAuthenticated() && this.authState.owner() !== player;
        if (!isSomebodyElse) void this.clearUserData();
      });
  }

  async clearUserData(): Promise<void> {
    await this.endSession();
    this.publishReload();
    void this.nav.navigateBack(RoutePath.HOME);
  }

  /**
   * The desktop's login, over the page in view. While it is open, the address bar shows the login's. With a game of
   * the partner's casino, it leads on to that.
   */
  readonly openLoginModal = oneAtATime(async (vuvorGameId?: string) => {
    await this.overlays.dismissModal();
    const load = () => import('./login.component').then((m) => m.LoginComponent);
    const modal = await this.overlays.modal(load, {
      name: 'login.dialog_header',
      componentProps: { inDialog: true, vuvorRedirect: vuvorGameId ? { gameId: vuvorGameId } : null },
      cssClass: 'login-modal',
    });
    // Only now, or the way back from the next page would lead to the login instead of the page below it.
    this.showAddress(RoutePath.LOGIN);
    void modal.querySelector('ion-input')?.setFocus();
    void modal.onDidDismiss().then(() => {
      const { url } = this.router;
      const isLogin = url === RoutePath.LOGIN || url === RoutePath.LOGIN_DESK;
      this.showAddress(isLogin ? RoutePath.HOME : url);
    });
  });

  publishReload(): void {
    this.reload.next();
  }

  /** Emits after every login and logout: what depends on the user is due again. */
  getReloadSubjectAsObs(): Observable<void> {
    return this.reload.asObservable();
  }

  /** Emits once for each login that succeeded. */
  authProcessFinishedObservable(): Observable<void> {
    return this.authProcessFinished.asObservable();
  }

  private sendCredentials({ username, password, rememberMe }: Credentials): Observable<LoginReply | null> {
    const fields = {
      j_username: username,
      j_password: password,
      remember_me: rememberMe,
      no_html: true,
      ...pushFields(this.utils.isApplication()),
    };
    return this.api.postForm<LoginReply>('/loginProcess', fields).pipe(orNull());
  }

  private async endSession(): Promise<void> {
    await this.authState.saveToken(null, null, null, this.authState.getCstamp());
  }

  private async openTicket(uuid: string): Promise<void> {
    const { FcmService } = await import('../notifications/fcm.service');
    await this.injector.get(FcmService).openTicketNotificationModal(uuid);
  }

  private async openVuvorCasino(redirectParams: string): Promise<void> {
    await (await loadCasinoService(this.injector)).openVuvorCasino(redirectParams);
  }

  private errorText(status: number, excludedUntil: number, unknown: string): string {
    switch (status) {
      case LoginErrorStatus.NOT_ACTIVATED:
        return this.text('login.user_not_activated');
      case LoginErrorStatus.BAD_INSTANCE_CODE:
        return this.text('login.bad_instance_code');
      case LoginErrorStatus.SERVER_UNAVAILABLE:
        return this.text('server.unavailable');
      case LoginErrorStatus.SELF_EXCLUDED:
        return excludedUntil
          ? this.text('self.exclude.success_msg_period').replace(
              '{0}',
              formatDate(excludedUntil, 'dd.MM.yyyy', 'en-US'),
            )
          : this.text('user.self_excluded.success');
      case LoginErrorStatus.PASSWORD_EXPIRED:
        return this.text('login.password_expired');
      default:
        return this.text(unknown);
    }
  }

  private resetButton(): AlertButton | null {
    const page = '/reset-password';
    if (!this.routes.has(page)) return null;
    return { text: this.text('title.reset_password'), handler: () => void this.nav.navigateRoot(page) };
  }

  private showAddress(path: string): void {
    this.location.replaceState(path, '', this.location.getState());
  }
}
