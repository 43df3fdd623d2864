import type { Call } from '../routing';

/** Where partners' pages and scripts are served: the same server under another host, so an origin of its own. */
export const partnerOrigin = ({ request }: Pick<Call, 'request'>): string =>
  `http://127.0.0.1:${String(request.socket.localPort)}`;
