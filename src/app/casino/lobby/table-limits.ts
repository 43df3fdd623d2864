import { AppConfig } from '../../core/config/app-config';
import { amountText } from '../../core/texts/amount-text';
import { decimalSeparator, groupSeparator } from '../../core/texts/number-format.pipe';
import type { TableLimit } from '../casino-game';

/** The stakes that a table takes: "0.50 – 200 EUR", from the least of all limits to the most. Null without any. */
export function limitsText(limits: readonly TableLimit[] | null | undefined): string | null {
  const from = amounts(limits, 'limitMin');
  const to = amounts(limits, 'limitMax');
  if (from.length === 0 || to.length === 0) return null;
  return `${stake(Math.min(...from))} – ${stake(Math.max(...to))} ${AppConfig.ccyForDisplay}`;
}

const amounts = (limits: readonly TableLimit[] | null | undefined, end: 'limitMin' | 'limitMax'): number[] =>
  (limits ?? []).flatMap((limit) => {
    const amount = limit[end];
    return amount === null || amount === undefined ? [] : [amount];
  });

/** Whole amounts go without decimals, as all limits have to fit below a small picture. */
const stake = (amount: number): string =>
  amountText(amount, {
    decimals: Number.isInteger(amount) ? 0 : 2,
    groupSeparator: groupSeparator(),
    decimalSeparator: decimalSeparator(),
    groupSize: 3,
  });
