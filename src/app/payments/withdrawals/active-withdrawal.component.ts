import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { isParameterOn } from '../../core/config/parameter-helper';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { MoneyComponent } from '../../core/ui/money.component';
import { nameOfLocation, partnerLocation } from './active-request';
import { WithdrawalReply } from './withdrawal-records';
import { WithdrawalService } from './withdrawal.service';

/** The money that is on its way out, with the button that stops it. As long as there is none, the form given. */
@Component({
  selector: 'wz-active-withdrawal',
  imports: [IonButton, IonSpinner, LoadStateComponent, MoneyComponent, TranslatePipe],
  templateUrl: './active-withdrawal.component.html',
  styleUrl: './active-withdrawal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActiveWithdrawalComponent {
  /** What the player shows in the betting shop, while the page knows it. */
  readonly code = input<WithdrawalReply | null>(null);
  /** Whether the page is the one that gives such codes. */
  readonly inShop = input(false, { transform: booleanAttribute });

  protected readonly withdrawals = inject(WithdrawalService);

  protected readonly amount = computed(() => {
    const isReserved = !this.inShop() || !isParameterOn('ENABLE_WITHDRAWAL_WITHOUT_BLOCKING_FUNDS');
    return isReserved ? Number(this.withdrawals.request()?.amount) : null;
  });
  protected readonly location = computed(() => {
    const request = this.withdrawals.request();
    const location = request && partnerLocation(request);
    return location && nameOfLocation(location);
  });
}
