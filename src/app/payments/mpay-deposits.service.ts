import { inject, Injectable } from '@angular/core';
import { texts } from '../core/texts/texts';
import { MPayService, MpayReply } from './mpay.service';
import { orderOnce, OrderOutcome } from './order-once';

/** Deposits from a phone's wallet: one step asks for the money, the next one confirms that it is the owner's phone. */
@Injectable({ providedIn: 'root' })
export class MpayDeposits {
  private readonly mpay = inject(MPayService);
  private readonly text = texts();

  /** `accepted` runs when the phone is sent its code. */
  readonly ask = orderOnce({
    identity: (phoneNumber, amount, promoCode) => [phoneNumber, amount, promoCode],
    canRecur: true,
    run: async (
      send,
      requestUuid,
      phoneNumber: string,
      amount: number,
      promoCode: string,
      accepted: () => void,
    ) => {
      const order = { phoneNumber, amount: String(amount), promoCode: promoCode || null };
      const reply = await send(this.mpay.createDeposit(order, requestUuid));
      if (reply.resp) return this.refused(reply);
      accepted();
      return { message: reply.msg || this.text('mpay.confirm.text') };
    },
  });

  /** The same when the money is there, which the list of deposits shows. */
  readonly confirm = orderOnce({
    identity: (depositUuid, otp) => [depositUuid, otp],
    run: async (send, requestUuid, depositUuid: string, otp: string, accepted: () => void) => {
      const reply = await send(this.mpay.confirmDeposit(depositUuid, otp, requestUuid));
      if (reply.resp) return this.refused(reply);
      accepted();
      return {};
    },
  });

  private refused({ msg }: MpayReply): OrderOutcome {
    return {
      message: msg || this.text('profile_withdrawal.activate_voucher_server_error'),
      isFailedDeposit: true,
    };
  }
}
