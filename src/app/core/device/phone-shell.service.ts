import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { UtilsService } from './utils.service';

/** The status bar and the splash screen of the phone app. */
@Injectable({ providedIn: 'root' })
export class PhoneShellService {
  private readonly platform = inject(Platform);
  private readonly utils = inject(UtilsService);

  /** The first page is there: the shell may show it. */
  async start(): Promise<void> {
    if (!this.utils.isApplication()) return;
    await this.platform.ready();
    const [{ StatusBar, Style }, { SplashScreen }] = await Promise.all([
      import('@capacitor/status-bar'),
      import('@capacitor/splash-screen'),
    ]);
    await StatusBar.setStyle({ style: Style.Default });
    await SplashScreen.hide();
  }
}
