import { ProviderTicket } from './provider-ticket';

interface BetRadarTicketReply {
  /** In any case, such as "VFWC". */
  productType?: string | null;
}

const PRODUCTS = ['vfwc', 'vflm', 'vfcc', 'vbl', 'vti', 'vfb', 'vfel', 'vfec', 'vfnc', 'vfas', 'vbi'];

/** By the last part of the text key, which two products spell in another way. */
const TITLES: Partial<Record<string, string>> = {
  ...Object.fromEntries(PRODUCTS.map((code) => [code, code])),
  vdr: 'vdk',
  vhc: 'vhk',
};

export const betRadar: ProviderTicket<BetRadarTicketReply> = {
  ask: (service, transaction) => service.getBetRadarTicketDetails(transaction),
  read: ({ productType }, { text }) => {
    const title = TITLES[productType?.toLowerCase() ?? ''];
    return title ? [{ lines: [{ label: text(`bet_radar.title.${title}`) }] }] : [];
  },
};
