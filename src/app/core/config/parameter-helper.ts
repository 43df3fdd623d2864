/*
 * Reads AppConfig anew on each call and keeps no copy, so callers see a reload or a pushed change
 * at once. Parameters that hold tables are turned into text here and parsed by the functions in
 * parameters.
 */
import { AppConfig } from './app-config';
import {
  applyChange,
  bonusPercent,
  keyValuePairs,
  ParameterContent,
  ParameterLevel,
  ParameterUpdateMessage,
  payoutPerRiskLevel,
} from './parameters';

/** Access to the parameters and client parameters that are in force now. */
export const ParameterHelper = {
  getParameterValue(name: string): ParameterContent {
    return AppConfig.parameterValueMap[name]?.value ?? null;
  },

  getIcParameterValue(key: string): string | undefined {
    return AppConfig.icParams[key];
  },

  getParameterLevelNum(name: string): number | undefined {
    return ParameterLevel[name];
  },

  // An ignored change gives back the same map, an applied one a new map. Code that holds on to the
  // old map won't see the change.
  updateParameter(message: ParameterUpdateMessage): void {
    AppConfig.parameterValueMap = applyChange(AppConfig, message);
  },

  getBonusForNumberOfMatches(matches: number, live: boolean): number | null {
    const table = ParameterHelper.getParameterValue(live ? 'BONUS_PARAMETERS_LIVE' : 'BONUS_PARAMETERS');
    return table === null ? null : bonusPercent(String(table), matches);
  },

  getMaxPayoutPerRiskLevel(): Map<number, number> | null {
    const table = ParameterHelper.getParameterValue('BET_MAX_PAYOUT_PER_RISK_LEVEL');
    return table === null ? null : payoutPerRiskLevel(String(table));
  },

  convertDezavTokenToMap(text: string | null): Map<string, string | undefined> {
    // Splitting an empty text would yield one entry with an empty key, so it gets an empty map
    // instead.
    return text ? keyValuePairs(text) : new Map<string, undefined>();
  },
};

/** Null when the operator hasn't set it. */
export function numberParameter(name: string): number | null {
  const value = ParameterHelper.getParameterValue(name);
  // Number turns both null and "" into 0, which would make an unset limit look like a limit of
  // zero. NaN marks them as missing, and unreadable text ends up null the same way.
  const number = value === null || value === '' ? NaN : Number(value);
  return Number.isFinite(number) ? number : null;
}

/** A switch that the operator hasn't set is off. */
export const isParameterOn = (name: string): boolean =>
  String(ParameterHelper.getParameterValue(name)) === 'true';
