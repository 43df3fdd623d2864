import { signal } from '@angular/core';
import { webAddress } from './web-address';

/** What a form sends, in its order. What isn't set is sent empty. */
export type FormFields = Readonly<Record<string, string | null | undefined>>;

/** Milliseconds. A page that doesn't come may never say so. */
const LONGEST_LEAVE = 30_000;

/**
 * Goes to another site with these fields, as a form of the browser's own does: they arrive as they are, and with nothing
 * of the session. The answer takes the place of the client, or fills the frame of the name `target`. False when the
 * address leads to no web page.
 */
export function postForm(address: string | null | undefined, fields: FormFields, target = '_self'): boolean {
  const action = webAddress(address);
  if (action === null) return false;
  const form = Object.assign(document.createElement('form'), { method: 'post', action, target });
  form.hidden = true;
  for (const [name, value] of Object.entries(fields)) {
    form.append(Object.assign(document.createElement('input'), { type: 'hidden', name, value: value ?? '' }));
  }
  document.body.append(form);
  // A field may be called "submit" too.
  HTMLFormElement.prototype.submit.call(form);
  form.remove();
  return true;
}

const leaving = signal(false);

/** The browser is fetching a page that takes the client's place. */
export const isLeaving = leaving.asReadonly();

/**
 * Ends when the browser has come back from the page that takes the client's place, or when that page doesn't come: it
 * may fail, or the user goes back meanwhile.
 */
export const backFromOutside = (): Promise<void> =>
  new Promise((resolve) => {
    const timer = setTimeout(end, LONGEST_LEAVE);
    const signs = ['pageshow', 'popstate'];
    function end(): void {
      clearTimeout(timer);
      for (const sign of signs) removeEventListener(sign, end);
      leaving.set(false);
      resolve();
    }
    for (const sign of signs) addEventListener(sign, end);
    leaving.set(true);
  });
