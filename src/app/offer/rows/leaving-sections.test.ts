/*
 * Follows a replaced list of 50 rows until the last of them is gone.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { withLeaving } from './leaving-sections';

it('keeps a former list out of sight until its last row has gone', async () => {
  const rows = (from: number) => Array.from({ length: 50 }, (_, place) => from + place);
  const section = (from: number) => [{ id: 'first' as const, start: 0, rows: rows(from) }];
  const [sections, making] = [signal(section(0)), signal(0)];
  const drawn = TestBed.runInInjectionContext(() => withLeaving(sections, making));
  const state = () => drawn().map(({ key, isLeaving, rows: { length } }) => [key, isLeaving, length]);
  expect(state()).toEqual([['0/first', false, 50]]);

  // Both signals change before the next read, so the old rows are kept as the former list, under
  // their old key 0/first.
  sections.set(section(100));
  making.set(1);
  expect(state()).toEqual([
    ['1/first', false, 50],
    ['0/first', true, 50],
  ]);
  // Collects the old section's length on each try; 50 among them proves that the rows didn't
  // vanish at once.
  const lengths = new Set<unknown>();
  await vi.waitFor(() => {
    TestBed.tick();
    lengths.add(state()[1]?.[2]);
    expect(state()).toHaveLength(1);
  });
  expect(lengths).toContain(50);
});
