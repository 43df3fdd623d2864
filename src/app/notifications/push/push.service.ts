import { inject, Injectable, Injector, signal } from '@angular/core';
import { firstValueFrom, from, timeout } from 'rxjs';
import { pageStore } from '../../core/device/page-store';
import { PageKey } from '../../core/device/stored-keys';
import { UtilsService } from '../../core/device/utils.service';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { playerChanges } from '../../core/session/player-changes';
import { texts } from '../../core/texts/texts';
import { SettingsService } from '../../profile/settings.service';
import type { PushDevice } from './push-device';
import { browserPermission, PUSH_PERMISSIONS, PushPermission } from './push-permission';

/** Milliseconds. A browser that can't reach the push service may never answer. */
const LONGEST_ANSWER = 30_000;

/** Lets pushes come to this device, as far as the player allows it. */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly authState = inject(AuthStateService);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly players = playerChanges();
  private readonly settings = inject(SettingsService);
  private readonly text = texts();
  private readonly isPhone = inject(UtilsService).isApplication();
  private readonly permission = signal(this.permissionNow());
  private device?: Promise<PushDevice>;

  /** Starts to take pushes; due once. */
  async start(): Promise<void> {
    const device = await this.load();
    await device.start(() => this.requestToken());
    this.players.subscribe((player) => {
      // The record of a player who is signed in may only be on its way.
      if (player !== null || !this.authState.isAuthenticated()) device.follow(player);
    });
    // The push service may have given the device a new one meanwhile.
    if (this.isNotificationsEnabled()) await this.requestToken();
  }

  /** Whether the player lets pushes through. What reads it in a template or `computed` follows it. */
  isNotificationsEnabled(): boolean {
    return PUSH_PERMISSIONS[this.permission()].isEnabled;
  }

  /** Whether there can be pushes at all. */
  showMatchResultNotificationIcon(): boolean {
    return this.permission() !== 'unsupported';
  }

  /** What pushes to this device are addressed to. Null while the player lets none through, and when it can't be had. */
  async getToken(): Promise<string | null> {
    const permission = this.permissionNow();
    if (!PUSH_PERMISSIONS[permission].isEnabled) {
      // The player may have blocked them in the browser's own settings since.
      this.permission.set(permission);
      return null;
    }
    return pageStore.get(PageKey.pushToken) ?? (await this.requestToken());
  }

  /**
   * Due in the tap that switches a push on: a browser refuses to ask later. When none can come, the player has read
   * why, and the answer is false.
   */
  readonly allowPushes = oneAtATime(async (): Promise<boolean> => {
    const before = this.permissionNow();
    const permission = before === 'default' ? await Notification.requestPermission() : before;
    const { isEnabled, refusal } = PUSH_PERMISSIONS[permission];
    const token = isEnabled ? await this.getToken() : null;
    if (token !== null && before === 'default') await this.wantEverything(token);
    this.permission.set(permission);
    if (token !== null) return true;
    // Who has just refused knows why.
    if (isEnabled) this.tell('notifications.no_token.message');
    else if (refusal && permission === before) this.tell(refusal.text);
    return false;
  });

  /** These two answer with the topics whose pushes come, or come no more. */
  subscribeTopics(topics: readonly string[]): Promise<readonly string[]> {
    return this.confirmed((device) => device.subscribe(topics));
  }

  unsubscribeTopics(topics: readonly string[]): Promise<readonly string[]> {
    return this.confirmed((device) => device.unsubscribe(topics));
  }

  private async confirmed(
    ask: (device: PushDevice) => Promise<readonly string[]>,
  ): Promise<readonly string[]> {
    if ((await this.getToken()) === null) return [];
    try {
      return await firstValueFrom(from(ask(await this.load())).pipe(timeout(LONGEST_ANSWER)));
    } catch (error) {
      console.warn('Topics of pushes were not confirmed', error);
      return [];
    }
  }

  private permissionNow(): PushPermission {
    return this.isPhone ? 'phone' : browserPermission();
  }

  private readonly requestToken = oneAtATime(async (): Promise<string | null> => {
    try {
      const token = await firstValueFrom(from(this.tokenWithSettings()).pipe(timeout(LONGEST_ANSWER)));
      pageStore.set(PageKey.pushToken, token);
      return token;
    } catch (error) {
      console.warn('The push service gave no token', error);
      return null;
    }
  });

  /**
   * The platform pushes no bets and payouts to a token that it hasn't been told of, whether it is the first one or the
   * push service has renewed it. They are those of whoever is signed in then.
   */
  private async tokenWithSettings(): Promise<string> {
    const token = await (await this.load()).requestToken();
    const before = pageStore.get(PageKey.pushToken);
    if (before === token) return token;
    const player = this.authState.owner();
    const settings = await firstValueFrom(this.settings.getNotificationSettings(before ?? token));
    await firstValueFrom(this.settings.updateNotificationSettings(token, settings ?? {}));
    return player === this.authState.owner() ? token : this.tokenWithSettings();
  }

  /** Whoever has just let pushes through gets all kinds, also those that were switched off before. */
  private async wantEverything(token: string): Promise<void> {
    await firstValueFrom(this.settings.updateNotificationSettings(token, {})).catch(() => undefined);
  }

  private tell(message: string): void {
    const header = this.text('notifications.alert.title');
    void this.overlays.alert({ header, message: this.text(message), buttons: ['Ok'] });
  }

  private load(): Promise<PushDevice> {
    this.device ??= this.isPhone
      ? import('./phone-push.service').then((m) => this.injector.get(m.PhonePush))
      : import('./browser-push.service').then((m) => this.injector.get(m.BrowserPush));
    return this.device;
  }
}
