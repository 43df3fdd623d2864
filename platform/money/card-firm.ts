import { escaped } from '../html';
import { Call, Document, Refusal, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { Order } from './orders';
import { smallPage as page } from './small-page';

/** Under the partners' host. */
export const FIRM = '/api/card-firm';

export const ASOFT_PAGE = `${FIRM}/asoft`;

export type CardFirm = 'monri' | 'hosted' | 'asoft';

const decisions = {
  pay: 'Pay',
  late: 'Pay, but tell a minute later',
  refuse: 'Refuse the card',
  leave: 'Go back without paying',
};

/** What the firm was sent has to be what the platform has signed, or it names the first field that isn't. */
export function firmPage(
  order: Order,
  signed: Record<string, string>,
  sent: Partial<Record<string, string>>,
) {
  const wrong = Object.entries(signed).find(([name, value]) => sent[name] !== value);
  if (wrong) return page('Card payment', `<p>The field ${escaped(wrong[0])} is missing or was changed.</p>`);
  return choice(order);
}

export function choice({ uuid, firm, amount, state }: Order): Document {
  if (state !== 'open') return page('Card payment', '<p>This order has been decided already.</p>');
  const buttons = Object.entries(decisions).map(
    ([decision, text]) => `<button name="decision" value="${decision}">${text}</button>`,
  );
  return page(
    'Card payment',
    `<p>Vexlor asks for <b>${inMoney(amount)}</b>.</p>
    <form method="post" action="${FIRM}/${firm}/${uuid}">${buttons.join('')}</form>`,
  );
}

/** Where the firm sends the player back to. A firm that stands in a frame stays there. */
const wayBack = ({ firm, site, uuid }: Order): string | null => {
  if (firm === 'hosted') return `${site}/payment-card?reqUuid=${uuid}`;
  return firm === 'asoft' ? `${site}/asoft-payment/${uuid}` : null;
};

/** One firm plays all that take cards on a page of their own. */
export const routes: Routes = {
  [`GET ${ASOFT_PAGE}`]: ({ world, query }) => {
    const order = world.orders.find(query.paymentID, 'asoft');
    if (!order) throw new Refusal(404, 'No such payment');
    return choice(order);
  },

  [`POST ${FIRM}/:firm/:uuid`]: (call: Call) => {
    const { world, params, body, reply } = call;
    const order = world.orders.find(params.uuid, params.firm ?? '');
    if (!order) throw new Refusal(404, 'No such payment');
    const { decision } = body as { decision?: keyof typeof decisions };
    if (decision === 'pay') world.orders.pay(order);
    else if (decision === 'late') world.orders.payLater(order);
    else world.orders.refuse(order);
    const back = wayBack(order);
    if (back) {
      void reply.code(303).header('location', back);
      return null;
    }
    return page('Card payment', `<p>${order.state === 'refused' ? 'Nothing was paid.' : 'Thank you.'}</p>`);
  },
};
