/*
 * Plays a push service: it remembers browsers by token and records each push with the tokens that
 * it would reach. Results, ticket news and marketing all go through the private method send, each
 * with its own test of who gets it: topics for results, player and settings for tickets, everybody
 * for marketing. Devices come into being through deviceOf on first use, so subscribing and
 * assigning can happen in either order. The routes feed the devices and list the record.
 */
import type { PushNotification } from '../../src/app/notifications/push/push-device';
import type { NotificationSettings } from '../../src/app/profile/settings.service';
import { command } from '../command';
import type { Fixture } from '../offer/fixtures';
import { Document, PLATFORM, Routes } from '../routing';
import type { World } from '../world';
import type { Player } from './accounts';

const SITE = '/api/pushes';

/** Plays the push service's library in pages. */
export const PUSH_LIBRARY = `${SITE}/library.js`;

/** Old ones make room: every match that ends is pushed. */
const MOST_KEPT = 500;

/** A browser that lets pushes through, by its token. A phone keeps its topics at the push service. */
interface Device {
  /**
   * Null while no player is assigned; such a device can still get results and marketing.
   */
  player: Player | null;
  /**
   * The flags say what is switched off, so false lets a push through.
   */
  settings: Required<NotificationSettings>;
  topics: Set<string>;
}

/** What the push service was given. */
export interface Push {
  /** A topic, or "everybody". */
  to: string;
  /** The tokens of the browsers that get it. */
  tokens: string[];
  /**
   * The visible text stands here, apart from the data that tells the client what the push is
   * about.
   */
  notification: { title: string; body: string };
  data: PushNotification;
}

/**
 * Devices share this object as their default. Settings must be replaced as a whole, as assign
 * does, since changing a flag in place would reach all of them.
 */
const WANTED = { bettingDisabled: false, depositsDisabled: false, resultsDisabled: false };

/** What the platform tells those who don't have the client open. */
export class Pushes {
  readonly sent: Push[] = [];
  private readonly devices = new Map<string, Device>();

  settingsOf(token: string): Required<NotificationSettings> | null {
    // Null means an unknown token, which differs from a known device with nothing switched off.
    return this.devices.get(token)?.settings ?? null;
  }

  /** From now on, this player's bets and payouts go there; null ends it. */
  assign(token: string, player: Player | null, settings = this.settingsOf(token) ?? WANTED): void {
    // The spread keeps the topics, so another player on the same browser doesn't lose its
    // subscriptions. Without settings from the caller, the earlier ones stay.
    this.devices.set(token, { ...this.deviceOf(token), player, settings });
  }

  subscribe(token: string, topics: string[]): void {
    // The set is the device's own, not a copy, so adding to it is enough.
    const { topics: held } = this.deviceOf(token);
    for (const topic of topics) held.add(topic);
  }

  unsubscribe(token: string, topics: string[]): void {
    const { topics: held } = this.deviceOf(token);
    for (const topic of topics) held.delete(topic);
  }

  /** A match has ended. */
  result({ matchCode, round, sport, home, away }: Fixture, score: string): void {
    const notification = { title: `${home.name} – ${away.name}`, body: score };
    const data: PushNotification = { notificationType: 'MATCH_RESULTS', matchCode: String(matchCode) };
    // Round 12 and code 345 give "1_12_345", so the topic is "result_1_12_345"; for sport S a
    // second push goes to "result_sc_1_12_345_FT".
    const match = `1_${String(round)}_${String(matchCode)}`;
    for (const to of [`result_${match}`, ...(sport === 'S' ? [`result_sc_${match}_FT`] : [])])
      this.send({ to, notification, data }, ({ topics }) => topics.has(to));
  }

