import { loadScript } from './load-script';
import { webAddress } from './web-address';

export interface ChatSettings {
  appId: string;
  skin: 'MODERN';
  clientContext: Record<string, string[]>;
  user?: object;
}

/** The widget's command function. Until the script has come, ours keeps the commands for it in `q`. */
type ChatCommands = ((...command: unknown[]) => void) & { q?: unknown[][] };

declare global {
  interface Window {
    sprChat?: ChatCommands;
    sprChatSettings?: ChatSettings;
  }
}

export function sendToChat(...command: unknown[]): void {
  window.sprChat?.(...command);
}

/** Adds the widget to the page, or gives the new settings to the one that is there. */
export function loadChat(host: string | undefined, settings: ChatSettings): void {
  window.sprChatSettings = settings;
  if (window.sprChat) {
    sendToChat('update', settings);
    return;
  }
  const path = `/api/livechat/handshake/widget/${encodeURIComponent(settings.appId)}`;
  const address = webAddress(host && host + path);
  if (address === null) {
    console.error('Sprinklr host not set!');
    return;
  }
  const q: unknown[][] = [];
  window.sprChat = Object.assign((...command: unknown[]) => void q.push(command), { q });
  void loadScript(address).then((hasCome) => {
    // The next time it is opened, the chat starts anew.
    if (!hasCome) delete window.sprChat;
  });
}
