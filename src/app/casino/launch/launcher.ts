/*
 * Collects what a provider's rule works from and runs the rule with it. addressOf picks the rule
 * by the game's provider, launchOf takes a snapshot of session, language, currency and view, and
 * follow runs the rule and sorts its failures. The last two are public and take a code or rule of
 * the caller's choice, so another launcher can change the snapshot or the rule between the steps.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Observable, timeout } from 'rxjs';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { UtilsService } from '../../core/device/utils.service';
import { DomainService } from '../../core/http/domain.service';
import { orNull, PlatformApi } from '../../core/http/platform-api';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import { providerCurrency } from './currencies';
import { providerLanguage } from './languages';
import { Launch, LaunchRequests, LaunchRule, MissingSetting } from './launch';
import { ruleOf } from './launch-rules';

/** Milliseconds to wait for the platform. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;

/**
 * Takes the first value and unsubscribes. It rejects when nothing comes in time, and also when the
 * request completes without a value.
 */
const answerTo = <T>(request: Observable<T>): Promise<T> =>
  firstValueFrom(request.pipe(timeout(LONGEST_ANSWER)));

/** Their games are played for money by whoever has a session, whatever was chosen. */
const FOR_MONEY_BY_SESSION = new Set(['NS7', 'ALEA', 'DEZAV', 'EXEFEED', 'BET_RADAR']);

/** Hands the rule of a provider what it makes its address of. */
@Injectable({ providedIn: 'root' })
export class Launcher {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);
  private readonly domain = inject(DomainService);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  private readonly utils = inject(UtilsService);
  private readonly viewType = inject(ViewTypeService);

  /**
   * These are arrow functions, so they keep their `this` when a caller takes them out of the
   * object, as OlderLauncher does.
   */
  readonly requests: LaunchRequests = {
    post: async (path, fields) => {
      const reply = this.api.postForm<{ string?: string | null }>(path, fields);
      // An empty address becomes null just as a missing one does, which leaves a rule one case to
      // test for.
      return (await answerTo(reply)).string || null;
    },
    get: async (path, values) => {
      const reply = this.api.get<{ response?: string | null }>(path, values);
      return (await answerTo(reply)).response || null;
    },
    // Unlike post and get, this gives an empty string, not null, when the reply holds no id.
    sessionId: async () => (await answerTo(this.users.getSessonId()))?.string ?? '',
    account: () => answerTo(this.users.getUserAccountInfo().pipe(orNull())),
  };

  /** Null when the installation knows no address for the game; rejects when it can't be started. */
  async addressOf(demo: boolean, game: CasinoGame, exitUrl: string): Promise<string | null> {
    return this.follow(ruleOf(game.provider), await this.launchOf(game.provider, demo, game, exitUrl));
  }

  /** What the rule of `code` gets, as things stand now. */
  async launchOf(code: string, demo: boolean, game: CasinoGame, exitUrl = ''): Promise<Launch> {
    // A demo of "ALEA" gets no token, and therefore no user either. A demo of a provider outside
    // the set keeps the token of a signed-in player, so its rule has to look at `demo` and not at
    // the token.
    const token = demo && FOR_MONEY_BY_SESSION.has(code) ? null : this.authState.getToken();
    return {
      game,
      demo,
      token,
      user: token ? await this.users.findIUserInfo(LONGEST_ANSWER) : null,
      language: providerLanguage(code, this.translate.getCurrentLang() ?? ''),
      currency: providerCurrency(code, String(ParameterHelper.getParameterValue('B_VALUTA'))),
      isDesktop: this.viewType.isViewTypeDesktop(),
      page: location.href,
      exitUrl,
      isBrowser: this.utils.isPlatformBrowser(),
      platformHost: new URL(this.domain.getAddress()).hostname,
    };
  }

  async follow(rule: LaunchRule, launch: Launch): Promise<string | null> {
    try {
      // The await has to stay inside the try: a bare return would let the rejection of an
      // asynchronous rule slip past the catch.
      return await rule(launch, this.requests);
    } catch (error) {
      if (error instanceof MissingSetting) return null;
      throw error;
    }
  }
}
