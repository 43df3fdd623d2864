import { Injectable } from '@angular/core';
import { AppConfig } from '../config/app-config';

declare global {
  interface Window {
    /** Settings that the chat's script reads when it starts. */
    __lc?: { license?: number };
  }
}

/** The outside chat of installations that do not have the other one. It draws its own button. */
@Injectable({ providedIn: 'root' })
export class LiveChatService {
  initLiveChat(): void {
    const { icParams } = AppConfig;
    const license = Number(icParams['liveChat.license']);
    const host = icParams['liveChat.host'];
    if (icParams['sprinklr.appId'] || !license || !host) return;

    window.__lc = { ...window.__lc, license };
    const script = document.createElement('script');
    script.async = true;
    script.src = `${location.protocol === 'https:' ? 'https' : 'http'}://${host}/tracking.js`;
    const [first] = document.getElementsByTagName('script');
    if (first) first.before(script);
    else document.head.append(script);
  }
}
