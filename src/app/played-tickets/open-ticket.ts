import { signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, defer, EMPTY, filter, finalize, map, Observable, Subject, switchMap } from 'rxjs';
import { isTicket, ITicket, MissingTicket } from './played-ticket';

/**
 * The one ticket of a list that is open. It opens once it has been loaded, and not at all when that fails.
 * Lives as long as the component that creates it.
 */
export class OpenTicket {
  /** The ticket to load; null takes the last question back. */
  private readonly asked = new Subject<string | null>();
  private readonly expandedTicketUuid = signal<string | null>(null);
  private readonly loaded = signal<ITicket | null>(null);
  private readonly loading = signal<string | null>(null);
  readonly ticketDetails = this.loaded.asReadonly();
  readonly loadingUuid = this.loading.asReadonly();

  constructor(private readonly source: (uuid: string) => Observable<ITicket | MissingTicket | null>) {
    this.asked
      .pipe(
        switchMap((uuid) => (uuid === null ? EMPTY : this.load(uuid))),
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

  toggleSection({ uuid }: { uuid: string }): void {
    const isOpen = this.isExpanded(uuid);
    if (isOpen) this.expandedTicketUuid.set(null);
    else this.loaded.set(null);
    this.asked.next(isOpen ? null : uuid);
  }

  /** Loads it again, when one is open. */
  refresh(): void {
    const open = this.expandedTicketUuid();
    if (open) this.asked.next(open);
  }

  private load(uuid: string): Observable<{ uuid: string; ticket: ITicket }> {
    return defer(() => {
      this.loading.set(uuid);
      return this.source(uuid);
    }).pipe(
      filter(isTicket),
      map((ticket) => ({ uuid, ticket })),
      catchError(() => EMPTY),
      finalize(() => {
        this.loading.set(null);
      }),
    );
  }
}
