import { Signal, signal } from '@angular/core';
import { firstValueFrom, Observable, timeout } from 'rxjs';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 30_000;

/** Ends with the reply, and fails when there is none in time. */
export type Send = <Reply>(request: Observable<Reply>, longestAnswer?: number) => Promise<Reply>;

interface Submission<Order extends unknown[], Outcome> {
  /** From the tap to what the player will be told; null when nothing was sent after all. */
  run: (send: Send, ...order: Order) => Promise<Outcome | null>;
  /** What the player is told when something fails after that: the money may have moved all the same. */
  failed: (error: unknown) => Outcome;
  tell: (outcome: Outcome) => unknown;
}

type Submit<Order extends unknown[]> = ((...order: Order) => Promise<void>) & { isRunning: Signal<boolean> };

/**
 * Makes the operation that sends money; keep it in a field of a service. Until the player has been told what came
 * of it, another tap does nothing, and a button can follow `isRunning`.
 */
export function submitOnce<Order extends unknown[], Outcome>({
  run,
  failed,
  tell,
}: Submission<Order, Outcome>): Submit<Order> {
  const running = signal(false);

  const outcomeOf = async (order: Order): Promise<Outcome | null> => {
    let isSent = false as boolean; // `send` changes it.
    const send: Send = (request, longestAnswer = LONGEST_ANSWER) => {
      isSent = true;
      return firstValueFrom(request.pipe(timeout(longestAnswer)));
    };
    try {
      return await run(send, ...order);
    } catch (error) {
      if (!isSent) throw error;
      console.error('What became of a request is not known', error);
      return failed(error);
    }
  };

  const submit = async (...order: Order): Promise<void> => {
    if (running()) return;
    running.set(true);
    try {
      const outcome = await outcomeOf(order);
      if (outcome !== null) await tell(outcome);
    } finally {
      running.set(false);
    }
  };
  return Object.assign(submit, { isRunning: running.asReadonly() });
}
