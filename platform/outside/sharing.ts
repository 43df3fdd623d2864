import type { IcParams } from '../../src/app/core/config/app-config';
import { Call, Document, PLATFORM, Refusal, Routes } from '../routing';

const TICKETS = `${PLATFORM}/shared-tickets`;
const NETWORKS = `${PLATFORM}/networks`;

const text = (content: string): Document => new Document('text/plain; charset=utf-8', content);

/** Where tickets are shared: whole addresses, because they leave the client. */
export function parameters({ request }: Call): IcParams {
  const origin = `${request.protocol}://${request.host}`;
  return {
    ticketStatusShareLink: `${origin}${TICKETS}/`,
    xticketStatusShareLink: `${origin}${TICKETS}/`,
    'socialSharing.facebookHost': `${origin}${NETWORKS}`,
    'socialSharing.twitterHost': `${origin}${NETWORKS}`,
  };
}

/** The public page of a ticket, and what stands in for the networks' own pages. */
export const routes: Routes = {
  [`GET ${TICKETS}/:uuid`]: ({ world, params }) => {
    const ticket = world.tickets.find(params.uuid ?? '');
    if (!ticket) throw new Refusal(404, 'No such ticket');
    return text(`Ticket ${ticket.code}: ${ticket.state}`);
  },
  [`GET ${NETWORKS}/sharer/sharer.php`]: ({ query }) => text(`Shared on Facebook: ${query.u ?? ''}`),
  [`GET ${NETWORKS}/intent/tweet`]: ({ query }) => text(`Shared on Twitter: ${query.url ?? ''}`),
};
