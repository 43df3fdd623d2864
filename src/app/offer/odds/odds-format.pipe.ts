/*
 * Lets templates print an odd through oddsText, and offers its dash as a field.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { EMPTY_ODD, oddsText } from './odds-text';

@Pipe({ name: 'oddsFormat' })
export class OddsFormatPipe implements PipeTransform {
  readonly emptyOdd = EMPTY_ODD;

  transform(value: number | string | null | undefined): string {
    return oddsText(value);
  }
}
