/*
 * Puts the session, the brand and the settings on the window as globals, then adds the CRM's
 * script, whose load handler creates the loader found there. Nothing happens unless the parameter
 * is on and both a brand and an address are configured. Leaving withdraws the session, which the
 * load handler compares with its own token, so a script that arrives late starts nothing for a
 * player who has left.
 */
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { keepCrmBadge, leaveCrm } from '../../core/outside/crm-inbox';
import { webAddress } from '../../core/outside/web-address';
import type { Text } from '../../core/texts/texts';

declare global {
  interface Window {
    /** The session: the CRM knows the player by it. */
    sid?: string;
    fasttrackbrand?: string;
    fasttrack?: object;
    FastTrackLoader?: new () => unknown;
  }
}

const SCRIPT = 'fast-track-script';

/** Hands the session to the operator's CRM, which then shows its own messages. */
export function loadFastTrack(token: string | null, text: Text): void {
  const { 'fastTrack.brand': brand, 'fastTrack.crmScript': crmScript } = AppConfig.icParams;
  const address = webAddress(crmScript);
  // Only a strict true counts: a parameter that is missing, or that holds the text "true", keeps
  // the CRM off.
  if (ParameterHelper.getParameterValue('B_USE_FAST_TRACK') !== true || !brand || !address) return;
  if (!token) {
    console.error('Session not found');
    return;
  }
  // The globals are set before the script is appended, so they are there whenever it runs.
  window.sid = token;
  window.fasttrackbrand = brand;
  const settings = settingsOf(text);
  if (settings) window.fasttrack = settings;
  keepCrmBadge();

  // A script element runs only once, so another session needs a new element, with a handler that
  // holds the new token.
  document.getElementById(SCRIPT)?.remove();
  const script = document.createElement('script');
  Object.assign(script, { id: SCRIPT, src: address, async: true });
  script.onload = () => {
    // The player may have left meanwhile.
    if (window.sid === token && window.FastTrackLoader) new window.FastTrackLoader();
  };
  document.body.append(script);
}

/** For the player who leaves. */
export function leaveFastTrack(): void {
  delete window.sid;
  leaveCrm();
}

/** Null when the CRM has nothing to show on the page. */
function settingsOf(text: Text): object | null {
  const { icParams } = AppConfig;
  // These settings are text, so only "true" switches one on. The inbox is enough by itself and
  // brings the longer settings, whatever is set for the notifications.
  const hasInbox = icParams.enableFastTrackRichInbox === 'true';
  if (!hasInbox && icParams.enableFastTrackOnsiteNotifications !== 'true') return null;

  const common = { integrationVersion: 1.1, autoInit: true, enableCrmIntegration: true };
  // The CRM reads the key in this spelling.
  const recieved = `${text('fasttrack.email_received')}:`;
  const questionsShort = `${text('contact_us')}:`;
  const readMore = text('global.read_more');
  if (!hasInbox)
    return { ...common, inbox: { enable: true }, translations: { recieved, questionsShort, readMore } };

  const contactEmail = icParams['fastTrack.contactEmail'] ?? '';
  return {
    ...common,
    inbox: {
      enable: true,
      badgeId: '#ft-crm-inbox-badge',
      navBarLogo: 'assets/img/vexlor-logo-green.png',
      contactEmail,
      supportLink: `mailto:${contactEmail}`,
      supportLinkText: text('pio.footer.header-support'),
    },
    translations: {
      recieved,
      validUntil: `${text('fasttrack.valid_until')}:`,
      questionsTop: text('fasttrack.questions_mail_us'),
      questionsShort,
      deleteMessagePrompt: text('fasttrack.delete_msg'),
      inboxEmpty: text('fasttrack.empty_inbox'),
      readMore,
    },
  };
}
