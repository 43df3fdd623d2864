/*
 * Plays the outside firms that a player is sent to for paying in. A GET shows a form for one firm,
 * and the POST of that form decides whether money is deposited, then sends the browser back or
 * shows the outcome. The two platform routes only lead to such a page, one by a redirect and one
 * by handing out its address. Each form carries a random order id, which ties a repeated POST to
 * the first one.
 */
import { randomUUID } from 'node:crypto';
import type { IcParams } from '../../src/app/core/config/app-config';
import { escaped } from '../html';
import { partnerOrigin } from '../outside/partners';
import type { Player } from '../people/accounts';
import { Call, forPlayer, PLATFORM, Refusal, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';
import { pageAddress } from '../outside/pages';
import { smallPage } from './small-page';

/**
 * Both the routes and the addresses given to the client are built from this, so they can't drift
 * apart.
 */
const FIRM = '/api/payment-firm';

/** What analytics calls each way to pay. */
const firms: Partial<Record<string, { name: string; channel: string }>> = {
  ips: { name: 'IPS scan', channel: 'SPINE_PAY' },
  tizi: { name: 'Tizi', channel: 'TIZI' },
  wallet: { name: 'Cash wallet', channel: 'DIDID' },
  bank: { name: 'Bank account', channel: 'BANK' },
};

/** Some firms know players by their uuid, others by the code of their account, and some have to ask for the name. */
const whoIs = ({ accounts }: World, who: string | undefined): Player | undefined =>
  accounts.players.find(({ info }) => [info.uuid, info.code, info.username].includes(who ?? ''));

/** One firm plays all that take the player to a page of their own. */
function form({ world, params, query }: Call): ReturnType<typeof smallPage> {
  const firm = firms[params.firm ?? ''];
  if (!firm) throw new Refusal(404, 'No such firm');
  // When the query names nobody known, the form asks for a name instead of sending a hidden uuid.
  // The POST looks up either of them with whoIs.
  const player = whoIs(world, query.player);
  const hidden = (name: string, value = ''): string =>
    `<input type="hidden" name="${name}" value="${escaped(value)}">`;
  return smallPage(
    firm.name,
    `<form method="post">${hidden('order', randomUUID())}${hidden('back', query.back)}
      ${
        player
          ? `${hidden('player', player.info.uuid)}<p>For ${escaped(player.info.firstname)}</p>`
          : '<label>Your name at Vexlor <input name="player" required></label>'
      }
      <label>Amount <input name="amount" type="number" min="1" step="0.01" required value="${escaped(
        query.amount ?? '20',
      )}"></label>
      <button name="decision" value="pay">Pay</button>
      <button name="decision" value="refuse" formnovalidate>Refuse</button>
    </form>`,
  );
}

function decide({ world, params, body, reply }: Call): unknown {
  const firm = firms[params.firm ?? ''];
  const fields = body as Partial<Record<string, string>>;
  const player = whoIs(world, fields.player);
  // A missing or unreadable amount becomes NaN, which is not above 0, so nothing is paid.
  const amount = Number(fields.amount);
  // Player and firm are tested before the limits, which need a player. Anything that
  // againstDeposit returns counts as an objection.
  const isPaid =
    fields.decision === 'pay' &&
    amount > 0 &&
    player !== undefined &&
    firm !== undefined &&
    !world.limits.againstDeposit(player, amount, 'en');
  // A page that is sent twice pays once.
  if (isPaid) {
    world.orders.once(fields.order, () => {
      world.accounts.deposit(player, amount, firm.channel);
      return true;
    });
  }
  const { back = '' } = fields;
  if (/^https?:/.test(back) && URL.canParse(back)) {
    void reply.code(303).header('location', back);
    return null;
  }
  return smallPage(
    firm?.name ?? '',
    `<p>${isPaid ? `${inMoney(amount)} is paid.` : 'Nothing was paid.'}</p>`,
  );
}

/**
 * URLSearchParams encodes the values, so an address passed as "back" survives inside the query.
 */
const pageOf = (call: Call, firm: string, values: Record<string, string> = {}): string =>
  `${partnerOrigin(call)}${FIRM}/${firm}?${new URLSearchParams(values).toString()}`;

export const routes: Routes = {
  [`GET ${FIRM}/:firm`]: form,
  [`POST ${FIRM}/:firm`]: decide,

  /** Opened by the device's browser, which brings no session. */
  [`GET ${PLATFORM}/spinePay/transaction/init.html`]: (call) => {
    const { amount = '', u = '', backUrl = '' } = call.query;
    // The query names change here to the ones that form reads: u becomes player, and backUrl
    // becomes back.
    void call.reply.code(302).header('location', pageOf(call, 'ips', { amount, player: u, back: backUrl }));
    return null;
  },

  [`GET ${PLATFORM}/tizi/request-url.json`]: forPlayer((call) => ({
    data: pageOf(call, 'tizi', { player: call.player.info.uuid }),
  })),
};

/**
 * Addresses for the client's configuration. Of the wallet address, form reads only the player, and
 * whoIs accepts the account code there.
 */
export const parameters = (call: Call): IcParams => ({
  'externalLinks.payinBankAccount': `${partnerOrigin(call)}${FIRM}/bank`,
  'externalLinks.spinePayGeneralConditions': pageAddress('terms'),
  // The code of the player's account follows.
  dididBaseUrl: `${partnerOrigin(call)}${FIRM}/wallet?wallet=$dididWalletId&player=`,
  dididWalletId: 'vexlor-wallet',
  // The language follows.
  tiziDescription: `${pageAddress('deposits')}?lang=`,
});
