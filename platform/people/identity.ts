/*
 * Proves who players are in two ways: by an uploaded document, which is accepted after a wait on
 * the world's clock, and by a proof at a provider, whose pages are served here too. `start` files
 * a proof under a code, the provider's page finds it by that code, and the button pressed there
 * confirms it, refuses it or leaves it pending. Outcomes are written to the player and pushed as
 * notifications, so an open client learns of them without asking.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { UserForm, UserInfo } from '../../src/app/core/session/user-info';
import type { NotificationData, NotificationType } from '../../src/app/core/session/user-notification';
import { escaped } from '../html';
import { languageOf, Words, wordsIn } from '../language';
import { partnerOrigin } from '../outside/partners';
import { Call, Document, forPlayer, PLATFORM, Refusal, Routes } from '../routing';
import type { World } from '../world';
import type { LoginReply } from '../../src/app/account/login-reply';
import { Player, signInAddress } from './accounts';
import { siteOf } from './mails';

/** Milliseconds that the operator's staff looks at a document. */
const LOOKED_AT_FOR = 10_000;

const words = {
  received: [
    'Thank you. We look at your document and tell you here.',
    'Hvala. Pregledaćemo dokument i javiti vam ovde.',
  ],
  unreadable: ['We can’t read this document.', 'Ovaj dokument ne možemo da pročitamo.'],
  pending: ['Your proof is under way.\nWe tell you here.', 'Provera je u toku.\nJavićemo vam ovde.'],
  contact: ['This can’t be proved now.', 'Provera trenutno nije moguća.'],
} satisfies Record<string, Words>;

export interface HeldDocument {
  documentType: string;
  /**
   * The short form, such as `jpeg`, because `take` uses it as the key into `signatures`.
   */
  mimeType: string;
  content: Buffer;
}

/** How the files begin that a document can be. */
const signatures: Partial<Record<string, string>> = { jpeg: 'ffd8ff', png: '89504e47', pdf: '25504446' };

type Provider = 'blinking' | 'incode';

/** Under way at a provider, under the code that the provider's address carries. */
interface Proof {
  player: Player;
  provider: Provider;
  /** Where the provider leads back to, if it was told. */
  back?: string;
  /**
   * Set when the provider's page leaves the decision open, and cleared by either outcome. A fresh
   * proof has none, which counts as not pending.
   */
  isPending?: boolean;
}

/**
 * `confirm` lays this over the form of whichever player is confirmed. The personal number begins
 * with the day, the month and the last three digits of the year of birth, so it has to change
 * together with the birth fields.
 */
const PROVEN: UserForm = {
  personalNumber: '1409990715028',
  birthYear: 1990,
  birthMonth: 9,
  birthDay: 14,
  gender: 'F',
  idNumber: 'KA4471920',
  country: 'RS',
};

/** What the platform holds of who its players are. */
export class Identity {
  readonly documents = new Map<Player, HeldDocument[]>();
  private readonly proofs = new Map<string, Proof>();
  /**
   * One entry for each document taken, so two uploads lead to two notifications.
   */
  private looks: { player: Player; until: number }[] = [];

  constructor(private readonly world: World) {
    // The wait is looked at once a second, so an outcome can come up to a second after its time.
    world.clock.every(1000, () => {
      this.refresh();
    });
  }

  refresh(): void {
    const now = this.world.clock.now();
    const done = this.looks.filter(({ until }) => until <= now);
    // The finished looks leave the list before anybody is told, so the next round doesn't settle
    // them again.
    this.looks = this.looks.filter(({ until }) => until > now);
    for (const { player } of done) {
      // The info is replaced by a copy with the new status, and `identificationStatus` in it stays
      // as it was.
      player.info = { ...player.info, documentStatus: 1 };
      this.tell(player, 'ICUSER_DOCUMENT_STATUS_CHANGE', { identificationStatus: '2' });
    }
  }

  /** False when nobody could read it. */
  take(player: Player, document: HeldDocument): boolean {
    // The type has to be a known one and the content has to begin with its bytes; otherwise
    // nothing is kept and no look begins. Four bytes are read as eight hex digits, and
    // `startsWith` lets the shorter signature of a JPEG match them.
    const signature = signatures[document.mimeType];
    if (!signature || !document.content.toString('hex', 0, 4).startsWith(signature)) return false;
    this.documents.set(player, [...(this.documents.get(player) ?? []), document]);
    this.looks.push({ player, until: this.world.clock.now() + LOOKED_AT_FOR });
    return true;
  }

  /** Where the codes lead that desktops show now: no phone reaches this platform to scan one. */
  readonly codes = new Map<Player, string>();

  /** The proof that a player has begun at a provider; asked again, the same one. */
  start(player: Player, provider: Provider, back?: string): string {
    // Proofs are keyed by code, so finding one by its player means going through them.
    const known = [...this.proofs].find(
      ([, proof]) => proof.player === player && proof.provider === provider,
    );
    const code = known?.[0] ?? player.info.uuid.slice(0, 8);
    // Spreading the known proof keeps `isPending` when a player asks again. A new `back` replaces
    // the old one, and without a new one the old one stays.
    this.proofs.set(code, { ...known?.[1], player, provider, back: back ?? known?.[1].back });
    return code;
  }

