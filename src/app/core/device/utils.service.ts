import { formatDate } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { AppConfig } from '../config/app-config';
import { texts } from '../texts/texts';
import { ViewTypeService } from '../view/view-type.service';
import { AppVersion } from './app-version';

export const DeviceTypeCode = { DESKTOP: 'D', MOBILE: 'M', MOBILE_DEVICE: 'MD' } as const;
export type DeviceType = (typeof DeviceTypeCode)[keyof typeof DeviceTypeCode];

export interface ClientVersion {
  key: 'mobileVersion' | 'androidVersion' | 'iosVersion';
  value: string;
}

const MOBILE_AGENT = /Mobi|Android|webOS|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini/i;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Tells where the client runs: browser or phone shell, Android or iOS, installed web app. */
@Injectable({ providedIn: 'root' })
export class UtilsService {
  private readonly platform = inject(Platform);
  private readonly text = texts();
  private readonly viewType = inject(ViewTypeService);

  isPlatformBrowser(): boolean {
    return !this.platform.is('capacitor');
  }

  isMobileDevice(): boolean {
    return MOBILE_AGENT.test(navigator.userAgent);
  }

  isPlatformMobilebrowser(): boolean {
    return this.isPlatformBrowser() && this.isMobileDevice();
  }

  isPlatformIos(): boolean {
    return this.platform.is('ios') || this.platform.is('iphone') || this.platform.is('ipad');
  }

  isPlatformAndroid(): boolean {
    return this.platform.is('android');
  }

  isPWA(): boolean {
    return this.platform.is('pwa');
  }

  isDevice(): boolean {
    return this.platform.is('android') || this.platform.is('ios');
  }

  /**
   * The phone app. Its shell decides: a tablet's browser may report a desktop user agent, so the agent
   * alone would take it for the app.
   */
  isApplication(): boolean {
    return this.isDevice() && !this.isPlatformBrowser() && !this.isPWA();
  }

  getDeviceType(): DeviceType {
    if (this.viewType.getViewTypeValueForFeature('images') === 'DESKTOP') return DeviceTypeCode.DESKTOP;
    return this.isApplication() ? DeviceTypeCode.MOBILE_DEVICE : DeviceTypeCode.MOBILE;
  }

  getClientVersion(): ClientVersion {
    if (!this.isPlatformBrowser()) {
      if (this.isPlatformAndroid()) return { key: 'androidVersion', value: AppVersion };
      if (this.isPlatformIos()) return { key: 'iosVersion', value: AppVersion };
    }
    return { key: 'mobileVersion', value: AppConfig.properties.version ?? '' };
  }

  getClientPlatform(): 'Browser' | 'PWA' | 'Android' | 'IOS' | 'Unknown' {
    if (this.isPlatformBrowser()) return 'Browser';
    if (this.isPWA()) return 'PWA';
    if (this.isPlatformAndroid()) return 'Android';
    return this.isPlatformIos() ? 'IOS' : 'Unknown';
  }

  /** So that what is typed next takes the place of what the tapped field holds. */
  selectAll({ target }: Event): void {
    if (!(target instanceof HTMLElement)) return;
    // The kit's field reports the tap in the place of the one within it.
    const field = target instanceof HTMLInputElement ? target : target.querySelector('input');
    // On iOS, `select` alone marks nothing.
    if (this.isPlatformIos()) field?.setSelectionRange(0, 9999);
    else field?.select();
  }

  /** How long ago something was, or its date when that is a day or more. */
  getDateStr(time: number, now = Date.now()): string {
    const age = now - time;
    if (age < MINUTE) return this.text('global.now');
    if (age < HOUR) return this.text('global.mins_ago', { minutes: Math.floor(age / MINUTE) });
    if (age < DAY) return this.text('global.hours_ago', { hours: Math.floor(age / HOUR) });
    return formatDate(time, 'dd.MM.yyyy', 'en-US');
  }
}
