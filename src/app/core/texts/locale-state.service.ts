/*
 * Holds the current locale, null until one is set, to be read at once or followed as a stream that
 * begins with the held value.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** The locale that every request carries. */
@Injectable({ providedIn: 'root' })
export class LocaleStateService {
  private readonly locale = new BehaviorSubject<string | null>(null);
  readonly localeState = this.locale.asObservable();

  getLocale(): string | null {
    return this.locale.value;
  }

  setLocale(locale: string): void {
    this.locale.next(locale);
  }
}
