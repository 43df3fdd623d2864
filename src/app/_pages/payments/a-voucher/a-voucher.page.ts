import { ChangeDetectionStrategy, Component, computed, inject, resource } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { UserService } from '../../../core/session/user.service';
import { CopyButtonComponent } from '../../../core/ui/copy-button.component';
import { PaymentPage } from '../../../frame/payment-page.component';
import { aVoucherCode, readAVoucher } from './a-voucher-code';

/** Milliseconds to wait for a user's record that the device doesn't hold. */
const PATIENCE = 8000;

/** The code that a player quotes when paying in by A-voucher, which is done outside the client. */
@Component({
  selector: 'wz-a-voucher',
  imports: [CopyButtonComponent, PaymentPage, TranslatePipe],
  templateUrl: './a-voucher.page.html',
  styleUrl: './a-voucher.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AVoucherPage {
  protected readonly browser = inject(InAppBrowserService);
  private readonly users = inject(UserService);
  protected readonly config = AppConfig;

  protected readonly voucher = computed(() => readAVoucher(AppConfig.icParams.aVoucherToken));
  private readonly user = resource({ loader: () => this.users.findIUserInfo(PATIENCE) });
  protected readonly code = computed(() => {
    const [voucher, account] = [this.voucher(), this.user.value()?.code];
    return voucher && account ? aVoucherCode(voucher, account) : null;
  });
}
