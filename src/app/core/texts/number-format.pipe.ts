import { Pipe, PipeTransform } from '@angular/core';
import { ParameterHelper } from '../config/parameter-helper';
import { amountText } from './amount-text';

/** A number with the separators of this installation: "1,234.50". */
@Pipe({ name: 'numberFormat', pure: false })
export class NumberFormatPipe implements PipeTransform {
  transform(
    value: number,
    decimals = 2,
    groupSeparator = ',',
    decimalSeparator = '.',
    groupSize = 3,
  ): string {
    const configured = (name: string) => ParameterHelper.getParameterValue(name) as string | null;
    return amountText(value, {
      decimals,
      groupSeparator: configured('B_CURRENCY_GROUP_SEPARATOR') || groupSeparator,
      decimalSeparator: configured('B_CURRENCY_DECIMAL_SEPARATOR') || decimalSeparator,
      groupSize,
    });
  }
}
