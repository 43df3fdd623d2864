import { Pipe, PipeTransform } from '@angular/core';
import { AppConfig } from '../config/app-config';
import { ParameterHelper } from '../config/parameter-helper';
import { amountText } from './amount-text';

/** An amount of money with its currency, as every screen shows it: "1,234.50 EUR". */
@Pipe({ name: 'currencyFormat', pure: false })
export class CurrencyFormatPipe implements PipeTransform {
  transform(
    amount: number,
    currency = '',
    decimals = 2,
    groupSeparator = ',',
    decimalSeparator = '.',
    groupSize = 3,
  ): string {
    const configured = (name: string) => ParameterHelper.getParameterValue(name) as string | null;
    const text = amountText(amount, {
      decimals,
      groupSeparator: configured('B_CURRENCY_GROUP_SEPARATOR') || groupSeparator,
      decimalSeparator: configured('B_CURRENCY_DECIMAL_SEPARATOR') || decimalSeparator,
      groupSize,
    });
    return `${text} ${AppConfig.ccyForDisplay || currency}`;
  }
}
