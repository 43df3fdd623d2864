/*
 * Plays the vendors' side of the operator's tags and keeps a record of what they are told. The
 * properties and parameters give the client addresses below one path, where each first segment
 * names a vendor. A request for a file there is recorded and answered with a picture or with a
 * script, and that script takes over the vendor's commands and posts them back to the same vendor
 * address. Both kinds of request end up in the one list held by the world, which a command and an
 * HTML page read out.
 */
import type { IcParams, ServerProperties } from '../../src/app/core/config/app-config';
import { command } from '../command';
import { Call, Document, Routes } from '../routing';
import type { World } from '../world';
import { partnerOrigin } from './partners';

/**
 * Shared by the addresses given to the client and by the route patterns below, so both change
 * together.
 */
const SITE = '/api/tags';

/** Old ones make room: a client that is left open tells something at every step. */
const MOST_KEPT = 500;

export interface GivenToVendor {
  vendor: string;
  /** A command, as the vendor's script got it, or the address of a request. */
  what: string;
}

/** What the operator's tags have told their vendors, the oldest first. */
export class Tags {
  /**
   * Only the reference is fixed: the array itself grows and shrinks in place, and the command
   * below hands out this same array, not a copy.
   */
  readonly given: GivenToVendor[] = [];

  /**
   * Called both when a tag is requested and when its script posts a command, so the two kinds of
   * entry stand in order of arrival.
   */
  take(vendor: string, what: string): void {
    this.given.push({ vendor, what });
    // One entry comes in per call, so dropping one is enough to hold the limit: the 501st makes
    // the length 501, and the oldest goes.
    if (this.given.length > MOST_KEPT) this.given.shift();
  }
}

/**
 * A constant, made without a call, so no partner origin is at hand here. The affiliate script's
 * address therefore starts at the root and is resolved against the page that loads it.
 */
export const tagProperties: ServerProperties = {
  ga4TagManager: 'TM-VEXLOR',
  googleTagsId: 'AW-100200300',
  facebookPixelId: '100200300400',
  sportradarTagsId: 'vexlor-retargeting',
  twitterTagsId: 'vexlor1',
  midasPixelId: 'vexlor2',
  trafficJunkyId: 'vexlor3',
  postaffiliateproId: 'affiliate_tracker',
  postaffiliateproSrc: `${SITE}/affiliates/track.js`,
  instanaTagId: 'vexlor-monitoring',
  fbDomainVerification: 'vexlor-domain',
  appleItunesAppId: '100200300',
};

/**
 * Joined with "#" for the client, so no name may contain that character; spaces within a name are
 * kept.
 */
const EVENTS = [
  'login',
  'outbound link click',
  'filter applied',
  'successful',
  'failed',
  'phone',
  'betting offices',
  'initiated',
  'exit',
  'view_item_list',
  'select_item',
  'view_item',
  'add_to_cart',
  'remove_from_cart',
  'purchase',
  'registration',
];

/**
 * Worked out for each call, because the origin of the partners is derived from it.
 */
export function parameters(call: Call): IcParams {
  // The vendor given here comes back as the `:vendor` of the routes and picks the entry in the
  // script, so a new script vendor needs the same spelling in both places. "crm" with "/loader.js"
  // after it, for example, reaches the GET route with "crm" as its vendor.
  const of = (vendor: string): string => `${partnerOrigin(call)}${SITE}/${vendor}`;
  return {
    enabledAnalyticsEvents: EVENTS.join('#'),
    GA4depositProviderMap: '\nCARD:Bank card#VOUCHER:Vexlor voucher',
    'googleTags.host': of('google'),
    'googleTags.depositLabel': 'deposit',
    'googleTags.registrationLabel': 'registration',
    'googleTags.activationLabel': 'activation',
    'googleTags.confirmedRegistrationLabel': 'confirmed-registration',
    'facebookPixel.host': of('meta'),
    'sportradarTags.host': of('sportradar'),
    'twitterTags.host': of('twitter'),
    'twitterTags.conversionHost': of('twitter'),
    'twitterTags.depositPixelId': 'deposit',
    'twitterTags.registrationPixelId': 'registration',
    'trafficJunky.host': of('traffic'),
    'trafficJunky.account': '100200',
    merchant_id: 'vexlor',
    'midasPixel.host': of('midas'),
    'instana.host': of('instana'),
    'instana.reportingUrl': of('instana'),
    'fastTrack.brand': 'vexlor',
    'fastTrack.crmScript': `${of('crm')}/loader.js`,
    'fastTrack.contactEmail': 'help@vexlor.example',
    enableFastTrackRichInbox: 'true',
    enableFastTrackOnsiteNotifications: 'true',
  };
}

/**
 * Plays every vendor: each takes over its own commands, those before it too, and sends them home. The CRM also shows
 * an inbox.
 */
