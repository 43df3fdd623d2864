import { pageStore } from '../device/page-store';
import { PageKey } from '../device/stored-keys';

export interface CookieConsentRecord {
  consent: true;
  expiration: Date;
}

/** Midnight of the same day next year; 29 February becomes 1 March. */
export function consentExpiration(given: Date): Date {
  return new Date(given.getFullYear() + 1, given.getMonth(), given.getDate());
}

export function storeConsent(): void {
  const record: CookieConsentRecord = { consent: true, expiration: consentExpiration(new Date()) };
  pageStore.set(PageKey.consent, JSON.stringify(record));
}

/** Whether the visitor has to be asked, for the first time or again. */
export function isConsentDue(): boolean {
  const stored = pageStore.get(PageKey.consent);
  if (stored === null) return true;
  const expiration = readExpiration(stored);
  if (Number.isNaN(expiration)) return true;
  if (Date.now() <= expiration) return false;
  pageStore.remove(PageKey.consent);
  return true;
}

function readExpiration(stored: string): number {
  try {
    const record = JSON.parse(stored) as { expiration?: string } | null;
    return Date.parse(record?.expiration ?? '');
  } catch {
    return NaN;
  }
}
