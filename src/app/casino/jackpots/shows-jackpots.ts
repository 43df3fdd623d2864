import { ParameterHelper } from '../../core/config/parameter-helper';

/** Whether the operator shows jackpots at all. */
export const showsJackpots = (): boolean =>
  [true, 1, '1'].includes(ParameterHelper.getParameterValue('ZORB_SHOW_JACKPOT') ?? '');

/** Whether there is a jackpot beside those of the casino. */
export const showsScheduledJackpot = (): boolean =>
  showsJackpots() && !!ParameterHelper.getParameterValue('JACKPOT_SCHEDULED_CONFIG');
