import { inject, Injectable } from '@angular/core';
import { AppConfig } from '../core/config/app-config';
import { UtilsService } from '../core/device/utils.service';
import { loadScript } from '../core/outside/load-script';

/** The outside script's own object. */
interface PostAffTracker {
  setAccountId(id: string): void;
  track(): void;
  createAction(name: string): { setData1(value: string): void };
  register(): void;
}

declare global {
  interface Window {
    PostAffTracker?: PostAffTracker;
  }
}

const ACCOUNT = 'default1';

/** The outside tracker that knows which affiliate has sent a visitor. The phone app has none. */
@Injectable({ providedIn: 'root' })
export class PostAffTrackerService {
  private readonly utils = inject(UtilsService);

  /** What the platform is told of the affiliate, once the tracker has come; null without it. */
  async setPostAffTracker(affiliateId: string): Promise<string | null> {
    const { postaffiliateproId: id, postaffiliateproSrc: address } = AppConfig.properties as Record<
      string,
      string | undefined
    >;
    if (!id || !address || !this.utils.isPlatformBrowser()) return null;
    await loadScript(address, { id: id, charset: 'utf-8' });
    const isThere = call((tracker) => {
      tracker.setAccountId(ACCOUNT);
      tracker.track();
    });
    return isThere ? `PAP_${AppConfig.icParams.merchant_id ?? ''}_${affiliateId.replace(/#.*/s, '')}` : null;
  }

  sendPostAffTrackerRegistrationAction(userUuid: string): void {
    call((tracker) => {
      tracker.createAction('registration').setData1(userUuid);
      tracker.register();
    });
  }
}

/** Whether the tracker is there. What goes wrong in it is its own affair. */
function call(use: (tracker: PostAffTracker) => void): boolean {
  const tracker = window.PostAffTracker;
  try {
    if (tracker) use(tracker);
  } catch (error) {
    console.error('The affiliate tracker has failed', error);
  }
  return tracker !== undefined;
}
