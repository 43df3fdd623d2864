import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/app';
import { appConfig } from './app/app.config';
import { Environment } from './app/core/device/environment';

// Warnings and errors still reach the console.
if (Environment.production) console.log = () => undefined;

bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => {
  console.error(error);
});

// Most visits begin there, so it comes while the platform is asked for the configuration.
import('./app/_pages/offer/home/home.page').catch(() => undefined); // The router tells when it is missing.
