import { formatDate } from '@angular/common';
import type { FreebetBonusInfo } from '../core/session/user-info';

/** A piece of a sentence, with the blanks that belong to it. */
export interface Part {
  words: string;
  isBold: boolean;
}

export type Sentence = Part[];

export const bold = (words: string): Part => ({ words, isBold: true });

/** Pieces with a blank between them, except before a mark such as "." or ",". */
export const sentence = (...pieces: (string | Part)[]): Sentence =>
  pieces.map((piece, index) => {
    const { words, isBold } = typeof piece === 'string' ? { words: piece, isBold: false } : piece;
    return { words: index === 0 || /^[.,]/.test(words) ? words : ` ${words}`, isBold };
  });

/** A number that isn't whole gets that many decimals: 60 stays 60, and 33.3333 becomes 33.33. */
export const withDecimals = (value: number, decimals = 2): string =>
  Number.isInteger(value) ? String(value) : value.toFixed(decimals);

/** How much of what has to be bet has been bet, from 0 to 100. */
export function progressOf({ requiredTurnover = 0, diff = 0 }: Partial<FreebetBonusInfo>): number {
  if (diff <= 0) return 100;
  return requiredTurnover > 0 ? Math.max(0, ((requiredTurnover - diff) / requiredTurnover) * 100) : 0;
}

/** How many times a bonus has to be bet. */
export const multiplierOf = ({ requiredTurnover = 0, bonusAmount = 0 }: Partial<FreebetBonusInfo>): number =>
  bonusAmount > 0 ? requiredTurnover / bonusAmount : 0;

const EVENTS: Partial<Record<number, string>> = {
  1: 'bonus_turnover_condition.one_event',
  2: 'bonus_turnover_condition.two_or_three_events',
  3: 'bonus_turnover_condition.two_or_three_events',
};

/**
 * What the operator says of the tickets that count, such as "1;1.50;10#4;1.20;3": number of events, an odd, and a
 * percentage. An entry that lacks one of them says nothing.
 */
export function turnoverConditions(setting: string, text: (key: string) => string): Sentence[] {
  return setting
    .split('#')
    .map((entry) => entry.split(';'))
    .filter((fields) => fields.length >= 3)
    .map(([events = '', odd = '', percentage = '']) => {
      const key = EVENTS[Number(events)] ?? 'bonus_turnover_condition.more_events';
      return fillIn(text(key), [String(Number(events)), odd, `${percentage}%`]);
    });
}

/** Each value takes the place of the next "%s". */
function fillIn(text: string, values: string[]): Sentence {
  const [first = '', ...rest] = text.split('%s');
  const parts = rest.flatMap((words, index) => [
    { words: values[index] ?? '%s', isBold: index < values.length },
    { words, isBold: false },
  ]);
  return [{ words: first, isBold: false }, ...parts];
}

/** What the operator has set, and how it is written. */
export interface Terms {
  text: (key: string) => string;
  money: (amount: number) => string;
  /** `CONDITION_FOR_BONUS_TURNOVER`; its conditions take the place of the usual sentences. */
  conditions: string;
  /** Whether the outside firm's slot games count too. */
  hasSlots: boolean;
  edition: string;
}

/** What a player still has to do for a bonus. */
export const termsOf = (bonus: FreebetBonusInfo, terms: Terms): Sentence[] =>
  terms.conditions ? conditionsOf(bonus, terms) : usualTermsOf(bonus, terms);

const SLOT_RULES: Partial<Record<string, string>> = {
  derev: 'profile_info.freebet_blocked_synot_2_ba',
  devoz: 'profile_info.freebet_blocked_synot_2_me',
};

function usualTermsOf(bonus: FreebetBonusInfo, { text, money, hasSlots, edition }: Terms): Sentence[] {
  const { minNumOfMatches, minTotalOdd } = bonus;
  const amount = bold(money(bonus.bonusAmount));
  const until = untilOf(bonus, text);
  const end = until.length > 0 ? until : ['.'];
  const blocked = sentence(
    text('profile_info.freebet_blocked_1'),
    amount,
    ',',
    text('profile_info.freebet_blocked_2'),
    bold(money(bonus.diff)),
    ...end,
    ...(minNumOfMatches ? [text('profile_info.min_num_of_matches'), bold(String(minNumOfMatches)), '.'] : []),
    ...(minTotalOdd ? [text('profile_info.min_total_odd'), bold(String(minTotalOdd)), '.'] : []),
  );
  if (!hasSlots) return [blocked];
  const rule = text(SLOT_RULES[edition] ?? 'profile_info.freebet_blocked_synot_2');
  return [
    blocked,
    sentence(text('profile_info.freebet_blocked_synot_1'), amount, ',', rule, ...end),
    sentence(text('profile_info.freebet_note')),
  ];
}

function conditionsOf(bonus: FreebetBonusInfo, { text, money, conditions, hasSlots }: Terms): Sentence[] {
  const share = text('bonus_turnover_condition.bonus_ulock_slot_info2');
  const slots = [
    sentence(bold(text('bonus_turnover_condition.bonus_ulock_slot_header'))),
    sentence(text('bonus_turnover_condition.bonus_ulock_slot_info1')),
    sentence(bold(text('bonus_turnover_condition.bonus_ulock_slot_info2_prefix')), share),
    sentence(bold(text('bonus_turnover_condition.bonus_ulock_slot_info3_prefix')), share),
    sentence(bold(text('bonus_turnover_condition.bonus_ulock_slot_info4_prefix')), share),
  ];
  return [
    sentence(
      text('bonus_turnover_condition.freebet_bonus_info1'),
      bold(money(bonus.bonusAmount)),
      text('bonus_turnover_condition.freebet_bonus_info2'),
      bold(money(bonus.diff)),
      ...untilOf(bonus, text),
    ),
    sentence(
      text('bonus_turnover_condition.freebet_bonus_info3'),
      bold(text('bonus_turnover_condition.free_bet')),
      text('bonus_turnover_condition.freebet_bonus_info4'),
    ),
    sentence(bold(text('bonus_turnover_condition.bonus_unlock_sport_betting_header'))),
    sentence(
      text('bonus_turnover_condition.bonus_unlock_sport_betting_info1'),
      bold(`${withDecimals(multiplierOf(bonus))}x`),
      text('bonus_turnover_condition.bonus_unlock_sport_betting_info2'),
    ),
    ...turnoverConditions(conditions, text),
    sentence(
      bold(text('bonus_turnover_condition.system_tickets')),
      text('bonus_turnover_condition.system_tickets_info1'),
      bold(text('bonus_turnover_condition.system_tickets_info2')),
      text('bonus_turnover_condition.system_tickets_info3'),
    ),
    ...(hasSlots ? slots : []),
    sentence(bold(text('bonus_turnover_condition.bonus_ulock_mix_header'))),
    sentence(text('bonus_turnover_condition.bonus_ulock_mix_info')),
  ];
}

const untilOf = ({ expiryDate }: FreebetBonusInfo, text: Terms['text']): (string | Part)[] =>
  expiryDate ? [text('profile_info.until'), bold(formatDate(expiryDate, 'dd.MM.yyyy.', 'en-US'))] : [];
