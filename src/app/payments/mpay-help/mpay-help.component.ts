/*
 * A button that leads to help with mPay for one direction. A tap looks up the operator's page for
 * that direction in the configuration and opens it; without one, it loads and shows the modal
 * instead.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../core/config/app-config';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import type { MpayWay } from './mpay-help-modal.component';

/** Opens the operator's help with mPay, or ours where the operator has none. */
@Component({
  selector: 'wz-mpay-help',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="text-button" (click)="open()">{{ 'mpay.help' | translate }}</button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MpayHelpComponent {
  readonly way = input.required<MpayWay>();

  private readonly browser = inject(InAppBrowserService);
  private readonly overlays = inject(Overlays);

  /**
   * The function returns the modal's promise, so the wrapper can tell when an opening has ended.
   */
  protected readonly open = oneAtATime(async () => {
    const { icParams } = AppConfig;
    // Read at the tap and passed on as a plain value, not as the signal.
    const way = this.way();
    // The dot is part of the key: this is one flat lookup, not a path into `externalLinks`.
    const page = icParams[way === 'payin' ? 'externalLinks.mpayHelpPayin' : 'externalLinks.mpayHelpPayout'];
    // An empty string counts as no page, just like a missing entry.
    if (page) {
      this.browser.openOperatorPage(page, 'mpay.help');
      return;
    }
    // The import sits inside the callback, so the modal's code is fetched only when it is needed.
    await this.overlays.modal(
      () => import('./mpay-help-modal.component').then((m) => m.MpayHelpModalComponent),
      {
        name: 'mpay.help',
        componentProps: { way },
        id: 'depositHelpModal',
        cssClass: 'custom-modal custom-modal-ticket',
      },
    );
  });
}
