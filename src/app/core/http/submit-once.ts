import { HttpErrorResponse } from '@angular/common/http';
import { computed, Signal, signal } from '@angular/core';
import { firstValueFrom, Observable, Subject, takeUntil, tap, timeout } from 'rxjs';
import { whenSessionEnds } from '../session/when-session-ends';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 30_000;

/** Ends with the reply, and fails when there is none in time. */
export type Send = <Reply>(request: Observable<Reply>, longestAnswer?: number) => Promise<Reply>;

interface Submission<Order extends unknown[], Outcome> {
  /** From the tap to what the player will be told; null when nothing was sent after all. */
  run: (send: Send, ...order: Order) => Promise<Outcome | null>;
  /** What the player is told when something fails after that: the money may have moved all the same. */
  failed: (error: unknown, order: NoInfer<Order>) => Outcome;
  tell: (outcome: Outcome) => unknown;
}

type Submit<Order extends unknown[]> = ((...order: Order) => Promise<void>) & { isRunning: Signal<boolean> };

/** What is under way for one player. */
class Errand {
  readonly left = new Subject<void>();
  hasLeft = false;
  /** By the answer itself, as when a new password ends all sessions: its player is still there to read it. */
  endedSession = false;
}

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
  // What tells of a dead line can't be loaded over it.
  import('@ionic/angular/alert-controller').catch(() => undefined);

  const running = signal<Errand | null>(null);
  whenSessionEnds(() => {
    const errand = running();
    running.set(null);
    // An answer that ends the session comes right after this.
    queueMicrotask(() => {
      if (!errand || errand.endedSession) return;
      errand.hasLeft = true;
      errand.left.next();
    });
  });

  const outcomeOf = async (order: Order, errand: Errand): Promise<Outcome | null> => {
    let isSent = false as boolean; // `send` changes it.
    const send: Send = (request, longestAnswer = LONGEST_ANSWER) => {
      if (errand.hasLeft) throw new Error('The player has left');
      isSent = true;
      const look = (): void => {
        errand.endedSession = running() !== errand;
      };
      const answer = request.pipe(timeout(longestAnswer), tap({ next: look, error: look }));
      return firstValueFrom(answer.pipe(takeUntil(errand.left)));
    };
    try {
      return await run(send, ...order);
    } catch (error) {
      if (errand.hasLeft) return null;
      if (!isSent) throw error;
      console.error('What became of a request is not known', error);
      return failed(error, order);
    }
  };

  const submit = async (...order: Order): Promise<void> => {
    if (running()) return;
    const errand = new Errand();
    running.set(errand);
    try {
      const outcome = await outcomeOf(order, errand);
      if (outcome !== null && !errand.hasLeft) await tell(outcome);
    } finally {
      if (running() === errand) running.set(null);
    }
  };
  return Object.assign(submit, { isRunning: computed(() => running() !== null) });
}

/** For `failed`: whether the platform has surely taken nothing. */
export const isRefused = (error: unknown): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
