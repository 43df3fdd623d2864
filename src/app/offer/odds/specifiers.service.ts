import { Injectable } from '@angular/core';
import {
  formatSpecialValue,
  getSpecValueFromSpecKey,
  isSpecValueWithSpecifiers,
  nameFiller,
  specifierFiller,
} from './name-template';

/** Names and special values as live odds, the slip and played tickets show them. */
@Injectable({ providedIn: 'root' })
export class SpecifiersService {
  readonly getBetPickOrGroupName = nameFiller('live');
  readonly getDisplaySpecifiers = specifierFiller('live');
  readonly isSpecValueWithSpecifiers = isSpecValueWithSpecifiers;
  readonly formatSpecialValue = formatSpecialValue;
  readonly getSpecValueFromSpecKey = getSpecValueFromSpecKey;
}
