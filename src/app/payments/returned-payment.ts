import { computed, DestroyRef, effect, inject, Signal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from, map, Observable } from 'rxjs';
import { BalanceService } from '../account/balance.service';
import { UserSteps } from '../core/analytics/user-steps';
import { keptResource } from '../core/http/kept-resource';
import type { Load } from '../core/ui/load-state.component';
import { listenFor } from '../notifications/listen-for';
import { NotificationService } from '../notifications/notification.service';
import { CardPaymentRequest, PaymentStatus } from './deposit-records';

interface Checked {
  depositRequest?: CardPaymentRequest | null;
}

export interface ReturnedPayment<Reply> {
  /** For `wz-payment-outcome`; null when there is none to show, or no longer. */
  load: Signal<Load | null>;
  reply: Signal<(Reply & { depositRequest: CardPaymentRequest }) | null>;
  close: () => void;
}

/**
 * What came of the payment that a player comes back from. It is asked for at once, and again when the platform tells that
 * the money has come. Call it where the page is created.
 */
export function returnedPayment<Reply extends Checked>(
  uuid: string | null | undefined,
  check: (uuid: string) => Observable<Reply>,
): ReturnedPayment<Reply> {
  const balances = inject(BalanceService);
  const steps = inject(UserSteps);
  const isOpen = signal(!!uuid);
  const resource = keptResource({
    params: () => (isOpen() && uuid ? uuid : undefined),
    stream: (asked) => check(asked).pipe(map(withRequest)),
  });
  /** The platform has told that the money is here. An answer from before that, or none since, says nothing else. */
  const isPaid = signal(false);
  const reply = computed(() => {
    if (!resource.hasValue()) return null;
    const answer = resource.value();
    if (!isPaid()) return answer;
    return { ...answer, depositRequest: { ...answer.depositRequest, status: PaymentStatus.PAID } };
  });
  const status = computed(() => reply()?.depositRequest.status);

  effect(() => {
    const known = status();
    if (known === undefined) return;
    untracked(() => {
      balances.refresh();
      const isUndecided = known === PaymentStatus.PAID || known === PaymentStatus.OPEN;
      if (!isUndecided) steps.tell({ kind: 'deposit failed' });
    });
  });
  if (uuid) {
    const listening = listenFor(
      inject(NotificationService),
      ({ notificationType, data }) => notificationType === 'DEPOSIT' && data?.depositUuid === uuid,
    );
    from(listening.answer())
      .pipe(takeUntilDestroyed())
      .subscribe((news) => {
        if (!news) return;
        isPaid.set(true);
        resource.reload();
      });
    inject(DestroyRef).onDestroy(() => {
      listening.stop();
    });
  }
  return {
    load: computed(() => (isOpen() ? resource : null)),
    reply,
    close: () => {
      isOpen.set(false);
    },
  };
}

function withRequest<Reply extends Checked>(reply: Reply) {
  const { depositRequest } = reply;
  if (!depositRequest) throw new Error('The platform knows of no such payment');
  return { ...reply, depositRequest };
}
