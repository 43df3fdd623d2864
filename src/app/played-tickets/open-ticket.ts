import { afterNextRender, ElementRef, inject, Injector, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, defer, EMPTY, finalize, map, Observable, of, Subject, switchMap } from 'rxjs';
import { isTicket, ITicket, MissingTicket } from './played-ticket';
import { ticketFailed } from './ticket-failed';

/** A row of the list. Several can belong to one ticket, and then need a key of their own. */
interface Row {
  /** Without a ticket, there is nothing to wait for. */
  uuid: string | null;
  key: string;
}

interface Question extends Row {
  /** What is open stays as it is when a refresh fails; the user has asked for nothing. */
  isRefresh: boolean;
}

/**
 * The one row of a list that is open. It opens once its ticket has been loaded; when that fails, the user is told.
 * Lives as long as the component that creates it.
 */
export class OpenTicket {
  /** The ticket to load; null takes the last question back. */
  private readonly asked = new Subject<Question | null>();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  private readonly injector = inject(Injector);
  private readonly tellFailed = ticketFailed();
  private readonly expanded = signal<Row | null>(null);
  private readonly loaded = signal<ITicket | null>(null);
  private readonly loading = signal<string | null>(null);
  readonly ticketDetails = this.loaded.asReadonly();
  /** The key of the row whose ticket is on its way. */
  readonly loadingKey = this.loading.asReadonly();

  constructor(private readonly source: (uuid: string) => Observable<ITicket | MissingTicket | null>) {
    this.asked
      .pipe(
        switchMap((question) => (question ? this.load(question) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(({ row, ticket }) => {
        const isNew = !this.isExpanded(row.key);
        this.loaded.set(ticket);
        this.expanded.set(row);
        if (isNew) this.bringIntoView('[aria-expanded=true]');
      });
  }

  isExpanded(key: string): boolean {
    return this.expanded()?.key === key;
  }

  toggleSection({ uuid }: Pick<Row, 'uuid'>, key = uuid ?? ''): void {
    if (this.isExpanded(key)) {
      this.expanded.set(null);
      this.asked.next(null);
    } else {
      this.loaded.set(null);
      this.asked.next({ uuid, key, isRefresh: false });
      this.bringIntoView('[aria-expanded][aria-busy=true]');
    }
  }

  /** Closes what is open, and drops what is on its way. */
  close(): void {
    this.asked.next(null);
    this.expanded.set(null);
    this.loaded.set(null);
  }

  /** Loads it again, when one is open. Another one that the user has tapped meanwhile still comes. */
  refresh(): void {
    const row = this.expanded();
    const isAnotherComing = ![null, row?.key].includes(this.loading());
    if (row?.uuid && !isAnotherComing) this.asked.next({ ...row, isRefresh: true });
  }

  /** The row that was tapped goes up with what closes above it: at the tap, and again when it opens. */
  private bringIntoView(row: string): void {
    const scroll = (): void => {
      this.host?.querySelector(row)?.scrollIntoView({ block: 'nearest' });
    };
    afterNextRender({ mixedReadWrite: scroll }, { injector: this.injector });
  }

  private load(question: Question): Observable<{ row: Row; ticket: ITicket | null }> {
    const { uuid, key, isRefresh } = question;
    const row = { uuid, key };
    if (uuid === null) return of({ row, ticket: null });
    return defer(() => {
      this.loading.set(key);
      return this.source(uuid);
    }).pipe(
      map((ticket) => {
        if (!isTicket(ticket)) throw new Error('There is no such ticket');
        return { row, ticket };
      }),
      catchError(() => {
        if (!isRefresh) {
          void this.tellFailed(() => {
            this.asked.next(question);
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
