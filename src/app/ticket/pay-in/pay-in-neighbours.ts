import { inject, InjectionToken, Type } from '@angular/core';
import type { AlertButton } from '@ionic/core';

/** Tells the user what came of a pay-in. */
export interface TicketAlerts {
  /** The message may hold the platform's markup. Without buttons there is "OK". */
  ticketAlert(
    header: string,
    message: string,
    kind: 'success' | 'warning' | 'error',
    buttons?: AlertButton[],
  ): unknown;
  /** Shows the code that the counter asks for. The message may hold the platform's markup. */
  expressTicketAlert(
    title: string,
    message: string,
    codeLabel: string,
    ticketCode: string,
    info: string,
  ): unknown;
  /** The ticket that a flow reports by itself, so that its notifications need no toast. */
  setTicketUuidInProcessing(uuid: string | null): void;
  setIsFreebetInProcessing(freeBet: boolean | null): void;
}

/** Which bet a ticket is, for a player who may have another one on the slip by now. */
export interface AwaitedBet {
  /** "Home – Away" of each. */
  matches: readonly string[];
  stake: number;
  /** The slip holds another bet, which must not be taken for this one. */
  isEarlier?: boolean;
  /** What the platform has decided, where that is known already. */
  decision?: 'BET' | 'PAYIN_DENIED';
}

/** Follows a ticket that the platform does not decide at once. */
export interface TicketAuthorization {
  /** Called before the request goes out: the outcome can be faster than the reply. */
  listenForOutcome(ticketUuid: string): void;
  /** The reply itself was the outcome. */
  stopListening(ticketUuid: string): void;
  /**
   * Starts the clock of the wait. The outcome may have come since `listenForOutcome`, or, for a ticket found
   * after a failure or a restart, stand in the stored notifications. Ends when the player has been told; false
   * when that was only that there is no confirmation.
   */
  handleAuthorizationRequired(ticketUuid: string, isBetBuilder: boolean, bet?: AwaitedBet): Promise<boolean>;
  /** For a player who has read that. Ends when the outcome has been told, however late. */
  tellOnceKnown(ticketUuid: string, isBetBuilder: boolean, bet: AwaitedBet): Promise<void>;
  /** Each ticket that was paid in has one outcome. */
  sendTicketPayedInSuccessfully(ticketUuid: string, placed: boolean): void;
}

/** Load the services when the first slip is paid in. */
export const TICKET_ALERTS = new InjectionToken<() => Promise<Type<TicketAlerts>>>('ticket-alerts');
export const TICKET_AUTHORIZATION = new InjectionToken<() => Promise<Type<TicketAuthorization>>>(
  'ticket-authorization',
);

/** Loads both ahead of a pay-in: what follows it has to be there when the line is down. */
export function payInParts(): () => void {
  const parts = [inject(TICKET_ALERTS), inject(TICKET_AUTHORIZATION)];
  return () => {
    Promise.all(parts.map((load) => load())).catch(() => undefined);
  };
}
