/*
 * Checks how many rows growingList shows at once and how many only after further frames. Rows join
 * through effects and animation frames, so the tests poll: each try ticks the application, then
 * compares the count. A read straight after a change shows what stands before another frame.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { growingList } from './growing-list';

it('has an end only once its rows stand, and starts again with another choice', async () => {
  const rows = Array.from({ length: 45 }, (_, id) => ({ id }));
  const choice = signal('all sports');
  const list = TestBed.runInInjectionContext(() => growingList(signal(rows), { choice }));
  const state = () => [list.shown().length, list.hasMore()];
  const standing = async (count: number) => {
    await vi.waitFor(() => {
      TestBed.tick();
      expect(list.shown()).toHaveLength(count);
    });
  };

  expect(state()).toEqual([2, false]);
  await standing(20);
  expect(list.hasMore()).toBe(true);
  list.grow();
  // Now 40 are wanted: the 20 rows stay and one portion of 2 joins at once.
  expect(state()).toEqual([22, false]);
  await standing(40);
  list.grow();
  await standing(45);
  expect(list.hasMore()).toBe(false);

  choice.set('tennis');
  // The 20 wanted ids are among the 45 that stand, so none counts as new and none has to wait.
  expect(state()).toEqual([20, true]);
});

it('leaves the first frame to the page when nothing stands at once', async () => {
  const rows = signal([{ id: 1 }, { id: 2 }, { id: 3 }]);
  const { shown } = TestBed.runInInjectionContext(() => growingList(rows, { atOnce: 0 }));
  expect(shown()).toEqual([]);
  await vi.waitFor(() => {
    TestBed.tick();
    expect(shown()).toEqual(rows());
  });
});

it('starts with new rows where too many would have to go', async () => {
  const rows = Array.from({ length: 45 }, (_, id) => ({ id }));
  const choice = signal('all sports');
  const list = TestBed.runInInjectionContext(() => growingList(signal(rows), { choice, mostKept: 20 }));
  const standing = (count: number) =>
    vi.waitFor(() => {
      TestBed.tick();
      expect(list.shown()).toHaveLength(count);
    });
  await standing(20);
  choice.set('tennis');
  // The list held 20, which is not more than mostKept, so its rows stay.
  expect([list.shown().length, list.making()]).toEqual([20, 0]);
  list.grow();
  await standing(40);
  choice.set('football');
  // This time it held 40, so making rises to 1, nothing is kept and one portion of 2 stands.
  expect([list.shown().length, list.making()]).toEqual([2, 1]);
});
