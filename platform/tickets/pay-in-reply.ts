/** What the platform answers to a pay-in. */
export interface PayInReply {
  payInResponse: 'ACCEPTED' | 'AUTHORIZATION_REQUIRED' | 'REFUSED';
  message?: string;
  messageCode?: number;
  messageParams?: string[];
  /** By match code. */
  transactionErrorMessages?: Partial<Record<string, MatchMessage[]>>;
  expressTicket?: boolean;
  ticket?: { code: string; uuid: string };
}

export interface MatchMessage {
  message: string;
  messageCode: number;
  messageParams: string[];
}

/** Why a ticket isn't taken. */
export class NotTaken extends Error {
  constructor(
    message: string,
    readonly reply: Omit<PayInReply, 'payInResponse' | 'message'> = {},
  ) {
    super(message);
  }
}

/** What the client knows by its code. */
export const codes = {
  oddChanged: 1003,
  started: 1001,
  notOffered: 1002,
  /** Its message names a match by the code in parameter 1; parameters count from 0. */
  ofMatch: 10332,
  /** The client offers a deposit. */
  tooPoor: 10355,
  general: 10001,
};
