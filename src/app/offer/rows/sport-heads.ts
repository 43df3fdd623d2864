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

/** The rows below one heading, and at which place of the list they start. */
export interface Section<T> {
  /** The first section, and the first of each sport, stay the same when their first match leaves the list. */
  id: number | string;
  start: number;
  rows: T[];
  /** The other sports that the heading is for; without one there is none. */
  others?: string[];
}

/** A list in sections, each with its heading. */
export function inSections<T extends Listed>(matches: T[], heads: Map<number, string[]>): Section<T>[] {
  const sections: Section<T>[] = [];
  const sports = new Set<string>();
  for (const [place, match] of matches.entries()) {
    const others = heads.get(match.id);
    const last = sections.at(-1);
    if (last && !others) last.rows.push(match);
    else {
      const id = !last ? 'first' : sports.has(match.sport) ? match.id : match.sport;
      sports.add(match.sport);
      sections.push({ id, start: place, rows: [match], ...(others && { others }) });
    }
  }
  return sections;
}
