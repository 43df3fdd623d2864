/** From a text like "sr:Liga prognoza#en:Prediction league" the name in one language. */
export function prizeGameName(names: string | undefined, language: string): string | undefined {
  const entries = (names ?? '').split('#').map((entry) => entry.split(':'));
  return entries.find(([code]) => code === language)?.[1];
}
