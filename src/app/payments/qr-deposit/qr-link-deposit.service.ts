/*
 * Asks about a link and, on yes, pays it in. `ask` waits until the client is ready, then puts the
 * amount of the link and the display currency into the question. A yes hands the token to `take`,
 * which deposits it through `QrDepositService`. The amount in the closing message is the
 * platform's answer, not the one that the link named.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { InitializerService } from '../../core/initializer.service';
import type { QrLink } from '../../core/navigation/qr-link';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { texts } from '../../core/texts/texts';
import { orderOnce } from '../order-once';
import { QrDepositService } from './qr-deposit.service';

/**
 * Made outside an injection context, so the pipe can't inject anything.
 */
const money = new CurrencyFormatPipe();

/** Asks a player who has opened a link worth money whether to take it. */
@Injectable({ providedIn: 'root' })
export class QrLinkDeposit {
  private readonly authState = inject(AuthStateService);
  private readonly initializer = inject(InitializerService);
  private readonly overlays = inject(Overlays);
  private readonly qrDeposits = inject(QrDepositService);
  private readonly text = texts();

  /**
   * The token alone identifies the order; the amount in the link plays no part in it.
   */
  private readonly take = orderOnce({
    identity: (qrtkn: string) => qrtkn,
    run: async (send, requestUuid, qrtkn) => {
      const amount = await send(this.qrDeposits.deposit(qrtkn, requestUuid));
      return { message: this.text('profile.payment_done', { amount: money.transform(amount) }) };
    },
  });

  async ask({ qrtkn, amount }: QrLink): Promise<void> {
    await firstValueFrom(this.initializer.isReady());
    // Functions as replacements put the values in as they are: in a plain string, a "$" could be
    // read as a pattern.
    const question = this.text('qrdeposit.accept')
      .replace('{0}', () => amount)
      .replace('{1}', () => AppConfig.ccyForDisplay);
    const alert = await this.overlays.alert({
      header: this.text('profile.deposit'),
      message: question,
      // The link is gone from the address: a tap beside the question would lose it.
      backdropDismiss: false,
      buttons: [
        { text: this.text('global.cancel'), role: 'cancel' },
        { text: this.text('global.yes'), handler: () => void this.take(qrtkn) },
      ],
    });
    // The next player isn't asked.
    const ended = this.authState.sessionEnded().subscribe(() => void alert.dismiss());
    // Not awaited: `ask` ends while the question is still open. Once it has closed, the
    // subscription goes too, or each question would leave one behind until the session ends.
    void alert.onDidDismiss().then(() => {
      ended.unsubscribe();
    });
  }
}