  /** News of a player's own ticket. */
  ticket(
    player: Player,
    notificationType: 'BET' | 'PAYOUT',
    ticketUuid: string,
    notification: Push['notification'],
  ): void {
    const { uuid: userUuid } = player.info;
    // Payouts follow the switch for deposits, as there is none of their own.
    const kind = notificationType === 'BET' ? 'bettingDisabled' : 'depositsDisabled';
    this.send(
      { to: `user_${userUuid}`, notification, data: { notificationType, ticketUuid, userUuid } },
      (device) => device.player === player && !device.settings[kind],
    );
  }

  marketing({ title = 'Vexlor', body = '', ...details }: PushNotification): void {
    // The details come last, so a type given by the caller replaces MARKETING. Title and body were
    // taken out before and go into the notification.
    const data: PushNotification = { notificationType: 'MARKETING', ...details };
    this.send({ to: 'everybody', notification: { title, body }, data }, () => true);
  }

  private send(push: Omit<Push, 'tokens'>, isFor: (device: Device) => boolean): void {
    // Recipients are fixed at the moment of sending; a device that subscribes later isn't added.
    const tokens = [...this.devices].filter(([, device]) => isFor(device)).map(([token]) => token);
    // Recorded even if nobody gets it, then with an empty list of tokens.
    this.sent.push({ ...push, tokens });
    // One push comes in per call, so dropping one is enough to stay at 500.
    if (this.sent.length > MOST_KEPT) this.sent.shift();
  }

  private deviceOf(token: string): Device {
    // Even a mere lookup stores a new device, so that what callers then add to its topics is kept.
    const device = this.devices.get(token) ?? { player: null, settings: WANTED, topics: new Set() };
    this.devices.set(token, device);
    return device;
  }
}

export const commands = {
  /** Pushes what the operator wants to sell. */
  pushMarketing: command(
    { title: true, body: true, link: true, view: true },
    ({ pushes }, details: Pick<PushNotification, 'title' | 'body' | 'link' | 'view'>) => {
      pushes.marketing(details);
    },
  ),
};

export const byHand = (_world: World, origin: string): string =>
  `${origin}${SITE} lists what was pushed to phones and browsers.`;

/** A device keeps its token. */
const library = `(() => {
  const key = 'token-of-the-played-push-service';
  const token = localStorage.getItem(key) ?? crypto.randomUUID();
  localStorage.setItem(key, token);
  const apps = [];
  window.firebase = {
    apps,
    initializeApp: (project) => apps.push(project),
    messaging: () => ({ getToken: () => Promise.resolve(token) }),
  };
})();`;

/**
 * A body that isn't a list counts as no topics, and the call then changes none.
 */
const topicsIn = (body: unknown): string[] => (Array.isArray(body) ? body.map(String) : []);

export const routes: Routes = {
  [`POST ${PLATFORM}/updateNotificationSettings.html`]: ({ world, player, body }) => {
    const { token = '', ...settings } = body as Record<string, string>;
    // Values are compared as text: only "true" switches something off, and a missing field leaves
    // it on.
    world.pushes.assign(token, player, {
      bettingDisabled: settings.bettingDisabled === 'true',
      depositsDisabled: settings.depositsDisabled === 'true',
      resultsDisabled: settings.resultsDisabled === 'true',
    });
  },

  [`POST ${PLATFORM}/getNotificationSettings.html`]: ({ world, body }) =>
    world.pushes.settingsOf((body as Record<string, string>).token ?? ''),

  [`POST ${PLATFORM}/fcm/subscribe.json`]: ({ world, query, body }) => {
    world.pushes.subscribe(query.regToken ?? '', topicsIn(body));
  },

  [`POST ${PLATFORM}/fcm/unsubscribe.json`]: ({ world, query, body }) => {
    world.pushes.unsubscribe(query.regToken ?? '', topicsIn(body));
  },

  [`GET ${PUSH_LIBRARY}`]: () => new Document('text/javascript; charset=utf-8', library),

  // Copied first, because reverse works in place and would turn round the record, from whose front
  // send drops the oldest.
  [`GET ${SITE}`]: ({ world }) => [...world.pushes.sent].reverse(),
};
