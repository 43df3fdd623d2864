import { IcParams } from '../../core/config/app-config';

const HOUR = 3_600_000;
const SECOND = 1000;

/** How long a closed promotion stays away, and how long its first picture stands before it can be closed. */
export const promotionTimes = (icParams: IcParams): { period: number; timeout: number } => ({
  period: numberOf(icParams.commercialPopupShowingPeriod, 24) * HOUR,
  timeout: (numberOf(icParams.commercialPopupCloseTimeout, 5) || 5) * SECOND,
});

/** `lastClosed` is what the device holds. A time that is still to come was written by another clock. */
export const isPromotionDue = (lastClosed: unknown, now: number, period: number): boolean =>
  typeof lastClosed !== 'number' || lastClosed > now || now - lastClosed > period;

function numberOf(text: string | undefined, otherwise: number): number {
  const number = text ? Number(text) : NaN;
  return number >= 0 ? number : otherwise;
}
