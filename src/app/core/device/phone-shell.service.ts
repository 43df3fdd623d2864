import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { UtilsService } from './utils.service';

/** Before the UI kit's own, which would go back a page and end there. */
const BACK_BUTTON_PRIORITY = 1;

/** The status bar, the splash screen and the back button of the phone app. */
@Injectable({ providedIn: 'root' })
export class PhoneShellService {
  private readonly nav = inject(NavController);
  private readonly platform = inject(Platform);
  private readonly utils = inject(UtilsService);

  /** The first page is there: the shell may show it. */
  async start(): Promise<void> {
    if (!this.utils.isApplication()) return;
    await this.platform.ready();
    const [{ App }, { StatusBar, Style }, { SplashScreen }] = await Promise.all([
      import('@capacitor/app'),
      import('@capacitor/status-bar'),
      import('@capacitor/splash-screen'),
    ]);
    this.platform.backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, async () => {
      // The first page has none before it: there the button leaves the app, as in any other.
      if (!(await this.nav.pop())) await App.minimizeApp();
    });
    await StatusBar.setStyle({ style: Style.Default });
    await SplashScreen.hide();
  }
}
