/*
 * Fetches the transactions and the details of provider tickets. A question goes either to the
 * history endpoint or to the page-counting one, and in the second case the reply gets its page
 * ends added here. Most ticket details come through the platform, but those of "NS7" come from a
 * configured address and need a key, which is held between calls.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, shareReplay, switchMap, tap } from 'rxjs';
import { AppConfig } from '../../../core/config/app-config';
import { notEmpty } from '../../../core/http/not-empty';
import { PlatformApi } from '../../../core/http/platform-api';
import { UserService } from '../../../core/session/user.service';
import {
  TransactionFilter,
  transactionFilter,
  TransactionHistoryFilter,
  transactionHistoryFilter,
  TransactionsQuestion,
  withEnds,
} from './transaction-filter';
import { TransactionsReply, UserTransaction } from './user-transaction';

/** The movements of the player's money, and the providers' tickets behind them. */
@Injectable({ providedIn: 'root' })
export class UserTransactionsService {
  private readonly api = inject(PlatformApi);
  private readonly http = inject(HttpClient);
  private readonly users = inject(UserService);
  /**
   * Holds the observable and not the key itself, so a ticket opened while the key is still on its
   * way waits for the same request.
   */
  private nsoftKey?: Observable<string>;

  /** Whether the platform keeps a history, which also knows months. */
  get useTransactionHistory(): boolean {
    // The parameter is text, so only the exact word "true" switches the history on.
    return AppConfig.icParams.useTransactionHistory === 'true';
  }

  getTransactions(question: TransactionsQuestion): Observable<TransactionsReply> {
    // A history reply is passed on as it comes, with its own page ends.
    if (this.useTransactionHistory)
      return this.getFilteredUserTransactionHistory(transactionHistoryFilter(question));
    const reply = question.isStart
      ? this.getUserTransactions()
      : this.getFilteredUserTransaction(transactionFilter(question));
    // The ends come from the page that was asked for: page 3 of 3 has a previous page and no next
    // one.
    return reply.pipe(map((reply) => withEnds(reply, question.page)));
  }

  /** The first page, under the platform's own filter. */
  private getUserTransactions(): Observable<TransactionsReply> {
    return this.api.get('/profile/transactions.json');
  }

  private getFilteredUserTransaction(filter: TransactionFilter): Observable<TransactionsReply> {
    return this.api.put('/profile/transactions.html', filter);
  }

  private getFilteredUserTransactionHistory(filter: TransactionHistoryFilter): Observable<TransactionsReply> {
    return this.api.post('/profile/transactionHistory.html', filter);
  }

  /** What the service of "NS7" wants to see with each question. Due whenever the list is opened. */
  getNSoftKey(): Observable<string> {
    // Each call replaces the held observable, so the next subscriber causes a new request, while
    // shareReplay(1) lets later ones reuse its result. A missing key and an empty one both become
    // null before notEmpty().
    return (this.nsoftKey = this.api.get<{ string?: string | null }>('/profile/getLuckySixKey.json').pipe(
      map(({ string: key }) => key || null),
      notEmpty(),
      shareReplay(1),
    ));
  }

  /** After a failure, the next try asks for the key again too. */
  getNSoftTicketDetails<Ticket>({ externalTicketId }: UserTransaction): Observable<Ticket> {
    const ticketNo = externalTicketId ?? '';
    // Encoding keeps a ticket number within one path segment: "A/1" is sent as "A%2F1".
    const address = (AppConfig.icParams.luckySixTicketDetailsUrl ?? '') + encodeURIComponent(ticketNo);
    // The key comes first, then the account for the player's id, and only then the ticket.
    return (this.nsoftKey ?? this.getNSoftKey()).pipe(
      switchMap((key) =>
        this.users.getUserAccountInfo().pipe(
          switchMap((account) =>
            this.http.get<Ticket>(address, {
              params: { playerId: account.userUuid, ticketNo },
              headers: { 'Content-Type': 'Application/json', Authorization: `Basic ${key}` },
            }),
          ),
        ),
      ),
      tap({
        // This sits after the whole chain, so a failed key, account or ticket request drops the
        // held key alike.
        error: () => {
          this.nsoftKey = undefined;
        },
      }),
    );
  }

  getTicketDetails<Ticket>(transaction: UserTransaction): Observable<Ticket> {
    return this.api.get('/profile/ticketDetailsById.json', providerTicket(transaction));
  }

  getBetRadarTicketDetails<Ticket>(transaction: UserTransaction): Observable<Ticket> {
    return this.api.get('/profile/ticketDetailsBetRadarById.json', providerTicket(transaction));
  }

  /**
   * The endpoint has its own names for these fields, hence the renaming.
   */
  getTranslatedExefeedTicketDetails<Ticket>({
    externalTicketId: ticketID,
    application: gameCode,
  }: UserTransaction): Observable<Ticket> {
    const clientUuid = AppConfig.icParams.exefeedNewVirtualGamesClientUUID;
    return this.api.get('/getExefeedTicketTranslation.json', { ticketID, gameCode, clientUuid });
  }
}

/**
 * Both lookups by ticket id send these same four fields.
 */
const providerTicket = ({ externalTicketId, application, provider, domain }: UserTransaction) => ({
  ticketId: externalTicketId,
  application,
  provider,
  domain,
});
