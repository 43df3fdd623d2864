/*
 * Collects the tickets that players share and shows them on a page of its own. A post comes in
 * through the POST route, passes the checks of the arena in the world and lands at the front of
 * its list; the GET route then renders that list for the session, language and ticket named in the
 * address. The client learns both addresses from the parameters. Tests can queue codes that turn
 * down the next posts.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { ArenaPost, ArenaReply } from '../../src/app/ticket/arena/arena-post';
import { command } from '../command';
import { languageOf, Words, wordsIn } from '../language';
import { Call, Document, Routes } from '../routing';
import type { World } from '../world';
import { partnerOrigin } from './partners';

const SITE = '/api/arena';
const POSTS = `${SITE}/posts`;

/** Answered as the bare body of an error. */
const codes = { unknownTicket: 101, inPoolAlready: 1002 };

/** What players have posted, the newest first. */
export class Arena {
  readonly posts: ArenaPost[] = [];
  /** Set by tests: the codes that the next posts get. */
  readonly refusals: number[] = [];

  /** A code when the arena doesn't take the ticket. */
  take(post: ArenaPost): number | null {
    // A queued code goes before the checks, so a test gets it even for a post that would fail for
    // another reason. One code is used up by one post: with two in the queue, the third post is
    // judged by its own content again.
    const refusal = this.refusals.shift();
    if (refusal) return refusal;
    if (!post.ticket_id || !post.player_id) return codes.unknownTicket;
    // The ticket alone decides: the same ticket from a second player is turned down too.
    if (this.posts.some(({ ticket_id }) => ticket_id === post.ticket_id)) return codes.inPoolAlready;
    this.posts.unshift(post);
    return null;
  }
}

export const parameters = (call: Call): IcParams => ({
  enableTicketArena: 'true',
  ticketArenaSharingUrl: partnerOrigin(call) + POSTS,
  ticketArenaSocialUrl: partnerOrigin(call) + SITE,
});

export const commands = {
  /** Lets the arena refuse the next post with a code of its own. */
  refuseArenaPost: command({ code: true }, ({ arena, steering }, { code }: { code: number }) => {
    steering.add(arena.refusals, code);
  }),
};

const words = {
  title: ['Tickets of our players', 'Tiketi naših igrača'],
  visitor: ['You are looking around as a visitor.', 'Razgledate kao posetilac.'],
  player: ['You are signed in as', 'Prijavljeni ste kao'],
  none: ['Nobody has shared a ticket yet.', 'Još niko nije podelio tiket.'],
  ticket: ['Ticket', 'Tiket'],
  '0': ['open', 'otvoren'],
  '1': ['cash-back', 'povraćaj'],
  '3': ['won', 'dobitan'],
} satisfies Record<string, Words>;

/**
 * A double quote becomes a numeric reference to its character code, 34. One pass handles all four
 * signs, so the ampersands that it writes are not escaped again. It suits element text and
 * double-quoted attributes; an apostrophe stays as it is.
 */
const escaped = (text: string): string =>
  text.replace(/[&<>"]/g, (sign) => `&#${String(sign.charCodeAt(0))};`);

const style = `
  body { margin: 0; padding: 16px; font: 15px/22px sans-serif; color: #171614; background: #fff }
  h1 { margin: 0; font-size: 20px } ul { padding: 0; list-style: none }
  li { padding: 12px 0; border-top: 1px solid #ddd } p { margin: 0 } .chosen { background: #e6f2fb }`;

/** Says what it has been told of the session: by its address, and by the message that follows. */
function page({ accounts, arena }: World, query: Call['query']): string {
  const language = languageOf(query.locale);
  const say = (key: keyof typeof words): string => wordsIn(language, words[key]);
  // Accounts keep the code as a string, posts as a number, hence the conversion. A code that no
  // account has gives an empty name.
  const nameOf = (code: number): string =>
    accounts.players.find(({ info }) => info.code === String(code))?.info.firstname ?? '';
  const visitor = accounts.sessionOf(query.sessionId)?.player.info;
  const posts = arena.posts.map(({ ticket_id, player_id, category, analysis_text = '' }) => {
    // The category doubles as a key of the words: 3 gives "won" or "dobitan". The check is for
    // undefined because 0 is a category too and must read "open".
    const kind = category === undefined ? '' : say(String(category) as keyof typeof words);
    const mark = ticket_id === query.ticketId ? ' class="chosen"' : '';
    return `<li${mark}><b>${escaped(nameOf(player_id))}</b>: ${say('ticket')} ${escaped(ticket_id)}, ${kind}
      <p>${escaped(analysis_text)}</p></li>`;
  });
  return `<!doctype html><html lang="${language}"><meta name="viewport" content="width=device-width">
    <title>${say('title')}</title><style>${style}</style><h1>${say('title')}</h1>
    <p>${visitor ? `${say('player')} ${escaped(visitor.firstname)}.` : say('visitor')}</p>
    <ul>${posts.join('') || say('none')}</ul>
    <script>addEventListener('message', ({ data }) => {
      document.body.dataset.told = JSON.stringify(data);
    });</script></html>`;
}

/** In the place of the arena. */
export const routes: Routes = {
  [`GET ${SITE}`]: ({ world, query }) => new Document('text/html; charset=utf-8', page(world, query)),

  /** A browser asks before it posts JSON to another site. */
  [`OPTIONS ${POSTS}`]: ({ reply }) => {
    void reply.headers({
      'access-control-allow-origin': '*',
      'access-control-allow-headers': 'content-type',
    });
    return {};
  },

  [`POST ${POSTS}`]: ({ world, body, reply }): ArenaReply | number => {
    void reply.header('access-control-allow-origin', '*');
    const refusal = world.arena.take((body ?? {}) as ArenaPost);
    // A refusal is a bare number as the body, and 0 would still count as one here; hence the
    // comparison with null.
    if (refusal !== null) void reply.code(400);
    return refusal ?? { message: 'success' };
  },
};
