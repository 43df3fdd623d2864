/*
 * Starts the client's services as an Angular application that renders nothing, and puts an object
 * on globalThis through which a test can read and steer them. The compiler is imported first
 * because the decorated classes need it when they are not compiled ahead. createApplication
 * resolves after the app initializers have finished, so the configuration step is over before a
 * service is fetched from the injector. InitializerService is started last, once the list of
 * arrived notifications is listening.
 */
import '@angular/compiler';
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { inject, provideAppInitializer, provideZonelessChangeDetection } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { BalanceService } from '../src/app/account/balance.service';
import { AppLoadService } from '../src/app/core/config/app-load.service';
import { ParameterHelper } from '../src/app/core/config/parameter-helper';
import { AuthInterceptor } from '../src/app/core/http/auth.interceptor';
import { InitializerService } from '../src/app/core/initializer.service';
import { AuthStateService } from '../src/app/core/session/auth-state.service';
import { UserService } from '../src/app/core/session/user.service';
import { SOCKET_TABLE } from '../src/app/core/socket/socket-table';
import { WebsocketService } from '../src/app/core/socket/websocket.service';
import { START_UP } from '../src/app/core/start-up-steps';
import { TextLoader } from '../src/app/core/texts/text-loader';
import { hasEnded } from '../src/app/live/store/live-odds';
import { LiveMessageProcessorService } from '../src/app/live/store/live-message-processor.service';
import { OdFeedService } from '../src/app/live/odds/od-feed.service';
import { NotificationService } from '../src/app/notifications/notification.service';
import { FeaturesOnSocket } from '../src/app/socket-table';
import { startUp } from '../src/app/start-up';

/** The client's own services, without its screens, so that a test can ask them what they hold. */
const { injector } = await createApplication({
  providers: [
    provideZonelessChangeDetection(),
    provideHttpClient(withInterceptorsFromDi()),
    { provide: HTTP_INTERCEPTORS, useClass: AuthInterceptor, multi: true },
    { provide: START_UP, useValue: startUp },
    { provide: SOCKET_TABLE, useValue: () => Promise.resolve(FeaturesOnSocket) },
    provideAppInitializer(() => inject(AppLoadService).initializeApp()),
    provideTranslateService({ loader: provideTranslateLoader(TextLoader) }),
    provideRouter([{ path: '**', children: [] }]),
  ],
});
const store = injector.get(LiveMessageProcessorService);
const notifications = injector.get(NotificationService);
const arrived: string[] = [];
// Subscribed before initialize, so the first notification handled is recorded too.
notifications.getProcessedNotificationSubject().subscribe(({ uuid }) => arrived.push(uuid));
injector.get(InitializerService).initialize();

/**
 * The members are functions, so each call sees the present state. What they return is plain data,
 * because it has to be serialised to leave the page.
 */
export const client = {
  balance: () => injector.get(BalanceService).account()?.balance ?? null,

  /** Every odd that the running matches still offer, as "match/tip type/special value: odd", and when each score changed. */
  live: () =>
    store
      .getLiveHeadersRunning()
      .flatMap(({ matchCode }) => [
        `${matchCode}: ${store.getLiveResults(matchCode)?.lastChangeTime ?? ''}`,
        ...[...(store.getLiveBetMap(matchCode) ?? [])].flatMap(([tipType, odds]) =>
          [...odds]
            .filter(([, { liveBetStatus }]) => !hasEnded(liveBetStatus))
            .map(([special, { value }]) => `${matchCode}/${tipType}/${special}: ${value}`),
        ),
      ]),

  /** The notifications in the order in which they were handled. */
  arrived: () => arrived,
  // Asks the service for its list instead of using what arrived. Null stays null, so a list that
  // did not come differs from an empty one.
  history: async () => (await notifications.getAllNotifications())?.map(({ uuid }) => uuid) ?? null,
  // The subscription is meant to outlive a reconnect and lasts until leaveResults is called.
  openResults: () => {
    injector.get(WebsocketService).subscribeOnRMQResultsTopics();
  },
  leaveResults: () => {
    injector.get(WebsocketService).unsubscribeOnRMQResultsTopics();
  },

  parameter: (name: string) => ParameterHelper.getParameterValue(name),
  isFeedDisabled: () => injector.get(OdFeedService).odFeedDisabledForCode('VX'),

  // The sign-in state and the stored record come from two services. Returning both lets a test see
  // that they are cleared together.
  user: async () => ({
    isSignedIn: injector.get(AuthStateService).isAuthenticated(),
    stored: await injector.get(UserService).getIUserInfo(),
  }),
};

// page.evaluate can't reach a module's exports, only globals. Because of the await above, the
// object appears only after the services have started.
Object.assign(globalThis, { client });
