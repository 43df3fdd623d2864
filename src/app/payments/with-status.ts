import { PaymentStatus } from './deposit-records';

/** Some installations leave out whatever is 0, and a deposit of the status 0 is paid. */
export const withStatus = <Payment extends { status: number }>(payment: Payment): Payment => ({
  ...payment,
  status: payment.status || PaymentStatus.PAID,
});

/** The same for an answer about one deposit. */
export const withOutcome = <Reply extends { depositRequest?: { status: number } | null }>(
  reply: Reply,
): Reply => (reply.depositRequest ? { ...reply, depositRequest: withStatus(reply.depositRequest) } : reply);
