import { linkedSignal, WritableSignal } from '@angular/core';

/** How a value is typed into a field. */
export interface Typing<T> {
  /** What stays of a text as it is typed. */
  clean(typed: string): string;
  read(text: string): T;
  write(value: T): string;
  /** How a reason names such a value, for instance a limit. */
  name?: (value: number) => string;
}

export const TEXT: Typing<string | null> = {
  clean: (typed) => typed,
  read: (text) => text,
  write: (value) => value ?? '',
};

/** A text of digits: a number would lose the zeros that it begins with. */
export const DIGITS: Typing<string> = {
  clean: (typed) => typed.replace(/\D/g, ''),
  read: (text) => text,
  write: (value) => value,
};

/** The text in a field: as the user types it, until the value becomes another one. */
export function typedText<T>(value: () => T, typing: () => Typing<T>): WritableSignal<string> {
  return linkedSignal<T, string>({
    source: value,
    computation: (now, before) =>
      before && typing().read(before.value) === now ? before.value : typing().write(now),
  });
}
