import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { UserService } from '../../core/session/user.service';
import type { ITicket } from '../../played-tickets/played-ticket';
import { outcomeOfFailure } from './arena-post';
import { ArenaPosts } from './arena-posts.service';
import { ShareTicketModalComponent } from './share-ticket-modal.component';

/** The player's ways into the ticket arena. Loaded with the first tap on one. */
@Injectable({ providedIn: 'root' })
export class TicketArena {
  private readonly overlays = inject(Overlays);
  private readonly posts = inject(ArenaPosts);
  private readonly users = inject(UserService);

  /** Asks for an analysis before a ticket is posted that is still open. */
  async openShareTicketArenaModal({ code }: Pick<ITicket, 'code'>): Promise<void> {
    const userId = await this.player();
    if (userId === null) return;
    await this.overlays.modal(() => Promise.resolve(ShareTicketModalComponent), {
      name: 'share.button.open.ticket',
      componentProps: { ticketCode: code, ticketStatus: 0, userId },
      cssClass: 'share-open-ticket-modal',
    });
  }

  /** Posts a ticket as it is. Ends when the player can read what came of it. */
  async shareTicket({
    code,
    status,
    winExtraType,
  }: Pick<ITicket, 'code' | 'status' | 'winExtraType'>): Promise<void> {
    const userId = await this.player();
    const outcome = userId && (await this.posts.post(Number(userId), code, status ?? 0, winExtraType));
    if (outcome) void this.posts.openAlert(outcome);
  }

  /** The arena knows players by their account code. Without it there is nothing to send. */
  private async player(): Promise<string | null> {
    const user = (await this.users.getIUserInfo()) ?? this.users.getUserInfo();
    if (!user) void this.posts.openAlert(outcomeOfFailure(null));
    return user?.code ?? null;
  }
}
