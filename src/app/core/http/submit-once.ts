import { computed, Signal, signal } from '@angular/core';
import { firstValueFrom, Observable, Subject, takeUntil, timeout } from 'rxjs';
import { whenSessionEnds } from '../session/when-session-ends';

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
 * of it, another tap does nothing, and a button can follow `isRunning`. All of that belongs to one session: once it
 * has ended, nothing more is sent or told, and the next player can send at once.
 */
export function submitOnce<Order extends unknown[], Outcome>({
  run,
  failed,
  tell,
}: Submission<Order, Outcome>): Submit<Order> {
  /** Of the submission under way: emits when its player has left. */
  const running = signal<Subject<void> | null>(null);
  whenSessionEnds(() => {
    const left = running();
    running.set(null);
    left?.next();
  });

  const outcomeOf = async (order: Order, left: Subject<void>): Promise<Outcome | null> => {
    let isSent = false as boolean; // `send` changes it.
    const send: Send = (request, longestAnswer = LONGEST_ANSWER) => {
      if (running() !== left) throw new Error('The player has left');
      isSent = true;
      return firstValueFrom(request.pipe(timeout(longestAnswer), takeUntil(left)));
    };
    try {
      return await run(send, ...order);
    } catch (error) {
      if (running() !== left) return null;
      if (!isSent) throw error;
      console.error('What became of a request is not known', error);
      return failed(error);
    }
  };

  const submit = async (...order: Order): Promise<void> => {
    if (running()) return;
    const left = new Subject<void>();
    running.set(left);
    try {
      const outcome = await outcomeOf(order, left);
      if (outcome !== null && running() === left) await tell(outcome);
    } finally {
      if (running() === left) running.set(null);
    }
  };
  return Object.assign(submit, { isRunning: computed(() => running() !== null) });
}
