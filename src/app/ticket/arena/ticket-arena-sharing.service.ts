import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, throwError } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { arenaPost, ArenaReply } from './arena-post';

/** The line to the ticket arena, a site of its own that learns nothing of the session. */
@Injectable({ providedIn: 'root' })
export class TicketArenaSharingService {
  private readonly http = inject(HttpClient);

  shareTicket(...ticket: Parameters<typeof arenaPost>): Observable<ArenaReply | null> {
    const address = AppConfig.icParams.ticketArenaSharingUrl;
    // An empty one would lead to the platform, and take the session there.
    if (!address) return throwError(() => new Error('The arena has no address'));
    return this.http.post<ArenaReply | null>(address, arenaPost(...ticket));
  }
}
