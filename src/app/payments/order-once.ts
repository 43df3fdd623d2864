import { inject } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { BalanceService } from '../account/balance.service';
import { UserSteps } from '../core/analytics/user-steps';
import { newUuid } from '../core/device/uuid';
import { Send, submitOnce } from '../core/http/submit-once';
import { Overlays } from '../core/overlays/overlays.service';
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
   * of a GET: by it, the platform takes what a browser repeats only once.
   */
  run: (send: Send, requestUuid: string, ...details: Details) => Promise<OrderOutcome | null>;
  /** When there was no answer, or one that is an error. As a rule, nothing has moved then. */
  failed?: (error: unknown) => OrderOutcome;
}

/**
 * The one way to send money in or out: `submitOnce`, and what is due after every answer. Keep what it makes in a field of
 * a service.
 */
export function orderOnce<Details extends unknown[]>({ run, failed }: Order<Details>) {
  const balances = inject(BalanceService);
  const overlays = inject(Overlays);
  const steps = inject(UserSteps);
  const text = texts();
  // What tells of a dead line can't be loaded over it.
  import('@ionic/angular/alert-controller').catch(() => undefined);

  return submitOnce({
    run: (send, ...details: Details) => run(send, newUuid(), ...details),
    failed: failed ?? ((): OrderOutcome => ({ message: text('global.error'), isFailedDeposit: true })),
    tell: async ({ message = '', header, open, buttons = [], isFailedDeposit }: OrderOutcome) => {
      balances.refresh();
      if (isFailedDeposit) steps.tell({ kind: 'deposit failed' });
      const [heading, words] = header ? [header, message] : [message, ''];
      if (open) await open();
      else if (message) await overlays.tellOutcome(heading, words, [...buttons, { text: text('global.ok') }]);
    },
  });
}
