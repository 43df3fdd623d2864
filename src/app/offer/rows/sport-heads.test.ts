/*
 * Checks sportHeads and inSections together: the headings are worked out from the same matches
 * that are then cut into sections.
 */
import { inSections, sportHeads } from './sport-heads';

const football = (id: number) => ({ id, sport: 'S' });
const tennis = (id: number) => ({ id, sport: 'T' });

const sections = (matches: { id: number; sport: string }[], isOne = false): unknown[] =>
  inSections(matches, sportHeads(matches, isOne)).map(({ id, start, rows, others }) => [
    id,
    start,
    rows.map((row) => row.id),
    others,
  ]);

describe('inSections', () => {
  it('starts a section at each heading, and keeps the first ones when their first match leaves', () => {
    const matches = [football(1), football(2), tennis(3), football(4)];
    // The second run of football takes the id of its first match, 4, because its sport has been
    // seen already.
    expect(sections(matches)).toEqual([
      ['first', 0, [1, 2], []],
      ['T', 2, [3], []],
      [4, 3, [4], []],
    ]);
    expect(sections(matches.slice(1))[0]).toEqual(['first', 0, [2], []]);
    // One heading covers the whole list, so the change of sport starts no new section and tennis
    // is named in others.
    expect(sections(matches, true)).toEqual([['first', 0, [1, 2, 3, 4], ['T']]]);
    expect(inSections(matches, new Map())).toEqual([{ id: 'first', start: 0, rows: matches }]);
  });
});
