/*
 * Builds the HTML page on which the small slot game is played. gamePage takes what openedBy has
 * read from the address: if something is missing, the page is an alert that names it, otherwise
 * the facts of the game are written into the page as the constant game. The script in the page
 * keeps the balance in that object, posts a stake to /play/spin and shows the reels, the win and
 * the new balance from the reply. The bridge to the page around runs last in the same script
 * element, and the one for NS7 calls show and told from it.
 */
import { Words, wordsIn } from '../../language';
import type { Call } from '../../routing';
import { pictureOf } from '../game-pictures';
import type { Opened } from './provider-addresses';
import { RESIZER_IN_GAME } from './scripts';
import { SYMBOLS } from './slot';
import { liveTables } from './tables';

const words = {
  forFun: ['Play money', 'Igra za zabavu'],
  balance: ['Balance', 'Stanje'],
  stake: ['Stake', 'Ulog'],
  spin: ['Spin', 'Zavrti'],
  won: ['You won', 'Dobitak'],
  lost: ['No win this time', 'Ovog puta bez dobitka'],
  refused: ['Your balance is too low for this stake', 'Stanje nije dovoljno za ovaj ulog'],
  limited: ['You have reached a limit that you have set', 'Dostigli ste limit koji ste postavili'],
  failed: ['That did not work. Try again', 'Nije uspelo. Pokušajte ponovo'],
  lobby: ['Back to the lobby', 'Nazad u lobi'],
  limit: ['Limit', 'Limit'],
  missing: ['This address does not say', 'Ova adresa ne kaže'],
} satisfies Record<string, Words>;

/**
 * One pass over the text, so the ampersand of a reference just written is not replaced again: "<"
 * becomes "&#60;". Quotes are covered because the result also stands inside an attribute, the href
 * of the lobby link.
 */
