import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { pageStore } from '../../core/device/page-store';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey, PageKey } from '../../core/device/stored-keys';
import { orNull, PlatformApi } from '../../core/http/platform-api';
import { loadScript } from '../../core/outside/load-script';
import { convertTokenToMap, createTopicName } from './result-topics';
import { PushDevice } from './push-device';

/** The part of the push service's library that is used. */
interface Library {
  apps: unknown[];
  initializeApp(project: unknown): void;
  messaging(): {
    getToken(options: { serviceWorkerRegistration: ServiceWorkerRegistration }): Promise<string>;
  };
}

type Page = typeof globalThis & { firebase?: Library; pushProject?: unknown };

const WORKER = 'firebase-messaging-sw.js';
/** No page lies there: the pages belong to the worker that keeps the client's files. */
const SCOPE = 'pushes/';
/** Beside the worker, which can only read it from a file. */
const PROJECT = 'push-project.js';
const LIBRARY = ['firebase-app-compat.js', 'firebase-messaging-compat.js'];

/** Pushes to a browser. The platform subscribes its topics, and learns with the login whose browser it is. */
@Injectable({ providedIn: 'root' })
export class BrowserPush implements PushDevice {
  private readonly api = inject(PlatformApi);
  private readonly store = inject(DeviceStore);

  /** Pushes come to the worker, which shows them. */
  start(): void {
    // Nothing else is needed.
  }

  async requestToken(): Promise<string> {
    const [library, serviceWorkerRegistration] = await Promise.all([loadLibrary(), activeWorker()]);
    const token = await library.messaging().getToken({ serviceWorkerRegistration });
    const before = pageStore.get(PageKey.pushToken);
    if (before !== null && before !== token) await this.bringTopics(token);
    return token;
  }

  subscribe(topics: readonly string[]): Promise<readonly string[]> {
    return this.send('/fcm/subscribe.json', topics);
  }

  unsubscribe(topics: readonly string[]): Promise<readonly string[]> {
    return this.send('/fcm/unsubscribe.json', topics);
  }

  /** A sign-out has told the platform already. What ended otherwise, or without an answer, is told here. */
  follow(player: string | null): void {
    if (player !== null) {
      pageStore.remove(PageKey.freedPushToken);
      return;
    }
    const token = pageStore.get(PageKey.pushToken);
    if (token === null || token === pageStore.get(PageKey.freedPushToken)) return;
    this.api.find('/logout.html', { fcm_token: token }).subscribe({
      next: () => {
        pageStore.set(PageKey.freedPushToken, token);
      },
      error: () => undefined, // The next start tells it again.
    });
  }

  /** The platform has subscribed them for the token before. */
  private async bringTopics(token: string): Promise<void> {
    const matches = convertTokenToMap(await this.store.get(DeviceKey.resultMatches));
    const topics = [...matches.values()].flatMap((tokens) => [...tokens].map(createTopicName));
    if (topics.length > 0) await this.send('/fcm/subscribe.json', topics, token);
  }

  private async send(
    path: string,
    topics: readonly string[],
    regToken = pageStore.get(PageKey.pushToken),
  ): Promise<readonly string[]> {
    await firstValueFrom(this.api.post(path, topics, { regToken }).pipe(orNull()));
    return topics;
  }
}

async function loadLibrary(): Promise<Library> {
  const { pushLibrary } = AppConfig.properties;
  // The second needs the first.
  for (const script of [PROJECT, ...(typeof pushLibrary === 'string' ? [pushLibrary] : LIBRARY)]) {
    if (!(await loadScript(script))) throw new Error(`${script} did not load`);
  }
  const { firebase, pushProject } = globalThis as Page;
  if (!firebase) throw new Error('The library of the push service is missing');
  if (firebase.apps.length === 0) firebase.initializeApp(pushProject);
  return firebase;
}

/** Until then, a browser refuses to give a token. */
async function activeWorker(): Promise<ServiceWorkerRegistration> {
  const registration = await navigator.serviceWorker.register(WORKER, { scope: SCOPE });
  const worker = registration.active ?? registration.waiting ?? registration.installing;
  await new Promise<void>((resolve) => {
    const look = (): void => {
      if (worker?.state === 'activated') resolve();
    };
    worker?.addEventListener('statechange', look);
    look();
  });
  return registration;
}
