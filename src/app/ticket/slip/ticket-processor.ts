import { signal } from '@angular/core';
import { filter, map, Observable, switchMap } from 'rxjs';
import { numberParameter } from '../../core/config/parameter-helper';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey } from '../../core/device/stored-keys';
import { copyOfPaid, emptyTicket, leastPayin } from './edits';
import { readTicket, writeTicket } from './stored-ticket';
import { Ticket } from './ticket';

/** Holds one slip and keeps it on the device. */
export class TicketProcessor {
  private readonly held = signal(emptyTicket(numberParameter('ZORB_DEFAULT_PAYIN') || leastPayin()));
  private readonly lastPaid = signal<Ticket | null>(null);
  private storing = false;

  readonly ticket = this.held.asReadonly();
  /** The slip as it was last sent, whatever came of it. */
  readonly lastTicket = this.lastPaid.asReadonly();

  constructor(
    private readonly store: DeviceStore,
    readonly processorIndex: number,
  ) {}

  /** Takes up the slip that the device holds. An edit before that would be lost. */
  async load(): Promise<void> {
    const stored = await this.store.get<string>(this.key);
    const ticket = typeof stored === 'string' ? readTicket(stored) : null;
    if (ticket) this.held.set(ticket);
    void this.save();
  }

  /** What another tab of the browser has made of the slip. */
  changedElsewhere(): Observable<Ticket> {
    return this.store.changedElsewhere(this.key).pipe(
      switchMap(() => this.store.get<string>(this.key)),
      map((stored) => (stored === writeTicket(this.held()) ? null : readTicket(stored ?? ''))),
      filter((ticket) => ticket !== null),
    );
  }

  /** The device holds it already, but for the bet of the outside builder, which is this tab's own. */
  takeOver(ticket: Ticket): void {
    this.held.update(({ betBuilder }) => ({ ...ticket, betBuilder }));
  }

  /** Whether the edit made another slip. */
  edit(change: (ticket: Ticket) => Ticket): boolean {
    const before = this.held();
    this.held.set(change(before));
    if (this.held() === before) return false;
    void this.save();
    return true;
  }

  newTicket(): void {
    this.edit(() => emptyTicket(leastPayin()));
  }

  copyTicketToLast(ticket: Ticket | null): void {
    this.lastPaid.set(ticket);
  }

  copyTicketFromLast(): boolean {
    const last = this.lastPaid();
    return last !== null && this.edit(() => copyOfPaid(last));
  }

  private get key(): string {
    return DeviceKey.ticket + String(this.processorIndex);
  }

  /** Edits that come while the device writes cost one more writing together. */
  private async save(): Promise<void> {
    if (this.storing) return;
    this.storing = true;
    let written: Ticket;
    do {
      await Promise.resolve();
      written = this.held();
      await this.store.set(this.key, writeTicket(written));
    } while (written !== this.held());
    this.storing = false;
  }
}