  find(code: string | undefined): Proof {
    const proof = this.proofs.get(code ?? '');
    // Throwing here spares the provider's routes a check of their own: an unknown or missing code
    // ends as a 404.
    if (!proof) throw new Refusal(404, 'No such proof');
    return proof;
  }

  isPending(player: Player): boolean {
    return [...this.proofs.values()].some((proof) => proof.player === player && proof.isPending);
  }

  confirm(proof: Proof): void {
    const { player, provider } = proof;
    proof.isPending = false;
    // Both statuses are set, so both Blinking routes answer COMPLETED from now on.
    player.info = { ...player.info, identificationStatus: 2, documentStatus: 1 };
    player.form = { ...player.form, ...PROVEN };
    this.tellOutcome(player, provider, '2');
  }

  refuse(proof: Proof): void {
    const { player, provider } = proof;
    // The proof stays in the map, so the same address can still be opened and decided differently
    // later.
    proof.isPending = false;
    player.info = { ...player.info, identificationStatus: 3 };
    this.tellOutcome(player, provider, '3');
  }

  private tellOutcome(player: Player, provider: Provider, identificationStatus: string): void {
    const identityProvider = provider === 'blinking' ? 'Blinking' : 'incode';
    // Each provider has its own type of notification, though the data has the same shape. The
    // status travels as a string here, while the player's info holds it as a number.
    const type = provider === 'blinking' ? 'ICUSER_REG_STATUS_CHANGE' : 'ICUSER_IDENTIFICATION_STATUS_CHANGE';
    this.tell(player, type, { identificationStatus, identityProvider });
  }

  private tell(player: Player, notificationType: NotificationType, data: NotificationData): void {
    this.world.notifications.push(player, { notificationType, data });
  }
}

const PROVIDER = '/api/identity';

/**
 * The title and content go into the page as they are, so callers have to escape whatever comes
 * from a player or a request.
 */
const page = (title: string, content: string): Document =>
  new Document(
    'text/html; charset=utf-8',
    `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>${title}</title>
    <style>
      body { max-width: 360px; margin: 24px auto; padding: 0 16px; font: 16px/24px sans-serif }
      form { display: grid; gap: 12px } button { min-height: 44px; font: inherit }
    </style><h1>${title}</h1>${content}</html>`,
  );

/** "PENDING" and "COMPLETED" as Blinking says them. */
const startAtBlinking = (isDone: (info: UserInfo) => boolean) =>
  forPlayer((call): ZorbResponse<{ url?: string; status: string }> => {
    const { world, player, query } = call;
    // Answered before `start`, so a player who is done gets no new proof and no entry in `codes`.
    if (isDone(player.info)) return { zorbResponseStatus: 'OK', data: { status: 'COMPLETED' } };
    const url = `${partnerOrigin(call)}${PROVIDER}/proof?code=${world.identity.start(player, 'blinking')}`;
    // One address is kept for each player, so a later one, from either provider, takes the place
    // of the earlier one in the list of codes.
    world.identity.codes.set(player, url);
    if (!world.identity.isPending(player)) return { zorbResponseStatus: 'OK', data: { url, status: 'NEW' } };
    const message = wordsIn(languageOf(query.locale), words.pending);
    return { zorbResponseStatus: 'OK', message, data: { url, status: 'PENDING' } };
  });

/**
 * A body that is missing or is plain text reads as an empty object, so a field taken from it is
 * just undefined.
 */
const bodyOf = ({ body }: Call): Partial<Record<string, string>> =>
  typeof body === 'object' && body ? body : {};

