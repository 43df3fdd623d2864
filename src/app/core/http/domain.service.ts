import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { AppConfig } from '../config/app-config';
import { Environment } from '../device/environment';
import { parseAddress } from '../outside/web-address';

/**
 * Every base address. A browser asks the host that served the page, so one build serves any host;
 * the phone app asks the addresses of its build.
 */
@Injectable({ providedIn: 'root' })
export class DomainService {
  private readonly isBrowser = !inject(Platform).is('capacitor');

  /** The platform's older endpoints (".json" and ".html"). */
  getAddress(): string {
    return this.builtIn(Environment.ZORB_ADDRESS) ?? this.getWebAddress(AppConfig.properties.context ?? '');
  }

  getRestApiAddress(): string {
    const path = AppConfig.properties.context_zorb2 ?? '';
    return this.builtIn(Environment.REST_API_ADDRESS) ?? this.getWebAddress(path);
  }

  /** Empty in a browser, so that paths stay relative to the page; else it ends with a slash. */
  getZorb2Address(): string {
    return this.builtIn(Environment.ZORB2_MOBILE_ADDRESS) ?? '';
  }

  getLocalAddress(): string {
    return `${location.protocol}//${location.host}`;
  }

  getWebAddress(path: string): string {
    return `${this.getLocalAddress()}/${path}`;
  }

  /** Whether a request goes to the platform itself, and so may carry the session. */
  isPlatformAddress(address: string): boolean {
    const own = [this.getAddress(), this.getRestApiAddress(), this.getZorb2Address(), this.getLocalAddress()];
    const asked = parseAddress(address, document.baseURI);
    return own.some((url) => new URL(url, document.baseURI).origin === asked?.origin);
  }

  private builtIn(address: string): string | null {
    return this.isBrowser ? null : address || null;
  }
}
