/*
 * Queues the commands that describe the page and its user until the deferred script takes them
 * over. Each call that gets past the settings replaces both script elements and starts a new
 * queue, so nothing held for an earlier user remains in it.
 */
import { AppConfig } from '../../core/config/app-config';
import type { UserInfo } from '../../core/session/user-info';
import { account, callOutside, Commands, heldCommands, vendorAddress } from './outside-calls';

declare global {
  interface Window {
    InstanaEumObject?: string;
    ineum?: Commands & { q?: unknown[][] };
  }
}

const SCRIPT = 'instana_script_sec';
const COMMANDS = 'instana_script';

/** Tells the monitoring of the pages who is here, in place of whoever it was told of before. */
export function loadInstana(user: UserInfo | null): void {
  const [key, address] = [account('instanaTagId'), vendorAddress('instana.host', 'eum.min.js')];
  if (!key || !address) return;
  for (const id of [SCRIPT, COMMANDS]) document.getElementById(id)?.remove();
  const script = document.createElement('script');
  Object.assign(script, { id: SCRIPT, src: address, defer: true, crossOrigin: 'anonymous' });
  document.head.append(script);

  window.InstanaEumObject = 'ineum';
  const commands = heldCommands('run', '1');
  // q and queue are the same array, so a command held under one name is seen under the other.
  window.ineum = Object.assign(commands, { q: commands.queue, v: 1, l: Date.now() });
  commands('reportingUrl', AppConfig.icParams['instana.reportingUrl'] ?? '');
  commands('key', key);
  commands('trackSessions');
  // Has to come after window.ineum is set, because the inline script runs as soon as it is added
  // and calls that global.
  callOutside(COMMANDS, 'ineum', 'user', user?.uuid ?? 'anonymous', user?.username ?? 'anonymous', null);
}
