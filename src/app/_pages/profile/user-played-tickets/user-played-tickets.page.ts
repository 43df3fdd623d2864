/*
 * Lists the tickets a player has played, narrowed down by outcome and period. One `list` from
 * historyList serves the filters and the load state, and gets its replies through `ask`; `tickets`
 * is what its answer holds. New bets and payouts refresh it from three sources, and an empty reply
 * signs the player out.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import wonIcon from 'icons/checkmark-circle-outline.svg';
import lostIcon from 'icons/close-circle-outline.svg';
import openIcon from 'icons/ellipse-outline.svg';
import { filter, merge, NEVER, Observable, of, switchMap } from 'rxjs';
import { LoginService } from '../../../account/login.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';
import { NotificationService } from '../../../notifications/notification.service';
import { PlayedTicketsReply } from '../../../played-tickets/played-ticket';
import { PlayedTicketsAccordionListComponent } from '../../../played-tickets/played-tickets-accordion-list.component';
import { TicketHistoryQuestion } from '../../../played-tickets/ticket-history';
import { UserPlayedTicketsService } from '../../../played-tickets/user-played-tickets.service';
import { HistoryFilterComponent } from '../../../profile/history/history-filter.component';
import { historyList } from '../../../profile/history/history-list';
import { HistoryPeriodsComponent } from '../../../profile/history/history-periods.component';
import { PaidInSlips } from '../../../ticket/pay-in/paid-in-slips.service';

/** What the user has played. */
@Component({
  selector: 'wz-user-played-tickets-page',
  imports: [
    BasePage,
    HistoryFilterComponent,
    HistoryPeriodsComponent,
    LoadStateComponent,
    PlayedTicketsAccordionListComponent,
  ],
  template: `
    <wz-base-page
      [heading]="
        viewType.isViewTypeMobile() ? 'nx_profile_menu.played_tickets' : 'profile_menu.played_tickets'
      "
    >
      @if (!viewType.isViewTypeMobile()) {
        <wz-history-periods beside-heading [list]="list" [hasMonths]="service.useTicketHistory" />
      }
      <wz-history-filter page-header [list]="list" [hasMonths]="service.useTicketHistory" />
      <wz-load-state
        [reply]="list.reply"
        [isEmpty]="tickets().length === 0"
        emptyHeading="history.no_tickets"
        emptyText="no_tickets_filter"
      >
        <wz-played-tickets-accordion-list [tickets]="tickets()" />
      </wz-load-state>
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPlayedTicketsPage {
  private readonly loginService = inject(LoginService);
  protected readonly service = inject(UserPlayedTicketsService);
  protected readonly viewType = inject(ViewTypeService);

  /**
   * The template hands this one object to both filter components, so they work on the same choice.
   * The values of tabs and periods are what tells the entries apart, the labels are text keys.
   * `ask` is wrapped in an arrow function to keep its `this`.
   */
  protected readonly list = historyList(
    {
      tabs: [
        { value: 'ALL', label: 'profile_t_history.all' },
        { value: 'WON', label: 'profile_t_history.won', icon: wonIcon },
        { value: 'LOSS', label: 'profile_t_history.lost', icon: lostIcon },
        { value: 'OPEN', label: 'profile_t_history.active', icon: openIcon },
      ],
      periods: [
        { value: 'today', label: 'global.today' },
        { value: 'yesterday', label: 'global.yesterday' },
        { value: 'rest', label: 'profile_transactions.thirty_days' },
      ],
    },
    (question: TicketHistoryQuestion) => this.ask(question),
  );
  /**
   * An empty array stands in while there is no answer or the answer has no tickets, so the
   * template can read the length without a check.
   */
  protected readonly tickets = computed(() => this.list.answer()?.tickets ?? []);

  constructor() {
    // Other types of notification leave the list as it is.
    const placedOrPaid = inject(NotificationService)
      .getProcessedNotificationSubject()
      .pipe(filter(({ notificationType }) => ['BET', 'PAYOUT'].includes(notificationType)));
    // The slip beside the list knows of its bet at once, and also while the line is down.
    const paidInHere = inject(PaidInSlips).outcomes.pipe(filter(({ placed }) => placed));
    // Any of the three is enough, and what it carries doesn't matter. A bet known from the slip
    // may be announced by a notification too, which merely refreshes the list once more.
    // takeUntilDestroyed takes no argument here and so needs the injection context of the
    // constructor; without it, the subscription would outlive the page.
    merge(this.service.getReloadPlayedTicketsObservable(), placedOrPaid, paidInHere)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.list.refresh();
      });
  }

  /** An empty answer means that the session has ended. */
  private ask(question: TicketHistoryQuestion): Observable<PlayedTicketsReply> {
    return this.service.getPlayedTickets(question).pipe(
      switchMap((reply) => {
        // Looks at the reply itself, not at its tickets: a reply with an empty list passes and
        // shows that nothing was found.
        if (reply) return of(reply);
        this.loginService.logout();
        // Neither emits nor completes, so the list gets no answer that it could take for "no
        // tickets" while the player is being signed out.
        return NEVER;
      }),
    );
  }
}
