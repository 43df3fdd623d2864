import type { Call, Routes } from '../routing';
import { Document } from '../routing';
import { escaped } from '../html';

export interface Mail {
  to: string;
  subject: string;
  text: string;
  /** Where it leads to, on the site that the player has written from. */
  links: string[];
}

/** What the platform has mailed. Nothing leaves this machine. */
export class Mails {
  readonly sent: Mail[] = [];

  send(mail: Mail): void {
    this.sent.push(mail);
  }

  /** The newest to an address. */
  to(address: string): Mail | undefined {
    return this.sent.findLast(({ to }) => to === address.toLowerCase());
  }
}

/** The site whose page has sent a request: links of mails lead back there. */
export const siteOf = ({ request }: Pick<Call, 'request'>): string =>
  request.headers.origin ?? `${request.protocol}://${request.headers.host ?? 'localhost'}`;

const LIST = '/api/mails';

export const routes: Routes = {
  [`GET ${LIST}`]: ({ world }) => {
    const link = (address: string): string => `<p><a href="${escaped(address)}">${escaped(address)}</a></p>`;
    const mails = world.mails.sent.map(
      ({ to, subject, text, links }) =>
        `<h2>${escaped(subject)}</h2><p>To ${escaped(to)}</p><p>${escaped(text)}</p>${links.map(link).join('')}`,
    );
    return new Document(
      'text/html; charset=utf-8',
      `<!doctype html><meta name="viewport" content="width=device-width"><title>Mails</title>
      <style>body { margin: 24px; font: 15px/22px sans-serif; overflow-wrap: anywhere }</style>
      <h1>Mails</h1>${mails.reverse().join('<hr>') || '<p>Nothing has been mailed yet.</p>'}`,
    );
  },
};

export const byHand = (_world: unknown, origin: string): string =>
  `${origin}${LIST} lists what the platform has mailed.`;
