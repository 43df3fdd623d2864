import { inject, Injectable } from '@angular/core';
import { AlertController } from '@ionic/angular';
import { AppLoadErrorState } from '../core/config/app-load-error';

/** Tells the user that the client could not start as it should. Every new shell asks for it. */
@Injectable({ providedIn: 'root' })
export class StartErrorService {
  private readonly alerts = inject(AlertController);

  async show(): Promise<void> {
    if (!AppLoadErrorState.hasError) return;
    const { msg, tryAgain } = AppLoadErrorState.error?.messageDetails ?? { msg: 'Error', tryAgain: 'Retry' };
    const alert = await this.alerts.create({
      header: msg,
      backdropDismiss: false,
      buttons: [
        {
          text: tryAgain,
          handler: () => {
            location.reload();
          },
        },
      ],
    });
    await alert.present();
  }
}
