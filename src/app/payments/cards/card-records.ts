import type { CardPaymentRequest } from '../deposit-records';

/** The fields that Monri wants, filled in and signed by the platform, in their order. */
export const MONRI_FIELDS = [
  'transaction_type',
  'amount',
  'authenticity_token',
  'order_info',
  'ch_address',
  'ch_city',
  'ch_country',
  'ch_email',
  'ch_full_name',
  'ch_phone',
  'ch_zip',
  'currency',
  'digest',
  'order_number',
  'language',
  'whitelisted_pan_tokens',
  'tokenize_pan_offered',
  'tokenize_pan',
  'tokenize_brands',
] as const;

export type MonriFormData = Partial<Record<(typeof MONRI_FIELDS)[number], string | null>>;

/** The signed fields of the firm whose page takes the place of the client. */
export type PaymentFormData = Record<
  | 'amountStr'
  | 'clientid'
  | 'storetype'
  | 'trantype'
  | 'currency'
  | 'oid'
  | 'okUrl'
  | 'failUrl'
  | 'lang'
  | 'rnd'
  | 'hash',
  string
>;

export interface PaymentOrderReply {
  betResponse?: { zorbResponseStatus: string; message?: string | null } | null;
  payment?: PaymentFormData | null;
}

/** What the firm says of a payment; shown as it comes. */
export type TransactionalInfo = Partial<
  Record<'transId' | 'authCode' | 'trxDate' | 'response' | 'mdStatus' | 'procReturnCode', string | null>
>;

export interface TransactionCheckReply {
  depositRequest?: CardPaymentRequest | null;
  transactionalInfo?: TransactionalInfo | null;
}

/** From which kind of client a payment starts. */
export type AsoftChannel = 'mobile-app' | 'pwa' | 'mobile-web';

export interface AsoftInitData {
  browserRedirectionURL: string;
  paymentid: string;
}

export interface AsoftOrderDetails {
  paymentid?: string | null;
  /** "valid" for an order that has got as far as a transaction. */
  type?: string | null;
  amt?: number | null;
  tranid?: string | null;
  ref?: string | null;
  auth?: string | null;
  msgDateTime?: string | null;
  result?: string | null;
  responsecode?: string | null;
  errorTranslation?: string | null;
}

export interface AsoftCheckResult {
  depositRequest?: CardPaymentRequest | null;
  orderDetails?: AsoftOrderDetails | null;
}

/** How a payment with a card's data has ended. */
export interface MotoPaymentResult {
  action?: number | string | null;
  result?: string | null;
  responsecode?: number | string | null;
  errorCode?: string | null;
}
