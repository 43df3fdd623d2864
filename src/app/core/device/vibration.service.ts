import { inject, Injectable } from '@angular/core';
import { AppConfig } from '../config/app-config';
import { DeviceStore } from './device-store';
import { DeviceKey } from './stored-keys';
import { UtilsService } from './utils.service';
import type { UserInfo } from '../session/user-info';

/** Lets taps and pay-ins be felt, as far as the operator offers it and the user wants it. */
@Injectable({ providedIn: 'root' })
export class VibrationService {
  private readonly store = inject(DeviceStore);
  private readonly utils = inject(UtilsService);
  /** Null when the device holds no choice of the user. */
  private setting: boolean | null = true;

  /** Due whenever the user may have changed: each has a setting of their own, on at first. */
  async initVibrationSettings(): Promise<void> {
    if (!this.utils.isDevice() || !this.isOffered()) return;
    if ((await this.getVibrationSettings()) === null) await this.saveUserVibrationSettings(true);
  }

  async saveUserVibrationSettings(on: boolean): Promise<void> {
    this.setting = on;
    await this.store.set(await this.key(), on);
  }

  async getVibrationSettings(): Promise<boolean | null> {
    this.setting = await this.store.get<boolean>(await this.key());
    return this.setting;
  }

  /** Whether the settings page has a switch for it. */
  showSettingsForm(): boolean {
    if (this.isOffered() && this.utils.isApplication()) return true;
    return this.utils.isPlatformMobilebrowser() && 'vibrate' in navigator;
  }

  vibrateOnce(): void {
    this.vibrate([20]);
  }

  vibrateOnTicketPayIn(): void {
    this.vibrate([30]);
  }

  /** Milliseconds of vibration and pause in turn. iOS knows only one kind of impact. */
  vibrate(pattern: number[]): void {
    if (!this.isOffered() || !this.setting) return;
    // Firefox can't vibrate.
    if (this.utils.isPlatformAndroid()) (navigator as Partial<Navigator>).vibrate?.(pattern);
    else if (this.utils.isPlatformIos()) void playImpact().catch(() => undefined);
  }

  private isOffered(): boolean {
    return AppConfig.icParams.enableZorb2MdcVibration === 'true';
  }

  private async key(): Promise<string> {
    const user = await this.store.get<UserInfo>(DeviceKey.userInfo);
    return DeviceKey.vibration + (user?.uuid ?? 'anonymousUser');
  }
}

async function playImpact(): Promise<void> {
  const { Haptics, ImpactStyle } = await import('@capacitor/haptics');
  await Haptics.impact({ style: ImpactStyle.Heavy });
}
