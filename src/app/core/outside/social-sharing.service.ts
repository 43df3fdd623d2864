import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { AppConfig } from '../config/app-config';
import { UtilsService } from '../device/utils.service';
import { InAppBrowserService } from './in-app-browser.service';
import { canShareVia, shareVia } from './phone-sharing';

const networks = {
  facebook: {
    /** The client parameter that holds the network's web host. */
    host: 'socialSharing.facebookHost',
    /** Shares the address that follows. */
    page: '/sharer/sharer.php?u=',
    operation: 'shareViaFacebook',
    iosApp: 'com.apple.social.facebook',
    androidApp: 'com.facebook.katana',
  },
  twitter: {
    host: 'socialSharing.twitterHost',
    page: '/intent/tweet?url=',
    operation: 'shareViaTwitter',
    iosApp: 'com.apple.social.twitter',
    androidApp: 'com.twitter.android',
  },
} as const;

type Network = keyof typeof networks;

/** Shares an address with a network's app, or on its web page where the device has no such app. */
@Injectable({ providedIn: 'root' })
export class SocialSharingService {
  private readonly browser = inject(InAppBrowserService);
  private readonly platform = inject(Platform);
  private readonly utils = inject(UtilsService);

  /** Without a web host there is nothing to fall back on. */
  isOffered(network: Network): boolean {
    return !!AppConfig.icParams[networks[network].host];
  }

  /** `inApp` keeps the web page inside the phone app. */
  shareUrlViaFacebook(address: string, inApp: boolean): Promise<void> {
    return this.share('facebook', address, inApp);
  }

  shareViaTwitter(address: string, inApp: boolean): Promise<void> {
    return this.share('twitter', address, inApp);
  }

  private async share(network: Network, address: string, inApp: boolean): Promise<void> {
    const { host, page, operation } = networks[network];
    await this.platform.ready();
    const app = this.appOf(network);
    if (app === null || (await canShareVia(app, address))) {
      const isShared = await shareVia(operation, address).then(
        () => true,
        () => false,
      );
      // An app that the phone has tells the user itself what went wrong.
      if (isShared || app !== null) return;
    }
    this.openExternalLink(`${AppConfig.icParams[host] ?? ''}${page}${address}`, inApp);
  }

  private appOf(network: Network): string | null {
    const { iosApp, androidApp } = networks[network];
    if (this.utils.isPlatformIos()) return iosApp;
    return this.utils.isPlatformAndroid() ? androidApp : null;
  }

  private openExternalLink(address: string, inApp: boolean): void {
    if (inApp) this.browser.openExternalLinkInApp(address);
    else this.browser.openExternalLinkInDefaultBrowser(address);
  }
}
