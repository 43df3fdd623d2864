import { getMessageFromStatus } from './core/config/app-load-error';
import { pageStore } from './core/device/page-store';
import { PageKey } from './core/device/stored-keys';

/** A status that says no more than that there was an answer. */
const ANSWERED = 404;

/**
 * Tells in the start page that the client itself could not be loaded: the line has dropped, or a release has taken the
 * place of what this page names.
 */
export function tellWhenClientIsMissing(): void {
  const failed = ({ target }: Event): void => {
    // Scripts of tag managers and browser extensions fail too.
    if (!(target instanceof HTMLScriptElement) || !target.getAttribute('src')?.startsWith('main')) return;
    const status = navigator.onLine ? ANSWERED : 0;
    const { msg, tryAgain } = getMessageFromStatus(status, pageStore.get(PageKey.language));
    const notice = document.querySelector<HTMLElement>('.not-loaded');
    const button = notice?.querySelector('button');
    if (!notice || !button) return;
    notice.querySelector('h1')?.append(msg);
    button.append(tryAgain);
    button.onclick = () => {
      location.reload();
    };
    notice.hidden = false;
    button.focus();
  };
  // It doesn't bubble.
  addEventListener('error', failed, { capture: true });
}
