import { inject, Injectable } from '@angular/core';
import { AppLoadErrorState } from '../core/config/app-load-error';
import { oneAtATime } from '../core/overlays/one-at-a-time';
import { Overlays } from '../core/overlays/overlays.service';

/** Tells the user that the client could not start as it should. Every new shell asks for it, and finds the dialog of the last one. */
@Injectable({ providedIn: 'root' })
export class StartErrorService {
  private readonly overlays = inject(Overlays);

  readonly show = oneAtATime(async () => {
    if (!AppLoadErrorState.hasError) return;
    const { msg, tryAgain } = AppLoadErrorState.error?.messageDetails ?? { msg: 'Error', tryAgain: 'Retry' };
    const handler = (): void => {
      location.reload();
    };
    try {
      const alert = await this.overlays.alert({
        header: msg,
        backdropDismiss: false,
        buttons: [{ text: tryAgain, handler }],
      });
      await alert.onDidDismiss();
    } catch {
      // The line is so dead that not even the dialog could be loaded: the browser has one of its own.
      window.alert(msg);
      handler();
    }
  });
}
