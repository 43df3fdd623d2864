/*
 * Gathers what the whole application gets from its root injector: error handling, HTTP, the start,
 * texts, Ionic and the router. initializeApp runs as an app initializer, so Angular holds back the
 * root component until a promise or observable that it returns has completed. Some features are
 * handed over as functions that import them, which keeps the core from importing their code
 * itself.
 */
import { LocationStrategy } from '@angular/common';
import {
  HTTP_INTERCEPTORS,
  provideHttpClient,
  withInterceptors,
  withInterceptorsFromDi,
  withXsrfConfiguration,
} from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withPreloading,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { routes } from './app.routes';
import { AppLoadService } from './core/config/app-load.service';
import { AuthInterceptor } from './core/http/auth.interceptor';
import { cachedReplyInterceptor } from './core/http/cache-registration.service';
import { earlyReplyInterceptor } from './core/http/early-reply.interceptor';
import { freshReplyInterceptor } from './core/http/fresh-reply.interceptor';
import { LayerHistory } from './core/overlays/layer-history';
import { SOCKET_TABLE } from './core/socket/socket-table';
import { TextLoader } from './core/texts/text-loader';
import { MissingPartHandler } from './core/view/missing-part-handler';
import { provideIonic } from './core/view/provide-ionic';
import { DelayedPreloadingStrategy } from './routing/delayed-preloading-strategy';
import { START_UP } from './core/start-up-steps';
import { startUp } from './start-up';
import { TICKET_GIFTS } from './ticket/ticket-gift';

/**
 * Provided with useValue, so whoever injects the token gets this function and not the service. A
 * call gives a promise of the class, of which an injector still has to supply the instance. The
 * module is fetched on the first call and reused afterwards.
 */
const ticketGifts = () => import('./profile/gifts/gift.service').then((m) => m.GiftService);
const socketTable = () => import('./socket-table').then((m) => m.FeaturesOnSocket);

/**
 * Order counts among the HTTP features: withInterceptorsFromDi stands first, so AuthInterceptor
 * gets a request before the three functions, which follow from left to right, and replies pass
 * them in reverse. The error handler uses useExisting so that errors reach the same
 * MissingPartHandler instance that others inject; useClass would create a second one.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: MissingPartHandler },
    provideHttpClient(
      withXsrfConfiguration({ cookieName: 'XSRF-TOKEN', headerName: 'X-XSRF-TOKEN' }),
      withInterceptorsFromDi(),
      withInterceptors([cachedReplyInterceptor, earlyReplyInterceptor, freshReplyInterceptor]),
    ),
    { provide: HTTP_INTERCEPTORS, useClass: AuthInterceptor, multi: true },
    { provide: TICKET_GIFTS, useValue: ticketGifts },
    { provide: START_UP, useValue: startUp },
    { provide: SOCKET_TABLE, useValue: socketTable },
    provideAppInitializer(() => inject(AppLoadService).initializeApp()),
    // A style sheet that goes makes the browser look through the whole page, long lists included.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    provideIonic({ mode: 'ios', animated: false, useSetInputAPI: true }),
    provideTranslateService({ loader: provideTranslateLoader(TextLoader) }),
    provideRouter(routes, withPreloading(DelayedPreloadingStrategy), withComponentInputBinding()),
    { provide: LocationStrategy, useClass: LayerHistory },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  ],
};
