/*
 * The order in which the client starts its services, and what it loads again later, is laid down
 * here as data. Short functions at the top deliver service classes, either bundled from the start
 * or imported on demand; `step` and `stepWhenIdle` pair them with the work to do. The exported
 * table sorts these steps into what runs at the start, what belongs to a reload, and what answers
 * a command from the socket. Signals from the login, the live store and the socket lead back to
 * `InitializerService`, which does the reloading. Steps needed in several lists are constants of
 * their own.
 */
import { Injector } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { first } from 'rxjs';
import { BetPickService } from './offer/catalogue/bet-pick.service';
import { FavoriteService } from './offer/favorites/favorite.service';
import { ImageService } from './core/images/image.service';
import { LoginService } from './account/login.service';
import { ProviderService } from './core/config/provider.service';
import { PhoneShellService } from './core/device/phone-shell.service';
import { AppConfig } from './core/config/app-config';
import { ParametersService } from './core/config/parameters.service';
import { UtilsService } from './core/device/utils.service';
import { InitializerService } from './core/initializer.service';
import { VisitStart } from './frame/promotion/visit-start';
import { AuthStateService } from './core/session/auth-state.service';
import { UserService } from './core/session/user.service';
import { runInOrder, StartUp, Step, step, stepWhenIdle } from './core/start-up-steps';
import { TranslationsService } from './core/texts/translations.service';
import { readAddressSlip } from './ticket/from-address/address-slip';
import { SlipSummary } from './ticket/slip-summary';

// There from the start: a file of their own would only cost time.
const initializer = () => Promise.resolve(InitializerService);
/**
 * Wrapped in a promise, a bundled class has the same shape as an imported one, so the steps
 * needn't tell them apart.
 */
const parameters = () => Promise.resolve(ParametersService);
const slipSummary = () => Promise.resolve(SlipSummary);
const visitStart = () => Promise.resolve(VisitStart);
const translations = () => Promise.resolve(TranslationsService);
const phoneShell = () => Promise.resolve(PhoneShellService);
const providers = () => Promise.resolve(ProviderService);
const login = () => Promise.resolve(LoginService);
const users = () => Promise.resolve(UserService);
const images = () => Promise.resolve(ImageService);
const favorites = () => Promise.resolve(FavoriteService);
const betPicks = () => Promise.resolve(BetPickService);

/**
 * The second callback of `then` handles a failed import alone. It throws again, so the step still
 * fails, but with an error of its own that keeps the first one as its cause.
 */
const analytics = () =>
  import('./analytics/google-analytics.service').then(
    (m) => m.GoogleAnalyticsService,
    (cause: unknown) => {
      // Content blockers refuse this file. No user misses it, so they needn't read that a part of the page is missing.
      throw new Error('Nothing is measured', { cause });
    },
  );
/**
 * The import stands inside a function, so the file is fetched when a step calls it and not when
 * this table is read.
 */
const chat = () => import('./core/outside/sprinklr-chat.service').then((m) => m.SprinklrChatService);
const gifts = () => import('./profile/gifts/gift.service').then((m) => m.GiftService);
const giftPromos = () => import('./profile/gifts/gift-promos.service').then((m) => m.GiftPromos);
const kero = () => import('./offer/extra-events/kero.service').then((m) => m.KeroService);
const lobbies = () => import('./casino/lobby/lobby.service').then((m) => m.LobbyService);
const lobbyHelper = () => import('./casino/lobby/lobby-helper.service').then((m) => m.LobbyHelperService);
const liveChat = () => import('./core/outside/live-chat.service').then((m) => m.LiveChatService);
const liveStore = () =>
  import('./live/store/live-message-processor.service').then((m) => m.LiveMessageProcessorService);
const notifications = () => import('./notifications/notification.service').then((m) => m.NotificationService);
const pushes = () => import('./notifications/fcm.service').then((m) => m.FcmService);
const resultPushes = () =>
  import('./notifications/push/results-notification.service').then((m) => m.ResultsNotificationService);
const odFeeds = () => import('./live/odds/od-feed.service').then((m) => m.OdFeedService);
/**
 * Several steps use this function. A module that has been imported is kept by the browser, so the
 * later calls get the same class without another download.
 */
const scripts = () => import('./analytics/tags/script-loader.service').then((m) => m.ScriptLoaderService);
const snapOdds = () => import('./live/camera-odds/snap-odds.service').then((m) => m.SnapOddsService);
const trackers = () => import('./live/bet-radar-lmt.service').then((m) => m.BetRadarLmtService);
const playedTickets = () =>
  import('./played-tickets/user-played-tickets.service').then((m) => m.UserPlayedTicketsService);
