import { computed, ErrorHandler, inject, Injectable, Injector, Signal, signal } from '@angular/core';
import { DeviceStore } from '../core/device/device-store';
import { DeviceKey } from '../core/device/stored-keys';
import { afterTap, areSamePicks, pickKey, picksOf } from './slip/picks';
import { readTicket } from './slip/stored-ticket';
import { getMatchesAsArray, Ticket, TicketTip } from './slip/ticket';
import type { TicketService } from './ticket.service';

type SpecialValue = string | null | undefined;
type Change = (tickets: TicketService) => void;

const NO_TIPS: readonly TicketTip[] = [];
const NOTHING: Ticket = { systems: [], taxValue: 0 };

/** What bars and odd buttons need of the selected slip, without loading everything that a slip can do. */
@Injectable({ providedIn: 'root' })
export class SlipSummary {
  private readonly injector = inject(Injector);
  private tickets?: TicketService;
  private readonly followed = signal<Signal<Ticket> | null>(null);
  /** As the device holds it: the first odds appear before `TicketService` has been loaded. */
  private readonly stored = signal(NOTHING);
  private readonly ticket = computed(() => this.followed()?.() ?? NOTHING);
  private readonly marked = computed(() => this.followed()?.() ?? this.stored());
  /** What was tapped before `TicketService` was there, in that order. */
  private readonly waiting = signal<readonly { change: Change; pick?: string }[]>([]);
  private readonly picks = computed(
    () =>
      this.waiting().reduce(
        (picks, { pick }) => (pick ? afterTap(picks, pick) : picks),
        picksOf(this.marked()),
      ),
    { equal: areSamePicks },
  );
  private readonly tipsOfMatches = computed(
    () => new Map(getMatchesAsArray(this.marked()).map(({ code, tipTypes }) => [code, tipTypes])),
  );

  /** 0 until the service has taken out of the stored slip what nobody can play any more. */
  readonly numOfMatches = computed(() => getMatchesAsArray(this.ticket()).length);
  readonly maxOdd = computed(() => this.ticket().maxOdd ?? 0);

  constructor() {
    void this.readStored(inject(DeviceStore));
  }

  /** In a `computed` of an odd button, it redraws the button only when its own answer changes. */
  hasTipTypeForMatch(matchCode: number, tipCode: number, specialValue: SpecialValue): boolean {
    return this.picks().has(pickKey('tip', matchCode, tipCode, specialValue));
  }

  /** The same for a live odd button. */
  hasLiveBetPickCodeForMatch(matchCode: number, pickCode: number, specialValue: SpecialValue): boolean {
    return this.picks().has(pickKey('live', matchCode, pickCode, specialValue));
  }

  getTipsOfMatch(matchCode: number): readonly TicketTip[] {
    return this.tipsOfMatches().get(matchCode) ?? NO_TIPS;
  }

  /** For a tap. An odd that names its `pick` shows the tap in the next frame, also while the service is on its way. */
  change(change: Change, pick?: string): void {
    if (this.tickets) {
      change(this.tickets);
      return;
    }
    this.waiting.update((taps) => [...taps, { change, pick }]);
    void this.loadTickets();
  }

  follow(ticket: Signal<Ticket>, tickets?: TicketService): void {
    this.followed.set(ticket);
    this.tickets = tickets;
    const taps = this.waiting();
    this.waiting.set([]);
    if (tickets) for (const { change } of taps) change(tickets);
  }

  /** The service calls `follow` once it has read the stored slips. */
  private async loadTickets(): Promise<void> {
    try {
      const { TicketService } = await import('./ticket.service');
      this.injector.get(TicketService);
    } catch (error) {
      this.waiting.set([]);
      this.injector.get(ErrorHandler).handleError(error);
    }
  }

  private async readStored(store: DeviceStore): Promise<void> {
    const stored = await store.get(`${DeviceKey.ticket}0`);
    const ticket = typeof stored === 'string' ? readTicket(stored) : null;
    if (ticket) this.stored.set(ticket);
  }
}
