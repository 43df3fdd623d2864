import { computed, inject, Injectable, Injector, Signal, signal } from '@angular/core';
import { areSamePicks, pickKey, picksOf } from './slip/picks';
import { getMatchesAsArray, Ticket, TicketTip } from './slip/ticket';
import type { TicketService } from './ticket.service';

type SpecialValue = string | null | undefined;

const NO_TIPS: readonly TicketTip[] = [];
const NOTHING: Ticket = { systems: [], taxValue: 0 };

/** What bars and odd buttons need of the selected slip, without loading everything that a slip can do. */
@Injectable({ providedIn: 'root' })
export class SlipSummary {
  private readonly injector = inject(Injector);
  private readonly followed = signal<Signal<Ticket>>(signal(NOTHING));
  private readonly ticket = computed(() => this.followed()());
  private readonly picks = computed(() => picksOf(this.ticket()), { equal: areSamePicks });
  private readonly tipsOfMatches = computed(
    () => new Map(getMatchesAsArray(this.ticket()).map(({ code, tipTypes }) => [code, tipTypes])),
  );

  /** 0 until the stored slip has been read. */
  readonly numOfMatches = computed(() => getMatchesAsArray(this.ticket()).length);
  readonly maxOdd = computed(() => this.ticket().maxOdd ?? 0);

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

  /** For a tap. Loaded soon after the start, so that the tap shows in the next frame. */
  async service(): Promise<TicketService> {
    return this.injector.get((await import('./ticket.service')).TicketService);
  }

  follow(ticket: Signal<Ticket>): void {
    this.followed.set(ticket);
  }
}
