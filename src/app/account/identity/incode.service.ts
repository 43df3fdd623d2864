import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, from, map, Observable, of, timeout } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { allowCamera } from '../../core/device/allow-camera';
import { UtilsService } from '../../core/device/utils.service';
import { PlatformApi } from '../../core/http/platform-api';
import { RoutePath } from '../../core/navigation/route-path';
import { loadScriptInTime } from '../../core/outside/load-script';
import { parseAddress } from '../../core/outside/web-address';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { withSession } from '../../core/session/with-session';
import { texts } from '../../core/texts/texts';
import { LoginErrorBody, LoginErrorStatus, LoginReply } from '../login-reply';
import { pushFields } from '../push-fields';

export interface MayVerify {
  success: boolean;
  /** Why not, for the player. */
  message: string | null;
}

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;
const LONGEST_WARMUP = 30_000;

/** The platform's endpoints answer by one text, also when they refuse. */
export interface IncodeReply {
  string?: string | null;
}

/** What the provider's camera has made of a face; only the platform reads it. */
type Face = Record<'interviewId' | 'token' | 'transactionId' | 'interviewToken', string>;

interface IncodeInstance {
  warmup(): Promise<unknown>;
  isDesktop(): boolean;
  renderLogin(
    container: HTMLElement,
    handlers: { onSuccess: (face: Face) => void; onError: (error: unknown) => void },
  ): void;
}

interface IncodeSdk {
  create(settings: Record<'apiKey' | 'apiURL' | 'lang', string>): IncodeInstance;
}

export interface FaceLoginReply {
  reply?: LoginReply;
  refusal?: LoginErrorBody | null;
}

interface FaceLogin {
  onReply: (reply: FaceLoginReply) => void;
  /** Gets what the player reads. */
  onError: (message: string) => void;
}

/** The outside provider Incode, which proves who a player is with a phone's camera. */
@Injectable({ providedIn: 'root' })
export class IncodeService {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  private readonly utils = inject(UtilsService);
  private instance?: Promise<IncodeInstance>;

  isIncodeEnabled(): boolean {
    return !!ParameterHelper.getParameterValue('ZORB_ENABLE_INCODE');
  }

  isIncodeLoginEnabled(): boolean {
    const { icParams } = AppConfig;
    const isSet = icParams['incode.scriptUrl'] && icParams['incode.apiKey'] && icParams['incode.apiUrl'];
    return !!isSet && !!ParameterHelper.getParameterValue('ZORB_ENABLE_INCODE_FACE_LOGIN');
  }

  /** Whether a player has to prove here who they are, before money leaves the account. */
  isRequiredOf(user: UserInfo): boolean {
    return Number(user.identificationStatus) === 4 && this.isIncodeEnabled() && this.isIncodeLoginEnabled();
  }

  /** Answers with the provider's address for this player. `redirect` is where it leads back to. */
  initOnboardingSession(country: string | null, redirect: string): Observable<IncodeReply> {
    return this.api.postForm(
      '/incode/initOnboardingSession.html',
      country === null ? {} : { country, redirect },
    );
  }

  isUserIsAllowedToVerify(): Observable<unknown> {
    return this.api.find('/incode/isUserIsAllowedToVerify.html');
  }

  /** Never fails. */
  async checkIfUserIsAllowedToVerify(): Promise<MayVerify> {
    try {
      await firstValueFrom(this.isUserIsAllowedToVerify().pipe(timeout(LONGEST_ANSWER)));
      return { success: true, message: null };
    } catch (error) {
      return { success: false, message: this.reasonOf(error) };
    }
  }

  /** Fails when the provider's script doesn't come, or isn't ready in time; then the next call starts anew. */
  async prepareIncodeInstance(): Promise<void> {
    this.instance ??= this.createIncodeInstance();
    try {
      await this.instance;
    } catch (error) {
      this.instance = undefined;
      throw error;
    }
  }

  /**
   * Shows the face login in an element. False where the provider has none, as on a desktop. Fails when the phone app
   * may not use the camera.
   */
  async renderLogin(container: HTMLElement, { onReply, onError }: FaceLogin): Promise<boolean> {
    const instance = await this.instance;
    if (!instance || instance.isDesktop()) return false;
    if (!(await allowCamera(this.utils.isApplication()))) {
      onError(this.text('incode.error.no_camera'));
      throw new Error('The camera may not be used');
    }
    instance.renderLogin(container, {
      onSuccess: (face) => {
        this.signIn(face).subscribe(onReply);
      },
      onError: (error) => {
        console.error('The face login has failed', error);
        onError(this.text('incode.error.face_login'));
      },
    });
    return true;
  }

  private async createIncodeInstance(): Promise<IncodeInstance> {
    const { icParams } = AppConfig;
    const hasCome = await loadScriptInTime(icParams['incode.scriptUrl']);
    const { OnBoarding } = window as { OnBoarding?: IncodeSdk };
    if (!hasCome || !OnBoarding) throw new Error('The script of the face login has not come');
    const language = this.translate.getCurrentLang() ?? '';
    const instance = OnBoarding.create({
      apiKey: icParams['incode.apiKey'] ?? '',
      apiURL: icParams['incode.apiUrl'] ?? '',
      lang: language === 'sr_ME' ? 'sr' : language,
    });
    await firstValueFrom(from(instance.warmup()).pipe(timeout(LONGEST_WARMUP)));
    return instance;
  }

  /** Answers like the login by password; null for a refusal without a reason. */
  private signIn({ interviewId, token, transactionId, interviewToken }: Face): Observable<FaceLoginReply> {
    const fields = {
      sessionId: interviewId,
      token,
      transactionId,
      interviewToken,
      ...pushFields(this.utils.isApplication()),
    };
    return this.api.postForm<LoginReply>('/incode/login.html', fields).pipe(
      timeout(LONGEST_ANSWER),
      map((reply) => ({ reply })),
      catchError(({ status = 0, error }: Partial<HttpErrorResponse>) => {
        const isRefused = status >= 400 && status < 500;
        const refusal = isRefused
          ? (error as LoginErrorBody | null)
          : { status: LoginErrorStatus.SERVER_UNAVAILABLE };
        return of({ refusal });
      }),
    );
  }

  /** Why the platform refuses a proof, for the player. */
  reasonOf(error: unknown): string {
    const { status, error: body } = error as Partial<Record<'status' | 'error', unknown>>;
    if (status === 406) return this.text('incode.error.contact_support');
    // The platform knows something of the player that the client doesn't.
    if (status === 409) this.users.pollAndSaveIUserInfo(false);
    return (body as IncodeReply | null | undefined)?.string || this.text('global.error');
  }

  /** Where a phone goes on with what this page has begun, as the same player. */
  addressForPhone(): string {
    return withSession(this.authState, this.pageAddress());
  }

  /** Where the provider leads back to. The page there may need the session; that of this very site holds it. */
  wayBack(): string {
    const address = this.pageAddress();
    const isHere = parseAddress(address)?.origin === location.origin;
    return isHere ? address : withSession(this.authState, address);
  }

  private pageAddress(): string {
    const configured = AppConfig.properties['incode.mobileRedirectUrl'];
    return typeof configured === 'string' && configured
      ? configured
      : `${location.origin}${RoutePath.INCODE_VERIFICATION}`;
  }
}
