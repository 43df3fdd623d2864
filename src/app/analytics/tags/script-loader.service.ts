/*
 * Adds the base tags in a fixed order, then follows the router, the user's steps, the login and
 * the notifications, and passes what they report to the tags. The elements listed in EVENT_TAGS
 * stay in the document until the next navigation starts. User details are asked for when an event
 * needs them; the only thing remembered here is for whom, and in which language, the monitoring
 * was last loaded.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { delay, filter } from 'rxjs';
import { LoginService } from '../../account/login.service';
import { RegistrationProgress, UserSteps } from '../../core/analytics/user-steps';
import { AppConfig } from '../../core/config/app-config';
import { PlatformTime } from '../../core/platform-time';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { texts } from '../../core/texts/texts';
import { DepositMessage, NotificationService } from '../../notifications/notification.service';
import { isUserFirstTransaction } from '../deposits';
import {
  loadFBPixelDeposit,
  loadGoogleTag,
  loadGoogleTagDeposit,
  loadMetaPixel,
  loadMidasPixel,
  loadTagManager,
  loadTwitterDeposit,
  loadTwitterTag,
} from './advertisers';
import { leaveFastTrack, loadFastTrack } from './fast-track';
import { loadInstana } from './monitoring';
import { account } from './outside-calls';
import { loadRegistrationTags } from './registration-tags';
import {
  loadSportradarDeposit,
  loadSportradarLogin,
  loadSportradarMatchBetSlip,
  loadSportradarMatchPage,
  loadSportradarTag,
} from './sportradar';

/** Elements that tell of one event; they have done so by the next navigation. */
const EVENT_TAGS = [
  'srt_script_reg_start',
  'srt_script_reg_finish',
  'srt_script_login',
  'srt_script_first_deposit',
  'srt_script_deposit',
  'srt_script_match',
  'fbp_script_reg_start',
  'fbp_script_reg_activate',
  'fbp_script_reg_finish',
  'fbp_script_deposit',
  'gt_script_regis',
  'gt_script_regis_activate',
  'gt_script_confirmregis',
  'gt_script_deposit',
  'tw_global_script',
  'tw_script_reg_finish',
  'tw_script_deposit',
];

/** Loads what the operator has set of outside tags, and tells them what they are there for. */
@Injectable({ providedIn: 'root' })
export class ScriptLoaderService {
  private readonly authState = inject(AuthStateService);
  private readonly login = inject(LoginService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly steps = inject(UserSteps);
  private readonly text = texts();
  private readonly time = inject(PlatformTime);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  /** For whom the pages are monitored, and in which language. */
  private monitored?: string;

  constructor() {
    // Registered on construction, so the end of a session is handled even if initScripts hasn't
    // run.
    whenSessionEnds(leaveFastTrack);
  }

  /** Once. The base tags come first, in this order. */
  async initScripts(): Promise<void> {
    loadMetaPixel();
    addMeta('apple-itunes-app', 'app-id=', account('appleItunesAppId'));
    addMeta('facebook-domain-verification', '', account('fbDomainVerification'));
    loadGoogleTag();
    loadTagManager();
    // The steps below, the subscriptions among them, wait until the user's details have been
    // answered.
    await this.loadInstanaScript();
    loadSportradarTag();
    loadMidasPixel();
    loadTwitterTag();
    this.followUser();
  }

  /** Due again for another user or language. */
  async loadInstanaScript(): Promise<void> {
    const user = await this.users.getIUserInfo();
    // A user with the uuid "a1" in English gives "a1 en", and nobody gives " en", so signing in,
    // signing out and a change of language each call for another load.
    const monitored = `${user?.uuid ?? ''} ${this.language()}`;
    if (monitored === this.monitored) return;
    // Nothing is awaited between the comparison and this line, so two overlapping calls for the
    // same user and language load the monitoring once.
    this.monitored = monitored;
    loadInstana(user);
  }

  loadFastTrackAuthScript(): void {
    loadFastTrack(this.authState.getToken(), this.text);
  }

  private followUser(): void {
    // Cleared at the start of a navigation and not at its end, so that elements added while the
    // new page opens are kept.
    this.router.events.pipe(filter((event) => event instanceof NavigationStart)).subscribe(() => {
      for (const id of EVENT_TAGS) document.getElementById(id)?.remove();
    });
    this.steps.told.subscribe((step) => {
      // A shown match is told only if it is marked for retargeting; a match on the slip is told
      // without that condition.
      if (step.kind === 'match shown' && step.isRetargeted)
        loadSportradarMatchPage(step.match, this.language());
      if (step.kind === 'match on slip') loadSportradarMatchBetSlip(step.match, this.language());
      if (step.kind === 'registration') void this.tellRegistration(step.progress);
    });
    // After the way back to the home page has begun, which takes earlier tags away.
    this.login
      .authProcessFinishedObservable()
      .pipe(delay(0))
      .subscribe(() => {
        const user = this.users.getUserInfo();
        // Without user details at this moment, the login goes untold; it isn't made up for later.
        if (user) loadSportradarLogin(user.uuid);
      });
    // From this stream only Meta is told. The other vendors learn of a deposit from the messages
    // below, which carry its ids.
    this.notifications.getProcessedNotificationSubject().subscribe(({ notificationType, data }) => {
      // An amount of "500" goes on as 500, while one that is zero, missing or not a number goes on
      // as undefined.
      if (notificationType === 'DEPOSIT' && data?.accountType === 'INTERNET')
        loadFBPixelDeposit(Number(data.amount) || undefined, AppConfig.ccyForDisplay);
    });
    this.notifications.getDepositMessageAsObservable().subscribe((deposit) => void this.tellDeposit(deposit));
  }

  private async tellRegistration(progress: RegistrationProgress): Promise<void> {
    // Asked for at each step, because the id may be unknown at the first one and known at a later
    // one. Without it, the calls that name the player are left out.
    loadRegistrationTags(progress, (await this.users.getIUserInfo())?.uuid);
  }

  private async tellDeposit({ amount, internetDeposit }: DepositMessage): Promise<void> {
    // Messages without the details of an internet deposit are passed over for all the vendors
    // below.
    if (!internetDeposit) return;
    const { userUuid: userId, depositUuid: transactionId } = internetDeposit;
    const currency = AppConfig.ccyForDisplay;
    // Whether this is the first deposit is judged by freshly requested user details and the
    // platform's time, and it decides under which element id and with which label Sportradar is
    // told.
    const isFirst = isUserFirstTransaction(await this.users.getIUserInfo(), this.time.now());
    loadSportradarDeposit({ userId, transactionId, amount, currency }, isFirst);
    loadGoogleTagDeposit(amount, transactionId, currency);
    await loadTwitterDeposit(amount);
  }

  private language(): string {
    return this.translate.getCurrentLang() ?? '';
  }
}

/**
 * Adds nothing without a value. The text in front is joined on as it is: "app-id=" and "123" give
 * "app-id=123".
 */
function addMeta(name: string, before: string, value: string | null): void {
  if (!value) return;
  const meta = Object.assign(document.createElement('meta'), { name, content: before + value });
  document.head.append(meta);
}
