import type { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { AlertButton } from '@ionic/core';
import { distinctUntilChanged, filter, skip } from 'rxjs';
import { BalanceService } from '../account/balance.service';
import { UserSteps } from '../core/analytics/user-steps';
import { newUuid } from '../core/device/uuid';
import { reasonOf } from '../core/forms/submit-form';
import { Send, submitOnce } from '../core/http/submit-once';
import { Overlays } from '../core/overlays/overlays.service';
import { playerChanges } from '../core/session/player-changes';
import { texts } from '../core/texts/texts';

/** What has become of an order. */
export interface OrderOutcome {
  /** What the player reads. Without it, the page shows what comes next. */
  message?: string;
  /** Stands above the message. */
  header?: string;
  /** What the player reads when it takes more than an alert. */
  open?: () => Promise<unknown>;
  /** Ways out, beside the button that closes. */
  buttons?: AlertButton[];
  /** A deposit that has brought no money. */
  isFailedDeposit?: boolean;
}

interface Order<Details extends unknown[]> {
  /**
   * From the tap to the answer. `requestUuid` belongs into the query of the one request that orders or moves money, also
   * of a GET: by it, the platform takes what is sent again only once. Throw when the answer says neither yes nor no.
   */
  run: (send: Send, requestUuid: string, ...details: Details) => Promise<OrderOutcome | null>;
  /**
   * For what may have moved money without an answer: what makes it the same order when it is sent again. Until its answer
   * is clear it keeps its `requestUuid`: nothing is paid twice, and the player reads what came of it.
   */
  identity?: (...details: Details) => unknown;
  /** The same can be meant a second time, unlike a code that is good once: after five minutes it counts as new. */
  canRecur?: boolean;
  /** When the platform has surely taken nothing. */
  refused?: (message: string) => OrderOutcome;
  /** When there was no clear answer. Without an `identity`, also when it was refused: as a rule, nothing has moved then. */
  failed?: (error: unknown) => OrderOutcome;
}

interface Attempt {
  requestUuid: string;
  sentAt: number;
  /** The answer to an earlier one was lost. */
  isRepeated: boolean;
}

/** Milliseconds. */
const NEW_AFTER = 300_000;

/**
 * The one way to send money in or out: `submitOnce`, and what is due after every answer. Keep what it makes in a field of
 * a service.
 */
export function orderOnce<Details extends unknown[]>({
  run,
  identity,
  canRecur = false,
  refused = (message) => ({ message, isFailedDeposit: true }),
  failed,
}: Order<Details>) {
  const balances = inject(BalanceService);
  const overlays = inject(Overlays);
  const steps = inject(UserSteps);
  const text = texts();

  const nameOf = (details: Details) => JSON.stringify(identity?.(...details)) as string | undefined;
  /** By the names of their orders, until the answer is clear. */
  const attempts = new Map<string | undefined, Attempt>();
  // Whoever was only signed out comes back to the same orders, and a player's record may come later than their orders.
  playerChanges()
    .pipe(
      filter((player) => player !== null),
      distinctUntilChanged(),
      skip(1),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      attempts.clear();
    });

  const submit = submitOnce({
    run: async (send, ...details: Details) => {
      const name = nameOf(details);
      const sentAt = Date.now();
      const earlier = name && attempts.get(name);
      const isRepeated = !!earlier && !(canRecur && sentAt - earlier.sentAt >= NEW_AFTER);
      const requestUuid = isRepeated ? earlier.requestUuid : newUuid();
      attempts.set(name, { requestUuid, sentAt, isRepeated });
      const outcome = await run(send, requestUuid, ...details);
      attempts.delete(name);
      return outcome;
    },
    failed: (error, details): OrderOutcome => {
      const name = nameOf(details);
      const reason = reasonOf(error);
      const isSignedOut = reason === 'form.signed_out';
      // Without a session, nobody says what came of an earlier attempt.
      const isClear = isSignedOut ? !attempts.get(name)?.isRepeated : !!identity;
      if (reason && isClear) {
        attempts.delete(name);
        const answer = (error as HttpErrorResponse).error as { message?: string | null } | null;
        return refused((!isSignedOut && answer?.message) || text(reason));
      }
      if (failed) return failed(error);
      if (!identity) return { message: text('global.error'), isFailedDeposit: true };
      const handler = (): void => {
        if (attempts.has(name)) void submit(...details);
      };
      // Whoever has been signed out has to sign in before another try can tell anything.
      const buttons = isSignedOut ? [] : [{ text: text('global.try_again'), handler }];
      return { message: text('payment.unanswered'), buttons };
    },
    tell: async ({ message = '', header, open, buttons = [], isFailedDeposit }: OrderOutcome) => {
      balances.refresh();
      if (isFailedDeposit) steps.tell({ kind: 'deposit failed' });
      const [heading, words] = header ? [header, message] : [message, ''];
      if (open) await open();
      else if (message) await overlays.tellOutcome(heading, words, [...buttons, { text: text('global.ok') }]);
    },
  });
  return submit;
}
