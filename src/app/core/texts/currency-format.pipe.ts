import { Pipe, PipeTransform } from '@angular/core';
import { AppConfig } from '../config/app-config';
import { NumberFormatPipe } from './number-format.pipe';

/** An amount of money with its currency, as every screen shows it: "1,234.50 EUR". */
@Pipe({ name: 'currencyFormat', pure: false })
export class CurrencyFormatPipe implements PipeTransform {
  private readonly numbers = new NumberFormatPipe();

  transform(
    amount: number | null | undefined,
    currency = '',
    ...format: Parameters<NumberFormatPipe['transform']> extends [unknown, ...infer Format] ? Format : never
  ): string {
    return `${this.numbers.transform(amount, ...format)} ${AppConfig.ccyForDisplay || currency}`;
  }
}
