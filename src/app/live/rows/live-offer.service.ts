import { formatDate } from '@angular/common';
import { Injectable } from '@angular/core';

/** Phases that are shown by name; in all others the minute of the match says more. */
const NAMED_PHASE = new RegExp(
  `^(${[
    '(FIRST|SECOND|THIRD|FOURTH|FIFTH|SIXTH|SEVENTH)_(SET|MAP|INNING)',
    '(EIGHTH|NINTH|EXTRA)_INNING',
    '(FIRST|SECOND|THIRD|FORTH)_QUARTER',
    '(FIRST|SECOND|THIRD)_PERIOD',
    'FRAME([1-9]|[12][0-9]|3[0-5])',
    'SNOOKER_IN_PROGRESS|EXTRATIME(_HOCKEY|_BASKET)?|INTERRUPTED|END',
  ].join('|')})$`,
);
const PAUSE = /^((FIRST|SECOND|THIRD|FOURTH|FIFTH)_PAUSE(_LL|_CS|_D2)?|Q1_Q2_PAUSE|Q3_Q4_PAUSE)$/;
const COUNTS_DOWN = /^((FIRST|SECOND|THIRD|FORTH)_QUARTER|(FIRST|SECOND|THIRD)_PERIOD|EXTRATIME_HOCKEY)$/;
const HOCKEY_PERIOD = /^(FIRST|SECOND|THIRD)_PERIOD$/;

type Optional<T> = T | null | undefined;

/** Where a live match stands, in words. */
@Injectable({ providedIn: 'root' })
export class LiveOfferService {
  /** A translation key, or a text that is shown as it is. */
  getMinuteOrKickOffTime(
    phase: Optional<string>,
    currentMinute: Optional<number>,
    kickOffTime: number,
    sport: Optional<string>,
  ): string {
    if (phase === 'NOT_STARTED') return formatDate(kickOffTime, 'dd.MM HH:mm', 'en-US');
    const key = `match_live_status.${phase ?? ''}`;
    if (phase === 'PAUSE') return sport === 'S' ? `${key}_S` : key;
    if (phase && PAUSE.test(phase)) return sport ? `${key}_${sport}` : key;
    if (phase && (sport === 'ES' || NAMED_PHASE.test(phase))) return key;
    return currentMinute == null ? '' : `${currentMinute}'`;
  }

  /** What is left of the period, with a blank before it; in ice hockey without a clock, the minute played. */
  calculateRemainingTime(
    sport: Optional<string>,
    phase: Optional<string>,
    remainingPeriodTime: Optional<number>,
    currentPhaseMinute: Optional<number>,
  ): string {
    if (!phase || (sport !== 'B' && sport !== 'H')) return '';
    if (remainingPeriodTime != null) {
      return COUNTS_DOWN.test(phase) ? ` ${minutesAndSeconds(remainingPeriodTime)}` : '';
    }
    const hasMinute = sport === 'H' && currentPhaseMinute != null && HOCKEY_PERIOD.test(phase);
    return hasMinute ? ` ${currentPhaseMinute}'` : '';
  }
}

const minutesAndSeconds = (seconds: number): string =>
  [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':');
