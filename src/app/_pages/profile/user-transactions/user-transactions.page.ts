/*
 * Shows the movements of the player's money, split by account type and period. The filter
 * components and the load state share one list, which passes each question to the service and
 * holds its answer. Rows, provider map and currency are read from that same answer, so they change
 * together. Whether the platform keeps a history decides if months are offered.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { whenPageMetAgain } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { HistoryFilterComponent } from '../../../profile/history/history-filter.component';
import { historyList } from '../../../profile/history/history-list';
import { HistoryPeriodsComponent } from '../../../profile/history/history-periods.component';
import { TransactionAccordionListComponent } from './transaction-accordion-list.component';
import { TransactionsQuestion } from './transaction-filter';
import { UserTransactionsService } from './user-transactions.service';

/** Every movement of the user's money. */
@Component({
  selector: 'wz-user-transactions-page',
  imports: [
    BasePage,
    HistoryFilterComponent,
    HistoryPeriodsComponent,
    LoadStateComponent,
    TransactionAccordionListComponent,
  ],
  template: `
    <wz-base-page
      [heading]="viewType.isViewTypeMobile() ? 'router.profile.transactions' : 'profile_menu.transactions'"
    >
      @if (!viewType.isViewTypeMobile()) {
        <wz-history-periods beside-heading [list]="list" [hasMonths]="service.useTransactionHistory" />
      }
      <wz-history-filter
        page-header
        [list]="list"
        [hasMonths]="service.useTransactionHistory"
        [keepsPages]="service.useTransactionHistory"
      />
      <wz-load-state
        [reply]="list.reply"
        [isEmpty]="transactions().length === 0"
        emptyText="profile_tranasaction.no-transactions"
      >
        <wz-transaction-accordion-list
          [transactions]="transactions()"
          [providerMap]="list.answer()?.providerMap"
          [ccy]="list.answer()?.ccy ?? ''"
        />
      </wz-load-state>
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserTransactionsPage {
  protected readonly service = inject(UserTransactionsService);
  protected readonly viewType = inject(ViewTypeService);

  /**
   * The values here travel as tab and period into the filters of the service. On a platform that
   * counts its pages, "week" asks for 7 days and "month" for 30, so a new period needs a change in
   * transactionFilter too.
   */
  protected readonly list = historyList(
    {
      tabs: [
        { value: 'INTERNET', label: 'tickets.accountTypeInternet' },
        { value: 'FB', label: 'ticket.accountType.freebet' },
      ],
      periods: [
        { value: 'week', label: 'profile_t_history.seven_days' },
        { value: 'month', label: 'profile_transactions.thirty_days' },
      ],
    },
    (question: TransactionsQuestion) => this.service.getTransactions(question),
  );
  /**
   * An empty array stands in both before the first answer and when the answer holds no
   * transactions, so the template can read the length at any time.
   */
  protected readonly transactions = computed(
    () => this.list.answer()?.transactionsWithCount?.transactions ?? [],
  );

  /**
   * The key is fetched early only where an address for those tickets is configured. Its failure is
   * swallowed because the list itself does not need the key; without the error handler RxJS would
   * report it as unhandled.
   */
  constructor() {
    // Whoever comes back may have paid in or played since.
    whenPageMetAgain(() => {
      this.list.refresh();
    });
    // Or the first ticket of that provider would wait for it.
    if (AppConfig.icParams.luckySixTicketDetailsUrl)
      this.service.getNSoftKey().subscribe({ error: () => undefined });
  }
}
