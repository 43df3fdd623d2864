interface Listed {
  id: number;
  sport: string;
}

/**
 * Which matches of a desktop list have a heading above them, by id, each with the other sports that it is for:
 * the first of every run of one sport, or with `isOne` only the first of all.
 */
export function sportHeads(matches: Listed[], isOne: boolean): Map<number, string[]> {
  const starts = matches.filter(({ sport }, place) => sport !== matches[place - 1]?.sport);
  const sports = [...new Set(matches.map(({ sport }) => sport))];
  return new Map(starts.slice(0, isOne ? 1 : undefined).map(({ id }) => [id, isOne ? sports.slice(1) : []]));
}
