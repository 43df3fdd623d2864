import type { Call } from '../routing';

/** Where partners' pages and scripts are served: the same server under another host, so an origin of its own. */
export const partnersOn = (port: number): string => `http://127.0.0.1:${String(port)}`;

export const partnerOrigin = ({ request }: Pick<Call, 'request'>): string =>
  partnersOn(Number(request.socket.localPort));
