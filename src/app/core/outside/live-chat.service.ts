import { inject, Injectable } from '@angular/core';
import { AppConfig } from '../config/app-config';
import { pageStore } from '../device/page-store';
import { PageKey } from '../device/stored-keys';
import { InAppBrowserService } from './in-app-browser.service';
import { loadScript } from './load-script';

declare global {
  interface Window {
    /** Settings that the chat's script reads when it starts. */
    __lc?: { license?: number };
  }
}

/** The outside chat of installations that do not have the other one. */
@Injectable({ providedIn: 'root' })
export class LiveChatService {
  private readonly browser = inject(InAppBrowserService);

  /** Whether menus and bars lead to the chat's page. */
  hasPage(): boolean {
    const { live_chat_link, showLiveChat } = AppConfig.icParams;
    return !!live_chat_link && showLiveChat === 'true';
  }

  openLiveChat(): void {
    const { live_chat_link } = AppConfig.icParams;
    if (!live_chat_link) return;
    const language = pageStore.get(PageKey.language);
    const suffix = language ? `?locale=${language}` : '';
    this.browser.openExternalLinkInDefaultBrowser(live_chat_link + suffix);
  }

  /** Adds the chat's widget, which draws its own button. */
  initLiveChat(): void {
    const { icParams } = AppConfig;
    const license = Number(icParams['liveChat.license']);
    const host = icParams['liveChat.host'];
    if (icParams['sprinklr.appId'] || !license || !host) return;

    window.__lc = { ...window.__lc, license };
    void loadScript(`${location.protocol === 'https:' ? 'https' : 'http'}://${host}/tracking.js`);
  }
}
