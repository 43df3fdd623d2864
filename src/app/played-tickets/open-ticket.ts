import { signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, defer, EMPTY, finalize, map, Observable, Subject, switchMap } from 'rxjs';
import { isTicket, ITicket, MissingTicket } from './played-ticket';
import { ticketFailed } from './ticket-failed';

interface Question {
  uuid: string;
  /** What is open stays as it is when a refresh fails; the user has asked for nothing. */
  isRefresh: boolean;
}

/**
 * The one ticket of a list that is open. It opens once it has been loaded; when that fails, the user is told.
 * Lives as long as the component that creates it.
 */
export class OpenTicket {
  /** The ticket to load; null takes the last question back. */
  private readonly asked = new Subject<Question | null>();
  private readonly tellFailed = ticketFailed();
  private readonly expandedTicketUuid = signal<string | null>(null);
  private readonly loaded = signal<ITicket | null>(null);
  private readonly loading = signal<string | null>(null);
  readonly ticketDetails = this.loaded.asReadonly();
  readonly loadingUuid = this.loading.asReadonly();

  constructor(private readonly source: (uuid: string) => Observable<ITicket | MissingTicket | null>) {
    this.asked
      .pipe(
        switchMap((question) => (question ? this.load(question) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(({ uuid, ticket }) => {
        this.loaded.set(ticket);
        this.expandedTicketUuid.set(uuid);
      });
  }

  isExpanded(uuid: string): boolean {
    return this.expandedTicketUuid() === uuid;
  }

  toggleSection({ uuid }: Pick<ITicket, 'uuid'>): void {
    const isOpen = this.isExpanded(uuid);
    if (isOpen) this.expandedTicketUuid.set(null);
    else this.loaded.set(null);
    this.asked.next(isOpen ? null : { uuid, isRefresh: false });
  }

  /** Loads it again, when one is open. */
  refresh(): void {
    const uuid = this.expandedTicketUuid();
    if (uuid) this.asked.next({ uuid, isRefresh: true });
  }

  private load({ uuid, isRefresh }: Question): Observable<{ uuid: string; ticket: ITicket }> {
    return defer(() => {
      this.loading.set(uuid);
      return this.source(uuid);
    }).pipe(
      map((ticket) => {
        if (!isTicket(ticket)) throw new Error('There is no such ticket');
        return { uuid, ticket };
      }),
      catchError(() => {
        if (!isRefresh) {
          void this.tellFailed(() => {
            this.asked.next({ uuid, isRefresh });
          });
        }
        return EMPTY;
      }),
      finalize(() => {
        this.loading.set(null);
      }),
    );
  }
}
