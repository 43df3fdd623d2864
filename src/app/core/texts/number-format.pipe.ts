/*
 * Formats numbers with the separators from the parameters, or the caller's where none is set, and
 * leaves the text work to amountText.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { ParameterHelper } from '../config/parameter-helper';
import { amountText } from './amount-text';

const configured = (name: string): string | null => ParameterHelper.getParameterValue(name) as string | null;

/**
 * An empty parameter counts as not set, because of the `||`.
 */
export const decimalSeparator = (usual = '.'): string => configured('B_CURRENCY_DECIMAL_SEPARATOR') || usual;

export const groupSeparator = (usual = ','): string => configured('B_CURRENCY_GROUP_SEPARATOR') || usual;

/** A number with the separators of this installation: "1,234.50". */
@Pipe({ name: 'numberFormat', pure: false })
export class NumberFormatPipe implements PipeTransform {
  /** What the platform hasn't sent is 0: some installations leave that out. */
  transform(
    value: number | null | undefined,
    decimals = 2,
    usualGroups = ',',
    usualSeparator = '.',
    groupSize = 3,
  ): string {
    // The separators are read at each call, and the pipe is impure, so a changed parameter shows
    // even when the value stays the same.
    return amountText(value ?? 0, {
      decimals,
      groupSeparator: groupSeparator(usualGroups),
      decimalSeparator: decimalSeparator(usualSeparator),
      groupSize,
    });
  }
}
