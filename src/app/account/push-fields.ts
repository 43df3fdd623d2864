import { pageStore } from '../core/device/page-store';
import { PageKey } from '../core/device/stored-keys';

/** Tells the platform to which device it can push. Each way to sign in sends it. */
export function pushFields(isPhoneApp: boolean): { fcm_app_type: string; fcm_token: string | null } {
  pageStore.remove(PageKey.freedPushToken);
  return { fcm_app_type: isPhoneApp ? 'APP' : 'WEB', fcm_token: pageStore.get(PageKey.pushToken) };
}