const escaped = (text: string): string =>
  text.replace(/[&<>"']/g, (sign) => `&#${String(sign.charCodeAt(0))};`);

/** For a script: no text can end it. */
const written = (value: unknown): string => JSON.stringify(value).replaceAll('<', '\\u003c');

/**
 * Shared by the game and the alert. The script sets the class turning while it waits for a spin.
 * lowStyle comes later in the document with the same selector, so its min-height replaces the
 * 100vh here.
 */
const style = `
  * { box-sizing: border-box }
  body { margin: 0; min-height: 100vh; display: grid; place-content: center; justify-items: center; gap: 16px;
    padding: 16px; font: 16px/24px system-ui, sans-serif; color: #f6f4f1; background: #171614; text-align: center }
  h1 { margin: 0; font-size: 20px } p { margin: 0 } img { width: 120px; border-radius: 8px }
  .quiet, a { color: #bfbab3 } ol { display: flex; gap: 8px; margin: 0; padding: 0; list-style: none }
  li { width: 88px; line-height: 88px; font-size: 44px; border-radius: 8px; background: #2a2826 }
  .turning li { opacity: .4 } form { display: flex; gap: 8px; align-items: center }
  select, button { min-height: 48px; padding: 0 16px; border: 0; border-radius: 8px; font: inherit; color: inherit;
    background: #2a2826 } button { min-width: 140px; font-weight: 600; color: #04131f; background: #66b8ff }
  button:disabled { opacity: .6 }`;

/**
 * The title is plain text and is escaped here. The body goes in as markup, so callers have to
 * escape the texts in it themselves.
 */
const page = (language: string, title: string, body: string): string =>
  `<!doctype html><html lang="${language}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
  <title>${escaped(title)}</title><style>${style}</style>${body}</html>`;

/** For games whose frame takes the height of what they show. */
const lowStyle = '<style>body { min-height: 0 }</style>';

/** Runs in the game. */
const script = `
  const form = document.forms[0], reels = document.querySelector('ol'), told = document.querySelector('[role=status]');
  const money = (amount) => amount.toFixed(2) + ' EUR';
  const show = (balance) => { document.querySelector('output').textContent = money(game.balance = balance) };
  form.onsubmit = async (event) => {
    event.preventDefault();
    const button = form.querySelector('button'), stake = Number(form.stake.value);
    if (game.balance < stake) return told.textContent = game.words.refused;
    button.disabled = true;
    reels.className = 'turning';
    told.textContent = '';
    try {
      const reply = await fetch('/play/spin', { method: 'POST', headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ session: game.session, gid: game.gid, stake }) });
      if (!reply.ok) throw reply;
      const { reels: symbols, win, balance } = await reply.json();
      symbols.forEach((symbol, index) => { reels.children[index].textContent = game.symbols[symbol] });
      show(balance ?? game.balance - stake + win);
      told.textContent = win > 0 ? game.words.won + ' ' + money(win) : game.words.lost;
    } catch ({ status }) {
      told.textContent = status === 409 ? game.words.refused : status === 403 ? game.words.limited : game.words.failed;
    }
    reels.className = '';
    button.disabled = false;
  };
  show(game.balance);`;

/** How games of "NS7" and "DEZAV" speak with the page around them. */
const ns7 = `
  addEventListener('message', ({ data }) => {
    if (data?.type === 'balanceChanged') show(data.content.balance);
    if (data?.type === 'ticketRebet') told.textContent = data.content.ticket.id;
  });
  window.iFrameResizer = { onReady() { parentIFrame.sendMessage({ type: 'contentLoaded' }) } };`;
/**
 * Sends the height once unasked and again whenever the page around asks. It has to run after the
 * elements exist, as offsetHeight measures the body at that moment.
 */
const dezav = `
  const tellHeight = () => parent.postMessage(
    { eventName: 'game_to_iframe', response: document.body.offsetHeight }, '*');
  addEventListener('message', ({ data }) => { if (data?.eventName === 'iframe_to_game') tellHeight() });
  tellHeight();`;

/**
 * Looks at the start only, and minds upper and lower case. A "javascript:" address or a bare path
 * does not pass, so neither becomes the link to the lobby.
 */
const isWebAddress = (address: string): boolean => /^https?:\/\//.test(address);

/** The small slot game, or what its address lacks. */
export function gamePage({ request }: Call, opened: Opened): string {
  const { game, player, session, language, missing } = opened;
  const say = (key: keyof typeof words): string => wordsIn(language, words[key]);
  // openedBy adds a name to missing when it finds no game, so the alert has something to name in
  // that case too.
  if (!game || missing.length > 0) {
    // Serves as title and as text: page escapes the title, which leaves the paragraph to be
    // escaped here.
    const lacks = `${say('missing')}: ${missing.join(', ')}`;
    return page(language, lacks, `<p role="alert">${escaped(lacks)}</p>`);
  }

  const client = `http://localhost:${String(request.socket.localPort)}`;
  const lobby = opened.lobby && isWebAddress(opened.lobby) ? opened.lobby : `${client}/casino-lobby`;
  // Both the table and its limit have to match; a tableId of 7 belongs to the game "VG_7". The
  // limit is null for providers whose reading names none, and then the game goes on without a
  // table.
  const table = liveTables.find(
    ({ tableId, limitID }) => game.gameId === `VG_${tableId}` && limitID === opened.limit,
  );
  // The lowest stake of the table is the unit: a limitMin of 5 offers 5, 10, 20 and 50. Without a
  // table the stakes are 1, 2, 5 and 10, the last of which equals JACKPOT_STAKE.
  const stakes = [1, 2, 5, 10].map((units) => units * (table?.limitMin ?? 1));
  const { id, fileType } = pictureOf(game);
  // A null session makes the server spin without booking anything. Its reply then need not hold a
  // balance, and the script counts by itself from 1000: a stake of 10 that wins 200 leaves 1190.
  const facts = {
    gid: game.gid,
    session: player ? session : null,
    balance: player?.balance ?? 1000,
    symbols: SYMBOLS,
    words: {
      won: say('won'),
      lost: say('lost'),
      refused: say('refused'),
      limited: say('limited'),
      failed: say('failed'),
    },
  };
  // For any other provider this is empty, which also leaves out lowStyle below.
  const bridge = { NS7: ns7, DEZAV: dezav }[game.provider] ?? '';
  const limit = table && `${say('limit')} ${String(table.limitMin)}–${String(table.limitMax)} EUR`;
  // The order matters: the script looks up the form, the list and the status as it starts, so they
  // come before it, and the constant game comes before the code that reads it. For NS7 the bridge
  // sets window.iFrameResizer ahead of the script element that loads RESIZER_IN_GAME.
  return page(
    language,
    game.gameName,
    `${bridge && lowStyle}
    <img src="/zorb/img/vexlor/icimage_${String(id)}${fileType}" alt="">
    <h1>${escaped(game.gameName)}</h1>
    <p class="quiet">${player ? say('balance') : say('forFun')}: <output></output></p>
    ${limit ? `<p class="quiet">${limit}</p>` : ''}
    <ol>${SYMBOLS.slice(0, 3)
      .map((symbol) => `<li>${symbol}</li>`)
      .join('')}</ol>
    <p role="status">&nbsp;</p>
    <form><select name="stake" aria-label="${say('stake')}">${stakes
      .map((stake) => `<option value="${String(stake)}">${stake.toFixed(2)} EUR</option>`)
      .join('')}</select><button>${say('spin')}</button></form>
    <a href="${escaped(lobby)}">${say('lobby')}</a>
    <script>const game = ${written(facts)};${script}${bridge}</script>
    ${game.provider === 'NS7' ? `<script src="${RESIZER_IN_GAME}"></script>` : ''}`,
  );
}