const promotion = () =>
  import('./frame/promotion/landing-promo-handler.service').then((m) => m.LandingPromoHandlerService);
const socket = () => import('./core/socket/websocket.service').then((m) => m.WebsocketService);
const tickets = () => import('./ticket/ticket.service').then((m) => m.TicketService);
const ticketUtils = () =>
  import('./ticket/from-address/ticket-utils.service').then((m) => m.TicketUtilsService);
const toolbar = () => import('./frame/toolbar/toolbar.service').then((m) => m.ToolbarService);
const virtualGames = () =>
  import('./casino/virtual/virtual-games.service').then((m) => m.VirtualGamesService);
const vibration = () => import('./core/device/vibration.service').then((m) => m.VibrationService);

/**
 * Stands in both the start and the reload, so the unread count is also worked out afresh when the
 * data are loaded again.
 */
const countNotifications = stepWhenIdle(notifications, (service) => service.recalculateUnreadNotification());
/**
 * The language is read when the step runs, so a reload after a change of language asks for the
 * feeds of the new one. The empty string stands in while no language is set.
 */
const reloadOdFeeds = stepWhenIdle(odFeeds, (service, injector) => {
  service.reload(injector.get(TranslateService).getCurrentLang() ?? '');
});
/**
 * Shared by the reload and the command `RELOAD_PROVIDERS`, so both do the same work.
 */
const pollProviders = step(providers, (service) => {
  service.pollEnabledProviders();
});
/**
 * The device type is looked up at each run, and the command `RELOAD_IMAGES` uses this very step.
 */
const pollImages = step(images, (service, injector) => {
  service.pollAllImages(injector.get(UtilsService).getDeviceType(), true);
});

/** Few addresses bring a slip, so what fills it is loaded with the first that does. */
const fillSlipFromAddress: Step = {
  // Written by hand instead of with `step`, as there is no service to load yet. The step is done
  // as soon as it listens, so the steps after it don't wait for a slip.
  load: () =>
    Promise.resolve((injector: Injector) => {
      // The root's parameters give the current value at once and then those of later navigations,
      // so a slip counts whether it comes with the first address or during the visit.
      const addresses = injector.get(Router).routerState.root.queryParamMap;
      // `first` skips addresses without a slip and ends the subscription at the first one with
      // picks in it. The filling is thus set off once per start.
      addresses.pipe(first((params) => readAddressSlip(params).size > 0)).subscribe(() => {
        // Built in here, so that the import of the ticket helper begins only after a slip has been
        // found.
        const fill = step(ticketUtils, (service) => {
          service.init();
        });
        // Runs apart from the start's own order, which may be long over by then.
        void runInOrder([fill], injector);
      });
    }),
};