export const routes: Routes = {
  [`POST ${PLATFORM}/profile/uploadVerificationDocument.html`]: forPlayer(
    ({ world, player, query, body }): ZorbResponse => {
      const { documentType = '', mimeType = '' } = query;
      // Node skips characters that aren't base64 instead of throwing, so a broken upload gets as
      // far as `take` and is refused there by its first bytes.
      const content = Buffer.from(String(body), 'base64');
      const isTaken = world.identity.take(player, { documentType, mimeType, content });
      const message = wordsIn(languageOf(query.locale), isTaken ? words.received : words.unreadable);
      return { zorbResponseStatus: isTaken ? 'OK' : 'ERROR', message };
    },
  ),

  [`GET ${PLATFORM}/blinking/initRegistrationBlinking.html`]: startAtBlinking(
    ({ identificationStatus }) => identificationStatus === 2,
  ),
  [`GET ${PLATFORM}/blinking/initVerificationBlinking.html`]: startAtBlinking(
    ({ documentStatus }) => documentStatus === 1,
  ),

  [`GET ${PLATFORM}/incode/isUserIsAllowedToVerify.html`]: forPlayer((call) => {
    const { world, player, query } = call;
    if (player.info.identificationStatus === 2)
      throw new Refusal(409, 'Proved already', { string: wordsIn(languageOf(query.locale), words.contact) });
    const site = siteOf(call);
    // Signs the player in anew, so that the phone which opens this address has a session of its
    // own.
    const address = signInAddress(site, world.accounts.signIn(player));
    // Puts the path of the page in front of the query. This needs `/?` in the address; without it
    // `replace` would change nothing.
    world.identity.codes.set(player, address.replace('/?', '/incode-verification?'));
    return true;
  }),

  [`POST ${PLATFORM}/incode/initOnboardingSession.html`]: forPlayer((call) => {
    const code = call.world.identity.start(call.player, 'incode', bodyOf(call).redirect);
    return { string: `${partnerOrigin(call)}${PROVIDER}/proof?code=${code}` };
  }),

  /** The token of a face is the name of its player. */
  [`POST ${PLATFORM}/incode/login.html`]: ({ world, body }): LoginReply => {
    const { token = '' } = body as Partial<Record<string, string>>;
    const found = world.accounts.players.find(({ info }) => info.username === token);
    // An unknown face is refused with status 3. A known player who is barred, for example by
    // self-exclusion, gets the refusal stored with the account, so a face is no way round it.
    if (!found || found.refusal) throw new Refusal(401, '', found?.refusal ?? { status: 3, message: '' });
    const session = world.accounts.signIn(found);
    return {
      token: session.token,
      rtkn: session.rtkn,
      utkn: session.utkn,
      cstamp: session.cstamp,
      uuid: found.info.uuid,
    };
  },

  [`GET ${PROVIDER}/proof`]: ({ world, query }) => {
    const { player, provider } = world.identity.find(query.code);
    const { firstname, lastname } = player.info;
    // The form has no `action`, so it posts to the address it was opened at, and the code in the
    // query goes along with the decision.
    const buttons = [
      ['confirm', 'Confirm'],
      ['refuse', 'Refuse'],
      ['pending', 'Leave it pending'],
    ].map(([decision, text]) => `<button name="decision" value="${decision ?? ''}">${text ?? ''}</button>`);
    return page(
      `Proof at ${provider}`,
      `<p>This is the proof of <b>${escaped(`${firstname} ${lastname}`)}</b>.</p>
      <form method="post">${buttons.join('')}</form>`,
    );
  },

  [`POST ${PROVIDER}/proof`]: ({ world, query, body }) => {
    const { identity } = world;
    const proof = identity.find(query.code);
    const { decision } = body as { decision?: string };
    // Whatever is neither of the two outcomes leaves the proof pending, a missing decision
    // included. Nobody is notified then.
    if (decision === 'confirm') identity.confirm(proof);
    else if (decision === 'refuse') identity.refuse(proof);
    else proof.isPending = true;
    const way = proof.back ? `<p><a href="${escaped(proof.back)}">Back to Vexlor</a></p>` : '';
    return page('Thank you', `<p>Go on where you came from.</p>${way}`);
  },

  [`GET ${PROVIDER}`]: ({ world }) => {
    const codes = [...world.identity.codes].map(
      ([{ info }, address]) => `<p><a href="${escaped(address)}">${escaped(info.username)}</a></p>`,
    );
    return page('Codes to scan', codes.join('') || '<p>No desktop shows one.</p>');
  },

  // `FACE_LOGIN` is declared further down, so it may be read only when a request comes; reading it
  // while the routes are built would throw.
  [`GET ${PROVIDER}/face-login.js`]: () => new Document('text/javascript', FACE_LOGIN),
};

/** The provider's script: its face login has a button for each outcome in the place of a camera. */
const FACE_LOGIN = `window.OnBoarding = {
  create: () => ({
    warmup: () => Promise.resolve(),
    isDesktop: () => !/Mobi|Android|iPhone/.test(navigator.userAgent),
    renderLogin: (container, { onSuccess, onError }) => {
      const result = (token) => ({ interviewId: 'i1', token, transactionId: 't1', interviewToken: 'it1' });
      for (const [text, act] of [
        ['Show the face of mira1', () => onSuccess(result('mira1'))],
        ['Show an unknown face', () => onSuccess(result('nobody'))],
        ['Allow no camera', () => onError({ message: 'Permission denied' })],
      ]) container.append(Object.assign(document.createElement('button'), { textContent: text, onclick: act }));
    },
  }),
};`;

/**
 * The address of the script has to match the `face-login.js` route above, which serves it.
 */
export const parameters = (call: Call): IcParams => ({
  'incode.scriptUrl': `${partnerOrigin(call)}${PROVIDER}/face-login.js`,
  'incode.apiKey': 'vexlor-faces',
  'incode.apiUrl': `${partnerOrigin(call)}${PROVIDER}`,
  support_mail: 'help@vexlor.example',
  support_telephone: '0800 555 0140',
});

export const byHand = (_world: World, origin: string): string =>
  `${origin}${PROVIDER} lists where the codes lead that prove an identity on a phone. The providers are switched on by ` +
  '/__control (npm start -- --control).';
