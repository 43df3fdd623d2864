import {
  HttpErrorResponse,
  HttpEvent,
  HttpHandler,
  HttpInterceptor,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable, tap } from 'rxjs';
import { AppConfig } from '../config/app-config';
import { UtilsService } from '../device/utils.service';
import { PlatformTime } from '../platform-time';
import { AuthService } from '../session/auth.service';
import { AuthStateService } from '../session/auth-state.service';
import { LocaleStateService } from '../texts/locale-state.service';
import { ViewTypeService } from '../view/view-type.service';
import { DomainService } from './domain.service';

/** Milliseconds after which what a screen waits for counts as failed. A line that died may never say so. */
const LONGEST_ANSWER = 30_000;

/**
 * Puts the session, the client's version and the locale on every request, and lets the platform start,
 * renew or end the session by the headers of a reply. Partners get neither the session nor that say.
 */
@Injectable()
export class AuthInterceptor implements HttpInterceptor {
  private readonly authState = inject(AuthStateService);
  private readonly auth = inject(AuthService);
  private readonly domain = inject(DomainService);
  private readonly locale = inject(LocaleStateService);
  private readonly viewType = inject(ViewTypeService);
  private readonly utils = inject(UtilsService);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly time = inject(PlatformTime);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const setParams = { ...this.versionParameter(), ...this.localeParameter() };
    // Who posts something waits as long as its outcome may take.
    const timeout = request.method === 'POST' ? undefined : LONGEST_ANSWER;
    if (!this.domain.isPlatformAddress(request.url))
      return next.handle(request.clone({ setParams, timeout }));

    const sentToken = this.authState.getToken();
    const look = (event: unknown): void => {
      if (!(event instanceof HttpResponse || event instanceof HttpErrorResponse)) return;
      // The phone app can't read it.
      this.time.learn(Date.parse(event.headers.get('date') ?? ''));
      this.handleLogin(event, sentToken);
    };
    return next
      .handle(request.clone({ setParams, setHeaders: this.sessionHeaders(), timeout }))
      .pipe(tap<HttpEvent<unknown>>({ next: look, error: look }));
  }

  /**
   * A reply has its say only while the session that its request carried is still the one held, so that a
   * late one neither throws out who has just signed in nor brings back who has just signed out.
   */
  private handleLogin(reply: HttpResponse<unknown> | HttpErrorResponse, sentToken: string | null): void {
    const { authState } = this;
    if (sentToken !== authState.getToken()) return;

    const auth = reply.headers.get('auth');
    const newToken = reply.headers.get('auth-token');
    if (auth === 'false' && sentToken !== null) {
      this.auth.authenticateInternal(null, authState.getRtkn(), null, authState.getCstamp());
    } else if (auth === 'true' && newToken) {
      const rtkn = reply.headers.get('rtkn');
      this.auth.authenticateInternal(newToken, rtkn, authState.getUtkn(), authState.getCstamp());
      // A session that is only renewed leaves its player where they are, maybe in a running game.
      if (sentToken !== null) return;
    } else {
      return;
    }
    // Before the first page is open, its own guard decides: a link may have led here.
    if (this.router.navigated) void this.nav.navigateRoot('/home');
  }

  private sessionHeaders(): Record<string, string> {
    const values = {
      'x-auth-token': this.authState.getToken(),
      rtkn: this.authState.getRtkn(),
      utkn: this.authState.getUtkn(),
      cstamp: this.authState.getCstamp(),
    };
    const held = Object.entries(values).filter((entry): entry is [string, string] => entry[1] !== null);
    return Object.fromEntries(held);
  }

  private versionParameter(): Record<string, string> {
    const { key, value } = this.utils.getClientVersion();
    if (key !== 'mobileVersion') return { [key]: value };
    const name = this.viewType.isViewTypeMobile() ? 'mobileVersion' : 'desktopVersion';
    return { [name]: AppConfig.properties.version ?? '' };
  }

  private localeParameter(): Record<string, string> {
    const locale = this.locale.getLocale();
    return locale === null ? {} : { locale };
  }
}
