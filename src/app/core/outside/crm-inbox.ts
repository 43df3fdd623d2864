import { AppConfig } from '../config/app-config';
import { ParameterHelper } from '../config/parameter-helper';

declare global {
  interface Window {
    /** Made by the script of the operator's CRM, which may come late or never. */
    FasttrackCrm?: { toggleInbox?: () => void; logout?: () => void };
  }
}

/** By this id the CRM finds where to write how many messages are new. */
const BADGE = 'ft-crm-inbox-badge';

let badge: HTMLElement | undefined;

/** There is one, with what the CRM has written into it: pages in the background have bars of their own. */
export function crmBadge(): HTMLElement {
  badge ??= Object.assign(document.createElement('span'), { id: BADGE });
  return badge;
}

/** The CRM looks for the badge once, which can be before any bar has taken it. */
export function keepCrmBadge(): void {
  if (crmBadge().isConnected) return;
  const shelf = Object.assign(document.createElement('div'), { hidden: true });
  shelf.append(crmBadge());
  document.body.append(shelf);
}

/** The next player may have no messages. */
export function leaveCrm(): void {
  badge?.replaceChildren();
  window.FasttrackCrm?.logout?.();
}

export function toggleCrmInbox(): void {
  window.FasttrackCrm?.toggleInbox?.();
}

/** Whether the operator shows the inbox. */
export const hasCrmInbox = (): boolean =>
  AppConfig.icParams.enableFastTrackRichInbox === 'true' &&
  ParameterHelper.getParameterValue('B_USE_FAST_TRACK') === true;
