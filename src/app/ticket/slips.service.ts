import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { filter, merge, switchMap, take } from 'rxjs';
import { AppConfig } from '../core/config/app-config';
import { DeviceStore } from '../core/device/device-store';
import { PlatformTime } from '../core/platform-time';
import { ViewTypeService } from '../core/view/view-type.service';
import { OdFeedService } from '../live/odds/od-feed.service';
import { isRunning } from '../live/store/live-lists';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { withoutStarted } from './slip/edits';
import { liveOddOf, withOddsNow } from './slip/odds-now';
import { getMatchesAsArray, Ticket, TicketMatch, TicketTip } from './slip/ticket';
import { TicketProcessor } from './slip/ticket-processor';
import { calculateNumberOfCombinations } from './slip/totals';

/** The slips behind `TicketService`: which one is selected, when it may change, and its odds at this moment. */
@Injectable({ providedIn: 'root' })
export class Slips {
  private readonly feeds = inject(OdFeedService);
  private readonly live = inject(LiveMessageProcessorService);
  private readonly time = inject(PlatformTime);
  private readonly selectedIndex = signal(0);
  private readonly isPaying = signal(false);
  private readonly isRead = signal(false);
  /** What waits for the stored slips; null once they have been read. */
  private waiting: (() => void)[] | null = [];

  readonly processors: readonly TicketProcessor[];
  readonly selected = this.selectedIndex.asReadonly();
  readonly paying = this.isPaying.asReadonly();
  readonly ticket = computed(() => this.current().ticket());
  /** Stays the same while only odds change. */
  private readonly matchCodes = computed(() => getMatchesAsArray(this.ticket()).map(({ code }) => code), {
    equal: (one, other) => one.join() === other.join(),
  });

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
    this.followOdds();
    this.followRules();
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
    }
  }

  private async load(): Promise<void> {
    await Promise.all(this.processors.map((processor) => processor.load()));
    const changes = this.waiting ?? [];
    this.waiting = null;
    this.isRead.set(true);
    this.dropStarted();
    for (const change of changes) this.whenFree(change);
  }

  /** The selected slip has the odds that can be had now. */
  private followOdds(): void {
    // Thousands of odds change each second: only the slip's own matches are heard.
    const changes = toObservable(this.matchCodes).pipe(
      switchMap((codes) =>
        merge(
          ...codes.map((code) => this.live.getHeaderChangedObservable(code)),
          ...codes.map((code) => this.live.getBetChangedObservable(code)),
        ),
      ),
    );
    const lastChange = toSignal(changes);
    effect(() => {
      for (const changed of [this.selected, this.matchCodes, lastChange]) changed();
      if (this.paying()) return;
      // Not at every edit: two tabs that know other odds would correct each other without end.
      const ticket = untracked(this.ticket);
      const withOdds = withOddsNow(ticket, (match, tip) => this.oddNow(match, tip));
      untracked(() => this.edit(() => withOdds));
    });
  }

  private oddNow({ code, kickOffTime }: TicketMatch, tip: TicketTip): number {
    if (!tip.isLive) return this.time.hasPassed(kickOffTime) ? 0 : tip.odd;
    if (!this.live.isLiveOfferReady()) return tip.odd;
    const header = this.live.getLiveHeader(code);
    const isLocked = this.feeds.odFeedDisabledForCode(header?.feed) || header?.liveStatus === 'STOPPED';
    return header && isRunning(header) && !isLocked ? liveOddOf(tip, this.live.getLiveBetMap(code)) : 0;
  }

  private dropStarted(): void {
    const now = this.time.now();
    for (const processor of this.processors) processor.edit((ticket) => withoutStarted(ticket, now));
  }

  /** What the device has kept may be old, and the parameters behind the sums can change at any time. */
  private followRules(): void {
    const isFree = computed(() => this.isRead() && !this.paying());
    const rules = computed(() => AppConfig.parameterValueMap);
    // Nobody knows what has started before the platform has told a time.
    toObservable(computed(() => isFree() && this.time.hasPassed(0)))
      .pipe(filter(Boolean), take(1))
      .subscribe(() => {
        this.dropStarted();
      });
    effect(() => {
      // A slip that is empty now reads none, and has to follow them once it is filled.
      rules();
      if (!isFree()) return;
      for (const processor of this.processors) {
        const held = untracked(processor.ticket);
        const ticket = held.systems.length > 0 ? calculateNumberOfCombinations(held) : held;
        untracked(() => processor.edit(() => ticket));
      }
    });
  }
}
