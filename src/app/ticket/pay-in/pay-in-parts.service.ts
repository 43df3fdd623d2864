import { inject, Injectable, Injector, signal } from '@angular/core';
import { defer, firstValueFrom, timeout } from 'rxjs';
import type { TicketHelperService } from '../alerts/ticket-helper.service';
import type { TicketAuthHelperService } from '../authorization/ticket-auth-helper.service';

export interface Parts {
  alerts: TicketHelperService;
  authorization: TicketAuthHelperService;
}

/** Milliseconds that a player may look at a spinner without a word, and after which a bet doesn't go out any more. */
const SLOW = 5000;
const TOO_LATE = 30_000;

/** Loads what follows a pay-in: it has to be there before the bet goes out, since the line may be down afterwards. */
@Injectable({ providedIn: 'root' })
export class PayInParts {
  private readonly injector = inject(Injector);
  private loaded?: Parts;
  private readonly noticeKey = signal<string | null>(null);

  /** What stands by the button while no message can be shown: the key of a text. */
  readonly notice = this.noticeKey.asReadonly();

  async load(): Promise<Parts> {
    if (this.loaded) return this.loaded;
    const [{ TicketHelperService }, { TicketAuthHelperService }] = await Promise.all([
      import('../alerts/ticket-helper.service'),
      import('../authorization/ticket-auth-helper.service'),
      import('@ionic/angular/modal-controller'), // What the messages are shown with.
    ]);
    return (this.loaded = {
      alerts: this.injector.get(TicketHelperService),
      authorization: this.injector.get(TicketAuthHelperService),
    });
  }

  /** For a player who is about to pay in. */
  loadAhead(): void {
    this.load().catch(() => undefined);
  }

  /** False when something doesn't come in time: then nothing may go out, and the player has been told. */
  async areReady(load: () => Promise<unknown> = () => this.load()): Promise<boolean> {
    this.noticeKey.set(null);
    const slow = setTimeout(() => {
      this.noticeKey.set('ticket.payin_loading');
    }, SLOW);
    try {
      await firstValueFrom(defer(load).pipe(timeout(TOO_LATE)));
      this.noticeKey.set(null);
      return true;
    } catch (error) {
      console.error('A part of the client is missing', error);
      this.noticeKey.set('ticket.payin_not_sent');
      return false;
    } finally {
      clearTimeout(slow);
    }
  }
}
