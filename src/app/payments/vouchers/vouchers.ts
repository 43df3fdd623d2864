import { Injector } from '@angular/core';
import { ValidatorFn, Validators } from '@angular/forms';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { ZorbResponse } from '../../core/http/zorb-response';
import { XPayVoucherProvider, XPayVoucherService } from './x-pay-voucher.service';

export interface VoucherOrder {
  code: string;
  pin: string;
  amount: number | null;
}

interface VoucherField {
  label: string;
  /** Only digits can be typed into it. */
  isNumber?: true;
}

/** A sentence that ends with a link: to a page of the client, or to the address in a client parameter. */
export interface VoucherNote {
  text: string;
  link: string;
  route?: string;
  parameter?: string;
  /** It stands there also while the operator has set no address. */
  always?: boolean;
}

/** One kind of voucher. All texts are text keys. */
export interface Voucher {
  heading: string;
  button: string;
  code: VoucherField;
  codeRule: ValidatorFn;
  pin?: VoucherField;
  hasAmount?: true;
  /** The client parameter with the address of the terms, where they have to be accepted. */
  terms?: string;
  /** Only a person may send it, and after a refusal not at once again. */
  isGuarded?: true;
  notes?: readonly VoucherNote[];
  /** Shows where the code stands. */
  picture?: string;
  send: (
    injector: Injector,
    order: VoucherOrder,
    requestUuid: string,
    captcha: string,
  ) => Observable<ZorbResponse>;
}

const guarded = (provider: XPayVoucherProvider, heading: string, places: string): Voucher => ({
  heading,
  button: 'profile_transfer.activate',
  code: { label: 'kliker_code', isNumber: true },
  codeRule: Validators.pattern(/^\d{14}$/),
  isGuarded: true,
  notes: [{ text: 'kliker_message_3', link: 'kliker_message_3_here', parameter: places, always: true }],
  picture: `${provider.toLowerCase()}-voucher.jpg`,
  send: (injector, { code }, requestUuid, captcha) =>
    injector.get(XPayVoucherService).activateXPayVoucher(code, captcha, provider, requestUuid),
});

export const vouchers = {
  'i-pay': {
    heading: 'profile_withdrawal.activate_ipay_voucher',
    button: 'profile_transfer.activate',
    code: { label: 'ipay.inputCode' },
    codeRule: Validators.required,
    pin: { label: 'ipay.inputPin' },
    hasAmount: true,
    notes: [
      { text: 'ipay.message1', link: 'ipay.here', route: '/way-of-payin' },
      { text: 'ipay.message2', link: 'ipay.here', parameter: 'externalLinks.buyingIPayLink' },
      { text: 'ipay.message3', link: 'ipay.here', parameter: 'externalLinks.checkIPayAndTransactions' },
    ],
    picture: 'iPay-confirmation.jpg',
    send: (injector, { code, pin, amount }, requestUuid) =>
      injector
        .get(PlatformApi)
        .put('/profile/activateIPayVoucher.html', { code, pin, amount }, { requestUuid }),
  },
  kliker: guarded('KLIKER', 'profile_withdrawal.activate_kliker_voucher', 'klikerPlaceUrl'),
  xbon: guarded('XBON', 'profile_withdrawal.activate_xbon_voucher', 'xBonPlaceUrl'),
  plain: {
    heading: 'profile_withdrawal.activate_voucher',
    button: 'profile_transfer.activate',
    code: { label: 'nx_activeVoucher.inputCode' },
    codeRule: Validators.required,
    pin: { label: 'activeVoucher.inputPin', isNumber: true },
    send: (injector, { code, pin }, requestUuid) =>
      injector.get(PlatformApi).postForm('/profile/activateVoucher.json', { code, pin }, { requestUuid }),
  },
  'a-bon': {
    heading: 'deposit.a-bon-voucher.title',
    button: 'aircash.activate_coupon',
    code: { label: 'aircash.enter_coupon_code', isNumber: true },
    codeRule: Validators.required,
    terms: 'aircash.termsAndConditions',
    send: (injector, { code: couponCode }, requestUuid) =>
      injector
        .get(PlatformApi)
        // The platform's own address does end twice.
        .post('/aircash/activate-a-bon.html.html', null, { couponCode, requestUuid }),
  },
} satisfies Record<string, Voucher>;

export type VoucherKind = keyof typeof vouchers;
