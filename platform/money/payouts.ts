/*
 * Shows a form for each open withdrawal and pays out the one whose form is sent. Both halves work
 * on the list in world.withdrawals, joined by the uuid in the hidden field.
 */
import { escaped } from '../html';
import { inMoney } from '../tickets/messages';
import type { Desk } from './betting-shop';

/** Pays out what players have asked for. In the shop they have to name their code. */
export const payouts: Desk = {
  title: 'Withdrawals',

  show: ({ withdrawals }, address) =>
    withdrawals.open
      .map(({ uuid, player, amount, to, way }) => {
        const name = `${player.info.firstname} ${player.info.lastname}`;
        const code =
          way === 'AGENT' ? '<input name="code" placeholder="Code" aria-label="Code" size="10">' : '';
        return `<form method="post" action="${address}"><input type="hidden" name="uuid" value="${uuid}">
          ${escaped(name)}: ${inMoney(amount)} ${escaped(to)} ${code}<button>Pay out</button></form>`;
      })
      .join('') || '<p>Nobody waits for money.</p>',

  serve: ({ world }, { uuid, code }) => {
    // Looked up anew, because the page may be older than a payout or a cancellation that has taken
    // the withdrawal off the list.
    const withdrawal = world.withdrawals.open.find((open) => open.uuid === uuid);
    if (!withdrawal) return 'This withdrawal is no longer open.';
    // A missing code counts as a wrong one. Other ways than AGENT are paid without a code.
    if (withdrawal.way === 'AGENT' && code?.trim() !== withdrawal.code) return 'This is not the code.';
    return world.withdrawals.payOut(withdrawal)
      ? 'The money is paid out.'
      : 'The account doesn’t hold enough for that.';
  },
};
