import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { pageStore } from '../../core/device/page-store';
import { PageKey } from '../../core/device/stored-keys';
import { PushDevice, PushNotification } from './push-device';
import { PushedNews } from './pushed-news.service';

interface NotificationEvent {
  notification: { title?: string; body?: string; data?: PushNotification };
}

interface Events {
  tokenReceived: { token: string };
  /** The app is open. */
  notificationReceived: NotificationEvent;
  /** The player has tapped it. */
  notificationActionPerformed: NotificationEvent;
}

/** The part of `@capacitor-firebase/messaging` in the phone's shell, as far as it is used. */
interface Messaging {
  checkPermissions(): Promise<{ receive: string }>;
  requestPermissions(): Promise<unknown>;
  getToken(): Promise<{ token: string }>;
  subscribeToTopic(options: { topic: string }): Promise<void>;
  unsubscribeFromTopic(options: { topic: string }): Promise<void>;
  addListener<Name extends keyof Events>(name: Name, take: (event: Events[Name]) => void): Promise<unknown>;
}

// The plugin's own script brings the push service's library for browsers along.
const messaging = registerPlugin<Messaging>('FirebaseMessaging');

/** Pushes to the phone app. The push service keeps the topics of a phone, and the platform doesn't know them. */
@Injectable({ providedIn: 'root' })
export class PhonePush implements PushDevice {
  private readonly news = inject(PushedNews);
  private player: string | null = null;

  async start(tokenRenewed: () => unknown): Promise<void> {
    const listening = Promise.all([
      messaging.addListener('tokenReceived', ({ token }) => {
        if (token !== pageStore.get(PageKey.pushToken)) tokenRenewed();
      }),
      messaging.addListener('notificationReceived', (event) => void this.news.arrived(contentOf(event))),
      messaging.addListener('notificationActionPerformed', (event) => void this.news.open(contentOf(event))),
    ]);
    await listening.catch((error: unknown) => {
      console.warn('This shell takes no pushes', error);
    });
  }

  async requestToken(): Promise<string> {
    return (await messaging.getToken()).token;
  }

  subscribe(topics: readonly string[]): Promise<string[]> {
    return confirmed(topics, (topic) => messaging.subscribeToTopic({ topic }));
  }

  unsubscribe(topics: readonly string[]): Promise<string[]> {
    return confirmed(topics, (topic) => messaging.unsubscribeFromTopic({ topic }));
  }

  /** The device keeps for whom it has subscribed: a session may end in another run of the app. */
  follow(player: string | null): void {
    this.player = player;
    const before = heldPlayers().filter((held) => held !== player);
    if (player !== null) {
      hold([...before, player]);
      void this.subscribe([topicOf(player)]);
      void askPermission();
    }
    for (const left of before) {
      void this.unsubscribe([topicOf(left)]).then((done) => {
        // Who is back by then has been subscribed anew.
        if (done.length > 0 && left !== this.player) hold(heldPlayers().filter((held) => held !== left));
      });
    }
  }
}

const topicOf = (player: string): string => `user_${player}`;

const heldPlayers = (): string[] => (pageStore.get(PageKey.pushedPlayers) ?? '').split(',').filter(Boolean);

const hold = (players: string[]): void => {
  pageStore.set(PageKey.pushedPlayers, players.join());
};

/** The plugin takes one topic at a time. */
async function confirmed(
  topics: readonly string[],
  ask: (topic: string) => Promise<unknown>,
): Promise<string[]> {
  const done = await Promise.all(
    topics.map((topic) =>
      ask(topic).then(
        () => [topic],
        (error: unknown) => {
          console.warn('The push service did not take a topic', error);
          return [];
        },
      ),
    ),
  );
  return done.flat();
}

/** The plugin never asks by itself, and a phone that isn't asked shows nothing. */
async function askPermission(): Promise<void> {
  try {
    const { receive } = await messaging.checkPermissions();
    if (receive.startsWith('prompt')) await messaging.requestPermissions();
  } catch (error) {
    console.warn('The phone did not ask for pushes', error);
  }
}

const contentOf = ({ notification }: NotificationEvent): PushNotification => ({
  ...notification.data,
  title: notification.title ?? notification.data?.title,
  body: notification.body ?? notification.data?.body,
});
