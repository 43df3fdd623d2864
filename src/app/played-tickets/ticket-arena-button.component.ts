/*
 * Offers a button that sends the ticket to the arena and shows a spinner while that is under way.
 * `label` decides whether there is a button, `loading` whether the spinner takes its place. The
 * arena service is loaded only on a tap.
 */
import { ChangeDetectionStrategy, Component, computed, inject, Injector, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import peopleOutline from 'icons/people-outline.svg';
import { AuthStateService } from '../core/session/auth-state.service';
import { IconComponent } from '../core/ui/icon.component';
import { arenaButtonOf, hasTicketArena } from '../ticket/arena/arena-button';
import { ITicket } from './played-ticket';

/** Posts a ticket to the arena, under the name of the player who is signed in. */
@Component({
  selector: 'wz-ticket-arena-button',
  imports: [IconComponent, IonButton, IonSpinner, TranslatePipe],
  template: `
    @if (loading()) {
      <ion-spinner name="bubbles" color="secondary" [attr.aria-label]="'global.please_wait' | translate" />
    } @else if (label(); as label) {
      <ion-button color="light" size="small" (click)="shareToTicketArena()">
        <wz-icon slot="start" [svg]="icon" /> {{ label | translate }}
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-button {
      margin: 0;
    }
    wz-icon {
      margin-inline-end: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketArenaButtonComponent {
  readonly ticket = input.required<ITicket>();

  private readonly authState = inject(AuthStateService);
  private readonly injector = inject(Injector);
  protected readonly icon = peopleOutline;
  protected readonly loading = signal(false);
  /**
   * Null leaves the button out.
   */
  protected readonly label = computed(() =>
    hasTicketArena() && this.authState.isAuthenticated() ? arenaButtonOf(this.ticket()) : null,
  );

  protected async shareToTicketArena(): Promise<void> {
    // Covers a second tap that comes before the spinner has replaced the button.
    if (this.loading()) return;
    this.loading.set(true);
    try {
      // Taken before the import is awaited, so a new input can't swap the ticket.
      const ticket = this.ticket();
      const { TicketArena } = await import('../ticket/arena/ticket-arena.service');
      // `inject` no longer works here, outside the construction of the component, hence the stored
      // injector.
      const arena = this.injector.get(TicketArena);
      // A status of 0, null or undefined counts as open and leads to the dialog; a won ticket,
      // with 1, is shared directly.
      await (!ticket.status ? arena.openShareTicketArenaModal(ticket) : arena.shareTicket(ticket));
    } finally {
      // Runs after a failed import too, so the button comes back for another try.
      this.loading.set(false);
    }
  }
}
