import { computed, inject, Injectable, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, switchMap, tap } from 'rxjs';
import { DeviceStore } from '../core/device/device-store';
import { ViewTypeService } from '../core/view/view-type.service';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { updateNewLiveTipOnTicket, withLiveOdds } from './slip/live-odds';
import { getMatchesAsArray, Ticket } from './slip/ticket';
import { TicketProcessor } from './slip/ticket-processor';

/** The slips behind `TicketService`: which one is selected, when it may change, and its live odds. */
@Injectable({ providedIn: 'root' })
export class Slips {
  private readonly live = inject(LiveMessageProcessorService);
  private readonly selectedIndex = signal(0);
  private readonly isPaying = signal(false);
  /** What waits for the stored slips; null once they have been read. */
  private waiting: (() => void)[] | null = [];

  readonly processors: readonly TicketProcessor[];
  readonly selected = this.selectedIndex.asReadonly();
  readonly paying = this.isPaying.asReadonly();
  readonly ticket = computed(() => this.current().ticket());
  private readonly hasLiveTips = computed(() =>
    getMatchesAsArray(this.ticket()).some(({ tipTypes }) => tipTypes.some(({ isLive }) => isLive)),
  );

  constructor() {
    const store = inject(DeviceStore);
    const count = inject(ViewTypeService).isViewTypeDesktop() ? 3 : 1;
    this.processors = Array.from({ length: count }, (_, index) => new TicketProcessor(store, index));
    void this.load();
    // All tabs share the slips: one that was paid in there must not wait here to be paid again.
    for (const processor of this.processors) {
      processor.changedElsewhere().subscribe((ticket) => {
        // During a pay-in too: what has been sent stays as it was, and what has not must not go twice.
        if (!this.waiting) processor.takeOver(ticket);
      });
    }
    // Thousands of odds change each second, and most slips hold none of them.
    toObservable(this.hasLiveTips)
      .pipe(
        tap(() => {
          this.readLiveOdds();
        }),
        switchMap((has) => (has ? this.live.getUpdateNewLiveTipOnTicketObservable() : EMPTY)),
      )
      .subscribe((update) => {
        if (!this.paying()) this.edit((ticket) => updateNewLiveTipOnTicket(ticket, update));
      });
    // A whole offer, as it comes after a break, brings no single odds.
    this.live.getInitMessageProceededObservable().subscribe(() => {
      this.readLiveOdds();
    });
  }

  current(): TicketProcessor {
    const processor = this.processors[this.selected()];
    if (!processor) throw new RangeError('No such slip');
    return processor;
  }

  /** Runs a change once the stored slips have been read. While a pay-in runs, nothing changes a slip. */
  whenFree(change: () => void): void {
    if (this.waiting) this.waiting.push(change);
    else if (!this.paying()) change();
  }

  /** Whether the selected slip became another one. */
  edit(change: (ticket: Ticket) => Ticket): boolean {
    return this.current().edit(change);
  }

  select(index: number): boolean {
    if (index === this.selected() || !this.processors[index]) return false;
    this.selectedIndex.set(index);
    this.readLiveOdds();
    return true;
  }

  /** Keeps the slips as they are until the pay-in has ended. Does nothing while another one runs. */
  async whilePaying(payIn: () => Promise<void>): Promise<void> {
    if (this.paying() || this.waiting) return;
    this.isPaying.set(true);
    try {
      await payIn();
    } finally {
      this.isPaying.set(false);
      this.readLiveOdds();
    }
  }

  private async load(): Promise<void> {
    await Promise.all(this.processors.map((processor) => processor.load()));
    const changes = this.waiting ?? [];
    this.waiting = null;
    this.readLiveOdds();
    for (const change of changes) this.whenFree(change);
  }

  /** Single odds are missed while the slip is not selected, not read yet or being paid in. */
  private readLiveOdds(): void {
    if (this.waiting || this.paying() || !this.live.isLiveOfferReady()) return;
    this.edit((ticket) => withLiveOdds(ticket, (matchCode) => this.live.getLiveBetMap(matchCode)));
  }
}
