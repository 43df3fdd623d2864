import { Pipe, PipeTransform } from '@angular/core';

const GOAL_MINUTES = ['firstGoalMinutes', 'lastGoalMinutes'];

/** The line of a tip: a head start with its sign, a minute with its mark. */
@Pipe({ name: 'handicapDisplay' })
export class HandicapDisplayPipe implements PipeTransform {
  transform(
    value: string | null | undefined,
    specialBetValueType?: string | null,
    handicapParam?: string | null,
  ): string {
    if (!value) return '';
    if (specialBetValueType === 'HANDICAP' && Number(value.split('/')[0]) > 0)
      return value.startsWith('+') ? value : `+${value}`;
    const isMinute = specialBetValueType === 'OVER_UNDER' && GOAL_MINUTES.includes(handicapParam ?? '');
    return isMinute && Number(value) > 0 ? `${value}'` : value;
  }
}