/** What the client starts and reloads, in order. The language is set before any of it. */
export const startUp: StartUp = {
  start: [
    // Reads the stored slip, so that its odds are marked from the moment they appear.
    step(slipSummary, () => undefined),
    step(visitStart, () => undefined),
    stepWhenIdle(liveStore, (store, injector) => {
      // The initializer is fetched when the signal comes, not when the subscription is made.
      store.getReloadSubject().subscribe(() => void injector.get(InitializerService).reloadApp());
    }),
    stepWhenIdle(socket, (service, injector) => {
      // Subscribed in the start and not in the reload, which opens the connection: a subscription
      // there would be added with every reload, and one command would then run several times.
      service
        .getReloadSubject()
        .subscribe((command) => void injector.get(InitializerService).reloadSingle(command));
    }),
    stepWhenIdle(odFeeds, (service) => service.init()),
    stepWhenIdle(translations, (service) => service.initializeSeoTags()),
    stepWhenIdle(translations, (service) => {
      service.initDisclaimerTranslations();
    }),
    stepWhenIdle(trackers, (service) => {
      // The operator's parameters are strings, so the comparison is with `'true'`. The two
      // switches are independent: both trackers start if both are set.
      if (AppConfig.icParams.enable_lmt === 'true') service.initLmt();
      if (AppConfig.icParams.enable_lmt3 === 'true') service.initLmt3();
    }),
    step(initializer, (service) => service.reloadApp()),
    step(login, (service, injector) => {
      // Subscribed once here, so that the login can ask for a full reload without knowing the
      // initializer.
      service.getReloadSubjectAsObs().subscribe(() => void injector.get(InitializerService).reloadApp());
    }),
    step(images, (service) => {
      service.setLogo();
    }),
    step(favorites, (service) => service.initFavorites()),
    stepWhenIdle(notifications, (service) => {
      service.initNotifications();
    }),
    countNotifications,
    // Bars show what a stored slip holds, and a pay-in without a reply is looked up.
    stepWhenIdle(tickets, () => undefined),
    fillSlipFromAddress,
    step(parameters, (service) => {
      // Listening for parameter updates belongs to the start, while the fetching itself is found
      // among the commands.
      service.initParametersUpdate();
    }),
    step(phoneShell, (service) => service.start()),
    stepWhenIdle(pushes, (service) => service.onNotificationsInit()),
    stepWhenIdle(promotion, (service) => service.init()),
    stepWhenIdle(chat, (service) => service.init()),
    stepWhenIdle(liveChat, (service) => {
      service.initLiveChat();
    }),
    stepWhenIdle(resultPushes, (service) => service.initMatchMap()),
    stepWhenIdle(kero, (service) => {
      service.initialize();
    }),
    // Nobody waits for what is measured, nor for the camera: it opens on a page of its own.
    stepWhenIdle(scripts, (service) => service.initScripts()),
    stepWhenIdle(analytics, (service) => {
      service.initialize();
    }),
    stepWhenIdle(snapOdds, (service) => {
      service.initialize();
    }),
  ],

  reloadFirst: [
    step(betPicks, (service) => service.initializeBetPick()),
    step(betPicks, (service) => service.initializeBetPages()),
    step(translations, (service) => service.initializeSports()),
  ],

  reload: [
    reloadOdFeeds,
    stepWhenIdle(socket, (service) => {
      // Part of the reload, so the connection is set up again together with the data. The listener
      // for its commands is already placed by the start.
      service.initializeWebSocketConnection(true);
    }),
    pollProviders,
    stepWhenIdle(virtualGames, (service) => {
      service.getVirtualGamesFromServer();
      service.getVirtualMenuWithResourceId();
    }),
    stepWhenIdle(vibration, (service) => service.initVibrationSettings()),
    pollImages,
    stepWhenIdle(scripts, (service) => service.loadInstanaScript()),
    stepWhenIdle(giftPromos, (service) => service.initGifts()),
    stepWhenIdle(scripts, (service) => {
      service.loadFastTrackAuthScript();
    }),
    countNotifications,
    stepWhenIdle(lobbies, (service) => {
      // Both calls share one step, so the lobby file is loaded once and neither waits for the
      // other.
      service.pollILobbiesInfo();
      service.pollCasinoHomeRoomsConfiguration();
    }),
    stepWhenIdle(lobbyHelper, (service) => {
      service.populateUserFavoriteCasinoGames();
    }),
    step(translations, (service) => {
      service.initializePromoTags();
    }),
    stepWhenIdle(chat, (service) => service.updateUser()),
    step(translations, (service) => {
      service.initializePrizeGame();
    }),
    stepWhenIdle(toolbar, (service, injector) => {
      // Read at the time of the run, as with the odds feeds, because the toolbar's configuration
      // depends on the language.
      const language = injector.get(TranslateService).getCurrentLang() ?? '';
      service.pollToolbarConfigForDesktopWithResourceId(language);
    }),
  ],

  commands: [
    {
      command: null,
      ...step(parameters, (service) => {
        // The entry spreads the step and adds the command beside it, so the same step can serve
        // here and in another list. Entries with `null` answer to no named command.
        service.updateCoParameters();
      }),
    },
    {
      command: 'RELOAD_IPARAMS',
      ...step(parameters, (service) => {
        // The same command may stand in several entries, as `RELOAD_BET_DATA` does below with its
        // two steps, so whoever looks one up has to take all that match.
        service.updateIcParams();
      }),
    },
    { command: null, ...reloadOdFeeds },
    // It says whether the player's identity is proved, which nobody could tell during a break of the line.
    {
      command: null,
      ...step(users, (service, injector) => {
        // The sign-in is checked when the step runs, so a visitor without a session causes no
        // request for user data.
        if (injector.get(AuthStateService).isAuthenticated()) service.pollAndSaveIUserInfo(false);
      }),
    },
    // What was decided meanwhile, nobody has told who looks at it.
    {
      command: null,
      ...step(playedTickets, (service) => {
        service.reloadPlayedTickets();
      }),
    },
    {
      command: null,
      ...step(gifts, (service) => {
        service.loadUserGifts();
      }),
    },
    { command: 'RELOAD_BET_DATA', ...step(betPicks, (service) => service.initializeBetPick()) },
    { command: 'RELOAD_BET_DATA', ...step(betPicks, (service) => service.initializeBetPages()) },
    { command: 'RELOAD_IMAGES', ...pollImages },
    { command: 'RELOAD_PROVIDERS', ...pollProviders },
  ],
};
