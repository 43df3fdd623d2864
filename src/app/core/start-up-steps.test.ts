/*
 * Checks that calls put off until the page is idle run in the order of their list, though the
 * second service needs less time to load.
 */
import { Injectable, Injector, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { runInOrder, stepWhenIdle } from './start-up-steps';

@Injectable({ providedIn: 'root' })
class Listener {}

@Injectable({ providedIn: 'root' })
class Socket {}

it('lets who listens start before what it listens to, also when it loads more slowly', async () => {
  const calls: string[] = [];
  const loadedAfter = (delay: number, type: Type<unknown>) => () =>
    new Promise<Type<unknown>>((resolve) => setTimeout(resolve, delay, type));
  const steps = [
    stepWhenIdle(loadedAfter(50, Listener), () => calls.push('listen')),
    stepWhenIdle(loadedAfter(0, Socket), () => calls.push('connect')),
  ];
  await runInOrder(steps, TestBed.inject(Injector));
  // runInOrder only queues such calls, so it ends before the first of them has run.
  expect(calls).toEqual([]);
  await expect.poll(() => calls, { timeout: 3000 }).toEqual(['listen', 'connect']);
});
