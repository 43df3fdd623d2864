import { computed, inject, InjectionToken, Injector, Signal, Type } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, from, Observable, switchMap } from 'rxjs';
import { AuthStateService } from '../core/session/auth-state.service';
import { getMatchesAsArray, Ticket } from './slip/ticket';

/** What the slip reads of a player's gift. */
export interface TicketGift {
  uuid: string;
  status: string;
  giftType?: string;
  /** The stake that it pays. */
  amount?: number;
  minTotalOdd?: number;
  /** Null in both this and `leagueId` means any match. */
  matchCode?: number | null;
  round?: number;
  leagueId?: number | null;
}

export interface TicketGifts {
  /** The player's gifts, at once and whenever they are loaded. */
  getGiftsAsObservable(): Observable<readonly TicketGift[] | null>;
}

/** Loads the service that knows the player's gifts. */
export const TICKET_GIFTS = new InjectionToken<() => Promise<Type<TicketGifts>>>('ticket-gifts');

/** The signed-in player's gift that can pay the slip. Call it in a field. */
export function fittingGift(ticket: Signal<Ticket>): Signal<TicketGift | null> {
  const authState = inject(AuthStateService);
  const gifts = toSignal(loadedGifts(), { initialValue: null });
  return computed(() => (authState.isAuthenticated() ? giftFor(ticket(), gifts() ?? []) : null));
}

function loadedGifts(): Observable<readonly TicketGift[] | null> {
  const injector = inject(Injector);
  const load = inject(TICKET_GIFTS, { optional: true });
  if (!load) return EMPTY;
  return from(load()).pipe(
    switchMap((type) => injector.get(type).getGiftsAsObservable()),
    catchError((error: unknown) => {
      console.error('The gifts could not be loaded', error);
      return EMPTY;
    }),
  );
}

/** The first gift that can pay the slip. */
const giftFor = (ticket: Ticket, gifts: readonly TicketGift[]): TicketGift | null =>
  gifts.find((gift) => isTicketGift(gift, ticket) && fitsMatches(gift, ticket)) ?? null;

/** Whether the player has chosen the gift for the slip. It pays only its own amount. */
export const isPaidBy = (gift: TicketGift | null, { giftUuid, payin }: Ticket): boolean =>
  gift !== null && gift.uuid === giftUuid && gift.amount === payin;

const isTicketGift = ({ status, giftType, amount, minTotalOdd = 0 }: TicketGift, ticket: Ticket): boolean =>
  status === 'ACTIVATED' && giftType === 'BT' && !!amount && !(minTotalOdd > (ticket.maxOdd ?? 0));

function fitsMatches({ matchCode, leagueId, round }: TicketGift, ticket: Ticket): boolean {
  const matches = getMatchesAsArray(ticket);
  if (!matches.every((match) => !round || match.round === round)) return false;
  if (matchCode && matches.length === 1 && matches[0]?.code === matchCode) return true;
  if (leagueId) return matches.every((match) => match.leagueId === leagueId);
  return matchCode === null && leagueId === null;
}