const script = (home: string, vendor: string): string => `(() => {
  const plain = (value) => (Object.prototype.toString.call(value) === '[object Arguments]' ? [...value] : value);
  const give = (command) => navigator.sendBeacon(${JSON.stringify(home)}, JSON.stringify(plain(command)));
  const readList = (list) => {
    if (list.isRead) return;
    list.isRead = true;
    list.forEach(give);
    const push = list.push;
    list.push = (...items) => (items.forEach(give), push.apply(list, items));
  };
  const takeOver = (commands, runner) => {
    if (!commands) return;
    commands[runner] = (...command) => give(command);
    commands.queue.splice(0).forEach(give);
  };
  const vendors = {
    google: () => readList(window.dataLayer),
    sportradar: () => readList(window.srtmCommands),
    meta: () => takeOver(window.fbq, 'callMethod'),
    instana: () => takeOver(window.ineum, 'run'),
    twitter: () => {
      takeOver(window.twq, 'exe');
      window.twttr = { conversion: { trackPid: (...sale) => give(sale) } };
    },
    affiliates: () => {
      let action;
      window.PostAffTracker = {
        setAccountId: (id) => give(['account', id]),
        track: () => give('track'),
        createAction: (name) => (action = { name, setData1: (data) => (action.data1 = data) }),
        register: () => give(action),
      };
    },
    crm: () => {
      let inbox;
      window.FastTrackLoader = class {
        constructor() {
          give({ sid: window.sid, brand: window.fasttrackbrand, settings: window.fasttrack });
          const badge = document.querySelector(window.fasttrack?.inbox?.badgeId);
          if (badge) badge.textContent = '1';
        }
      };
      window.FasttrackCrm = {
        toggleInbox() {
          if (inbox) inbox = void inbox.remove();
          else {
            inbox = document.createElement('dialog');
            inbox.open = true;
            inbox.style.cssText = 'position: fixed; inset: 64px 8px auto auto; z-index: 99999; padding: 16px; border: 0';
            inbox.textContent = 'CRM inbox: a free bet of 5 EUR waits for you.';
            const logo = Object.assign(new Image(), { src: window.fasttrack.inbox.navBarLogo, alt: '' });
            logo.style.cssText = 'display: block; height: 20px; margin-bottom: 12px';
            inbox.prepend(logo);
            document.body.append(inbox);
          }
        },
        logout() {
          inbox = void inbox?.remove();
          give('logout');
        },
      };
    },
  };
  vendors[${JSON.stringify(vendor)}]?.();
})();`;

/**
 * The ampersand has to go first: the other way round, "<" would become "&lt;" and then "&amp;lt;".
 * Quotes stay as they are, so the result is meant for text between tags, not for attributes.
 */
const escaped = (text: string): string => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

export const commands = {
  /** What vendors were given since the platform started. */
  givenToVendors: command({}, ({ tags }) => tags.given),
};

export const byHand = (_world: World, origin: string): string =>
  `${origin}${SITE} lists what outside tags were given.`;

/** In the place of every vendor whose tag an operator can switch on. */
export const routes: Routes = {
  // `map` makes a new array, so `reverse` puts the newest row on top without turning round the
  // stored list.
  [`GET ${SITE}`]: ({ world }) =>
    new Document(
      'text/html; charset=utf-8',
      `<!doctype html><title>What vendors were given</title>
      <style>body { font: 14px/20px sans-serif } td { padding: 4px 8px; vertical-align: top; word-break: break-all }</style>
      <h1>What vendors were given</h1><table>${world.tags.given
        .map(({ vendor, what }) => `<tr><td>${escaped(vendor)}<td>${escaped(what)}`)
        .reverse()
        .join('')}</table>`,
    ),

  // Receives what the script's `give` sends by beacon: JSON text, kept as text and not parsed.
  // Nothing is returned, since a beacon doesn't read its answer.
  [`POST ${SITE}/:vendor`]: ({ world, params, body }) => {
    world.tags.take(params.vendor ?? '', String(body));
  },

  // The wildcard takes whatever file name a tag asks for; only the vendor decides the answer. An
  // address that ends at the vendor is left to the POST route.
  [`GET ${SITE}/:vendor/*`]: (call) => {
    const { vendor = '' } = call.params;
    const { url, headers } = call.request;
    // Lets pages of another origin load the file in CORS mode as well.
    void call.reply.header('Access-Control-Allow-Origin', '*');
    // Recorded before the answer goes out, so the loading of a script stands ahead of the commands
    // it sends. The address keeps its query, which is where a pixel carries its data.
    call.world.tags.take(vendor, `${url} from ${headers.referer ?? 'nowhere'}`);
    // These two are asked for a picture and have no entry in the script, so the address recorded
    // above is all that is learnt from them.
    if (vendor === 'midas' || vendor === 'traffic')
      return new Document('image/svg+xml', '<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>');
    // The script gets its home without the file name: loaded from "/api/tags/google/x.js", it
    // posts to "/api/tags/google", which matches the POST route.
    return new Document('text/javascript', script(`${partnerOrigin(call)}${SITE}/${vendor}`, vendor));
  },
};
