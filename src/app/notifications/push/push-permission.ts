/** The phone app asks its player by itself, a browser has an answer of its own. */
export type PushPermission = 'phone' | 'unsupported' | NotificationPermission;

interface Answer {
  /** Whether pushes can be switched on and off. */
  isEnabled: boolean;
  /** Why they can't come, as a text key. */
  refusal?: { text: string };
}

export const PUSH_PERMISSIONS: Record<PushPermission, Answer> = {
  phone: { isEnabled: true },
  granted: { isEnabled: true },
  default: { isEnabled: false },
  denied: { isEnabled: false, refusal: { text: 'notifications.permission_denied.message' } },
  unsupported: { isEnabled: false, refusal: { text: 'notifications.not_supported.message' } },
};

/** An iPhone's browser has all of it only once the site stands on the home screen. */
export const browserPermission = (): PushPermission =>
  'Notification' in window && 'PushManager' in window && 'serviceWorker' in navigator
    ? Notification.permission
    : 'unsupported';
