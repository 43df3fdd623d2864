import {
  HTTP_INTERCEPTORS,
  provideHttpClient,
  withInterceptors,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ElementRef, EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { AppConfig, Configuration, emptyConfiguration } from '../app/core/config/app-config';
import { AuthInterceptor } from '../app/core/http/auth.interceptor';
import { cachedReplyInterceptor } from '../app/core/http/cache-registration.service';
import { earlyReplyInterceptor } from '../app/core/http/early-reply.interceptor';
import { PlatformTime } from '../app/core/platform-time';

/** Sets up a test as the client starts: its own HTTP chain, an empty device, the given configuration. */
export function startClient(
  configuration: Partial<Configuration> = {},
  providers: (Provider | EnvironmentProviders)[] = [],
): HttpTestingController {
  // A test that failed while it ended has left its client behind.
  TestBed.resetTestingModule();
  localStorage.clear();
  Object.assign(AppConfig, emptyConfiguration(), configuration);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(
        withInterceptorsFromDi(),
        withInterceptors([cachedReplyInterceptor, earlyReplyInterceptor]),
      ),
      provideHttpClientTesting(),
      { provide: HTTP_INTERCEPTORS, useClass: AuthInterceptor, multi: true },
      provideRouter([]),
      provideTranslateService(),
      // For what is made in the field of a page.
      { provide: ElementRef, useFactory: () => new ElementRef(document.createElement('div')) },
      ...providers,
    ],
  });
  // As on most devices, the clock is right.
  TestBed.inject(PlatformTime).learn(Date.now());
  return TestBed.inject(HttpTestingController);
}

/** Lets everything that waits for promises only have its turn. */
export const settled = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));
