const DAY = 86_400_000;
const DAYS_KEPT = 30;

/** On which day the picture of which gift was shown: "2026-03-01" by the gift's code. */
export type PromoMemory = ReadonlyMap<string, string>;

/** The device's own day. */
export function dayOf(time: number): string {
  const date = new Date(time);
  const part = (number: number): string => String(number).padStart(2, '0');
  return `${date.getFullYear()}-${part(date.getMonth() + 1)}-${part(date.getDate())}`;
}

/** Reads "#code;day#code;day". */
export function convertTokenToMap(text: unknown): PromoMemory {
  const pieces = typeof text === 'string' ? text.split('#').slice(1) : [];
  return new Map(
    pieces.map((piece) => {
      const [code = '', day = ''] = piece.split(';');
      return [code, day];
    }),
  );
}

export const convertMapToToken = (memory: PromoMemory): string =>
  [...memory].map(([code, day]) => `#${code};${day}`).join('');

/** Without what was shown so many days ago that it may be shown again. `daysKept` is the operator's, as text. */
export function reduceOldGiftsFromMap(
  memory: PromoMemory,
  daysKept: string | undefined,
  now: number,
): PromoMemory {
  const days = Number(daysKept || DAYS_KEPT);
  const cutOff = dayOf(now - (Number.isFinite(days) ? days : DAYS_KEPT) * DAY);
  return new Map([...memory].filter(([, day]) => day > cutOff));
}
