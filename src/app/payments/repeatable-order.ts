import { HttpErrorResponse } from '@angular/common/http';
import { whenSessionEnds } from '../core/session/when-session-ends';
import { texts } from '../core/texts/texts';
import { orderOnce, OrderOutcome } from './order-once';

interface RepeatableOrder<Details extends unknown[]> {
  run: Parameters<typeof orderOnce<Details>>[0]['run'];
  /** What makes it the same order when it is sent again. */
  identity: (...details: Details) => unknown;
}

/**
 * `orderOnce` for what may have moved money without an answer. Sent again unchanged, the order keeps its `requestUuid`:
 * nothing is paid twice, and the player reads what came of it.
 */
export function repeatableOrder<Details extends unknown[]>({ run, identity }: RepeatableOrder<Details>) {
  const text = texts();
  let unanswered: { order: string; requestUuid: string; details: Details } | null = null;
  whenSessionEnds(() => {
    unanswered = null;
  });

  const submit = orderOnce({
    run: async (send, newUuid, ...details: Details) => {
      const order = JSON.stringify(identity(...details));
      const requestUuid = unanswered?.order === order ? unanswered.requestUuid : newUuid;
      unanswered = { order, requestUuid, details };
      const outcome = await run(send, requestUuid, ...details);
      unanswered = null;
      return outcome;
    },
    failed: (error): OrderOutcome => {
      const refusal = refusalIn(error);
      if (refusal) {
        unanswered = null;
        return { message: refusal, isFailedDeposit: true };
      }
      const handler = (): void => {
        if (unanswered) void submit(...unanswered.details);
      };
      return {
        message: text('payment.unanswered'),
        buttons: [{ text: text('global.try_again'), handler }],
      };
    },
  });
  return submit;
}

/** An error with a message is an answer, in the platform's words. */
function refusalIn(error: unknown): string | null {
  const body = error instanceof HttpErrorResponse ? (error.error as { message?: unknown } | null) : null;
  return typeof body?.message === 'string' && body.message ? body.message : null;
}
