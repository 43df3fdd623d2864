import { inject, Injectable, Injector } from '@angular/core';
import { texts } from '../../core/texts/texts';
import { orderOnce, OrderOutcome } from '../order-once';
import { VoucherKind, VoucherOrder, vouchers } from './vouchers';

/** Pays vouchers in, and tells what came of it. */
@Injectable({ providedIn: 'root' })
export class VoucherDeposits {
  private readonly injector = inject(Injector);
  private readonly text = texts();

  /** `answered` is told the platform's answer, if there is one. */
  readonly activate = orderOnce({
    identity: (kind, order) => [kind, order],
    run: async (
      send,
      requestUuid,
      kind: VoucherKind,
      order: VoucherOrder,
      captcha: string,
      answered: (status: string) => void,
    ): Promise<OrderOutcome> => {
      const reply = await send(vouchers[kind].send(this.injector, order, requestUuid, captcha));
      const { zorbResponseStatus: status, message } = reply;
      answered(status);
      return {
        message: message || this.text(OWN_WORDS[status]),
        isFailedDeposit: status === 'ERROR',
      };
    },
  });
}

/** For an answer without a text. */
const OWN_WORDS = {
  OK: 'voucher.paid',
  ERROR: 'profile_withdrawal.activate_voucher_server_error',
  CAPTCHA_ERROR: 'profile_transfer.err_capctha',
};
