import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { catchError, firstValueFrom, forkJoin, Observable, of } from 'rxjs';
import { DomainService } from '../http/domain.service';
import { PlatformApi } from '../http/platform-api';
import { ZorbResponse } from '../http/zorb-response';
import { AuthStateService } from '../session/auth-state.service';
import { isSendable } from '../session/is-sendable';
import { UserService } from '../session/user.service';
import { ViewTypeService } from '../view/view-type.service';
import { AppConfig, ServerProperties } from './app-config';
import { AppLoadError, AppLoadErrorState } from './app-load-error';
import { ParametersService } from './parameters.service';

/** "OK" allows access; any other status names the restricted country and, perhaps, a page to show. */
export type AccessCheckReply = ZorbResponse<[country?: string, redirectUrl?: string]>;

/**
 * The first thing the client does, before any screen: it takes over a session, loads the configuration
 * and finds the view type. It always completes; when the platform cannot be reached, in an error mode
 * that the shell tells the user about.
 */
@Injectable({ providedIn: 'root' })
export class AppLoadService {
  private readonly api = inject(PlatformApi);
  private readonly http = inject(HttpClient);
  private readonly authState = inject(AuthStateService);
  private readonly domain = inject(DomainService);
  private readonly parameters = inject(ParametersService);
  private readonly users = inject(UserService);
  private readonly viewType = inject(ViewTypeService);
  private readonly restriction = signal<{ country: string | null; redirectUrl: string | null } | null>(null);
  private sessionRestored = false;

  /** While there is one, the whole client is closed. */
  get restrictedCountry(): string | null {
    return this.restriction()?.country ?? null;
  }

  get redirectUrl(): string | null {
    return this.restriction()?.redirectUrl ?? null;
  }

  async initializeApp(): Promise<void> {
    // A game or an advertisement could lead its frame here, and sign the player in as somebody else.
    const address = new URLSearchParams(isWithinItself() ? '' : location.search);
    await this.checkToken(address.get('token'), address.get('utkn'));

    const heldProperties = AppConfig.properties;
    try {
      await this.getAppPropertiesAndBootstrap();
      await this.pollInitialDataAndBootstrap(address.has('token') && address.has('utkn'));
      AppLoadErrorState.hasError = false;
      AppLoadErrorState.error = null;
    } catch (error) {
      // After a language change the configuration held stays in force: without it, tax and payout rules
      // would silently be gone.
      AppConfig.properties = heldProperties;
      this.startViewType();
      AppLoadErrorState.hasError = true;
      AppLoadErrorState.error = new AppLoadError(error instanceof HttpErrorResponse ? error.status : 0);
    }
  }

  isAllowedAccess(): Observable<AccessCheckReply | null> {
    return this.api.find('/isAllowedAccess.json');
  }

  setRestrictionParams(country: string | null, redirectUrl: string | null): void {
    this.restriction.set({ country, redirectUrl });
  }

  /** Takes a session from the page address, else, only at the start, the one kept on the device. */
  private async checkToken(token: string | null, utkn: string | null): Promise<void> {
    const handedOver = isSendable(token) && isSendable(utkn);
    if (handedOver) history.replaceState(history.state, '', location.pathname);
    if (this.sessionRestored && !handedOver) return;

    const storedToken = await this.authState.checkToken();
    const rtkn = await this.authState.checkRtkn();
    const storedUtkn = await this.authState.checkUtkn();
    const cstamp = await this.authState.checkCstamp();
    this.sessionRestored = true;
    void this.authState.saveToken(storedToken, rtkn, storedUtkn, cstamp);
    // Ends the one before, when that was another player's.
    if (handedOver) void this.authState.saveToken(token, rtkn, utkn, cstamp);
  }

  private async getAppPropertiesAndBootstrap(): Promise<void> {
    const address = `${this.domain.getZorb2Address()}properties`;
    AppConfig.properties = await firstValueFrom(this.http.get<ServerProperties>(address));
    this.startViewType();
  }

  private async pollInitialDataAndBootstrap(sessionInAddress: boolean): Promise<void> {
    const { maps, icParams, user } = await firstValueFrom(
      forkJoin({
        maps: this.parameters.loadCoParameters(),
        icParams: this.parameters.loadIcParams(),
        user: sessionInAddress ? this.users.pollIUserInfo().pipe(catchError(() => of(null))) : of(null),
      }),
    );
    Object.assign(AppConfig, maps, { icParams });
    // Another of these replies may have ended the session.
    if (user && this.authState.isAuthenticated()) this.users.saveIUserInfo(user);
  }

  private startViewType(): void {
    this.viewType.init();
    AppConfig.application = this.viewType.getViewTypeValue();
  }
}

/** Whether a page of the client's own stands around this one, however far out. */
function isWithinItself(): boolean {
  for (let page: Window = window; page !== page.parent;) {
    page = page.parent;
    if (isOwn(page)) return true;
  }
  return false;
}

function isOwn(page: Window): boolean {
  try {
    return page.location.origin === location.origin;
  } catch {
    // The browser tells nothing of other sites' pages.
    return false;
  }
}
