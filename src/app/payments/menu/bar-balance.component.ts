/*
 * Shows the account's balance with a translated label before it. The template draws nothing while
 * `account()` has no value, so the host stays empty until there is an account to show.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BalanceService } from '../../account/balance.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';

/** What the player has, at the end of a phone's top bar. */
@Component({
  selector: 'wz-bar-balance',
  imports: [CurrencyFormatPipe, TranslatePipe],
  template: `
    @if (balances.account(); as account) {
      {{ 'header.main_menu_bets' | translate }}
      <b>{{ account.balance | currencyFormat }}</b>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      justify-items: end;
      padding-inline: var(--vx-space-2);
      margin-inline-start: auto;
      font: var(--vx-weight-text) var(--vx-type-meta) var(--vx-font);
      color: var(--vx-text-2);
    }

    b {
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      color: var(--vx-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BarBalanceComponent {
  /**
   * Protected, since the template reads `account()` from it.
   */
  protected readonly balances = inject(BalanceService);

  constructor() {
    // Asked for once, when the bar is created. The result isn't awaited here: the template picks
    // it up through `account()`.
    this.balances.refresh();
  }
}
