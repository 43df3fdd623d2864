import { ValidatorFn } from '@angular/forms';

export interface AmountLimits {
  least?: number | null;
  most?: number | null;
}

/**
 * An amount above 0, else it counts as missing, and within the limits of the moment. One that isn't set doesn't limit.
 * The reasons are `required`, `min` and `max`, with the limit as `{{min}}` and `{{max}}`.
 */
export const amountWithin =
  (limits: () => AmountLimits = () => ({})): ValidatorFn =>
  ({ value }) => {
    const amount = Number(value);
    const { least, most } = limits();
    if (!(amount > 0)) return { required: true };
    if (least && amount < least) return { min: { min: least } };
    return most && amount > most ? { max: { max: most } } : null;
  };
