import type { ZorbResponse } from '../../core/http/zorb-response';

/** On "OK", the message is the code. */
export interface TransferCodeReply {
  zorbResponse?: ZorbResponse | null;
}

export interface TransferReply {
  zorbResponse?: ZorbResponse | null;
  /** What has come, on "OK". */
  transferRequest?: { amount: number; currency?: { ccy: string } | null } | null;
}
