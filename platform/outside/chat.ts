/*
 * Gives the chat its two sides: the signed-in player's details with a hash over them, and a widget
 * script that logs commands. The script picks up the queue before it replaces `sprChat`, then logs
 * the start and replays what was waiting.
 */
import { createHmac } from 'node:crypto';
import { Document, forPlayer, PLATFORM, Routes } from '../routing';

const KEY = 'key of the chat that only the platform plays';

/** In the place of the vendor's widget: writes every command that it gets into the page. */
const widget = `
  const log = document.createElement('pre');
  log.id = 'chat-commands';
  document.body.append(log);
  const waiting = window.sprChat.q;
  window.sprChat = (...command) => { log.textContent += JSON.stringify(command) + '\\n'; };
  window.sprChat('start', window.sprChatSettings);
  for (const command of waiting) window.sprChat(...command);
`;

export const routes: Routes = {
  [`GET ${PLATFORM}/sprinklr/getUserWithHMAC.json`]: forPlayer(({ player }) => {
    const { uuid: id, firstname: firstName, lastname: lastName, email } = player.info;
    // The separators and the order of the four fields are part of the hash; changing either gives
    // another result.
    const hash = createHmac('sha256', KEY).update(`${id}_${firstName}_${lastName}_${email}`).digest('hex');
    return { id, firstName, lastName, email, hash };
  }),

  'GET /api/livechat/handshake/widget/:appId': () => new Document('text/javascript', widget),
};
