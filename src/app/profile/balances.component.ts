import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BalanceService } from '../account/balance.service';
import { AppConfig } from '../core/config/app-config';
import { RoutePath } from '../core/navigation/route-path';
import { CurrencyFormatPipe } from '../core/texts/currency-format.pipe';
import { MoneyComponent } from '../core/ui/money.component';
import { openOwnPage } from './open-own-page';

/** The signed-in user's money. A row appears once its amount is known, and follows every change. */
@Component({
  selector: 'wz-balances',
  imports: [CurrencyFormatPipe, MoneyComponent, TranslatePipe],
  template: `
    <dl>
      @if (balances.account(); as account) {
        <div>
          <dt>
            @if (opensTransactions()) {
              <button type="button" (click)="open(transactions)">
                {{ 'header.main_menu_bets' | translate }}
              </button>
            } @else {
              {{ 'header.main_menu_bets' | translate }}
            }
          </dt>
          <dd><wz-money [amount]="account.balance" /></dd>
        </div>
      }
      @if (freeBet(); as account) {
        <div>
          <dt>{{ 'profile_info.freebet' | translate }}</dt>
          <dd>{{ account.balance | currencyFormat }}</dd>
        </div>
      }
      @if (balances.account(); as account) {
        <div>
          <dt>{{ reservedLabel() | translate }}</dt>
          <dd>{{ account.reserved | currencyFormat }}</dd>
        </div>
      }
    </dl>
  `,
  styleUrl: './balances.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BalancesComponent {
  /** A text key. */
  readonly reservedLabel = input.required<string>();

  /** Whether a tap on the balance shows what has moved it. */
  readonly opensTransactions = input(false, { transform: booleanAttribute });

  protected readonly transactions = RoutePath.TRANSACTIONS;
  protected readonly open = openOwnPage();
  protected readonly balances = inject(BalanceService);
  /** Only while all of it can be used: a part that is still blocked needs its conditions beside it. */
  protected readonly freeBet = computed(() => {
    const account = this.balances.freeBetAccount();
    const blocked = account?.freebetTotalBonusInfo?.totalBlockedAmount ?? 0;
    return AppConfig.icParams.showFreeBet === 'true' && blocked <= 0 ? account : null;
  });

  constructor() {
    this.balances.refresh();
  }
}
