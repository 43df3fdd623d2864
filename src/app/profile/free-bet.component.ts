/*
 * Works out what is shown of a player's free bets: the free and the blocked part of the balance,
 * and for each bonus its progress and the terms still to be met. `account` is computed from the
 * balance service's signal, while the notice, the progress and the terms are plain calls that look
 * up the settings each time. Notice and terms turn on the same two settings, turnover conditions
 * before slot games, so that both follow the same rules.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import cashOutline from 'icons/cash-outline.svg';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import { BalanceService } from '../account/balance.service';
import { AppConfig } from '../core/config/app-config';
import { ParameterHelper } from '../core/config/parameter-helper';
import { ProviderService } from '../core/config/provider.service';
import { RoutePath } from '../core/navigation/route-path';
import { FreebetBonusInfo } from '../core/session/user-info';
import { CurrencyFormatPipe } from '../core/texts/currency-format.pipe';
import { texts } from '../core/texts/texts';
import { IconComponent } from '../core/ui/icon.component';
import { MoneyComponent } from '../core/ui/money.component';
import { openOwnPage } from './open-own-page';
import { progressOf, Sentence, termsOf, withDecimals } from './free-bet-terms';

/** Editions that have words of their own for the outside firm's slot games. */
const SLOT_NOTICES: Partial<Record<string, string>> = {
  daded: 'freebet.info_text_bet_and_synot',
  derev: 'freebet.info_text_bet_and_synot_ba',
};

/** The free bets of which a part is blocked, and for each bonus what still has to be bet. */
@Component({
  selector: 'wz-free-bet',
  imports: [IconComponent, MoneyComponent, TranslatePipe],
  templateUrl: './free-bet.component.html',
  styleUrl: './free-bet.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FreeBetComponent {
  private readonly balances = inject(BalanceService);
  private readonly providers = inject(ProviderService);
  private readonly text = texts();
  private readonly money = new CurrencyFormatPipe();

  protected readonly transactions = RoutePath.TRANSACTIONS;
  protected readonly open = openOwnPage();
  protected readonly icons = { free: cashOutline, blocked: lockClosedOutline };
  protected readonly account = computed(() => {
    const account = this.balances.freeBetAccount();
    const blocked = account?.freebetTotalBonusInfo?.totalBlockedAmount ?? 0;
    // The setting is compared as text: only 'true' lets the account through. A missing total
    // counts as 0 blocked, which gives null as well.
    if (!account || blocked <= 0 || AppConfig.icParams.showFreeBet !== 'true') return null;
    const bonuses = account.freebetTotalBonusInfo?.freebetBonusInfoList ?? [];
    // A balance of 500 with 200 blocked leaves 300 free; with 150 and 200 it is 0 rather than -50.
    return { free: Math.max(0, account.balance - blocked), blocked, bonuses };
  });

  /**
   * Null where the operator's conditions are set, as `terms` then spells them out for each bonus.
   */
  protected notice(): string | null {
    if (this.conditions()) return null;
    if (!this.hasSlots()) return 'freebet.info_text';
    return SLOT_NOTICES[this.edition()] ?? 'freebet.info_text_bet_and_synot.default';
  }

  /**
   * With a required turnover of 300 and 200 still to bet, this gives "33.33%"; with nothing left
   * to bet, "100%".
   */
  protected progress(bonus: FreebetBonusInfo): string {
    return `${withDecimals(progressOf(bonus))}%`;
  }

  /** Read anew with the template, which follows the language. */
  protected terms(bonus: FreebetBonusInfo): Sentence[] {
    return termsOf(bonus, {
      text: this.text,
      // Wrapped in an arrow, as `transform` passed by itself would lose its pipe as `this`.
      money: (amount) => this.money.transform(amount),
      conditions: this.conditions(),
      hasSlots: this.hasSlots(),
      edition: this.edition(),
    });
  }

  private conditions(): string {
    // Without the fallback, `String` would make the word "undefined" or "null" of a missing
    // parameter, which would count as conditions that are set.
    return String(ParameterHelper.getParameterValue('CONDITION_FOR_BONUS_TURNOVER') ?? '');
  }

  private hasSlots(): boolean {
    const { provider3 } = AppConfig.icParams;
    return !!provider3 && this.providers.isEnableProvider(provider3);
  }

  private edition(): string {
    return AppConfig.properties.instanceCode ?? '';
  }
}
