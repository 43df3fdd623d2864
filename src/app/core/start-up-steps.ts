import { InjectionToken, Injector, Type } from '@angular/core';

/** One call at the start or at a reload, to a service that is loaded for it. */
export interface Step {
  load: () => Promise<(injector: Injector) => unknown>;
}

/** What the initializer runs. The list itself stands beside the root component, which may know every feature. */
export interface StartUp {
  /** Once, when the client starts. */
  start: readonly Step[];
  /** At the start and at every reload of the data: these at the same time, */
  reloadFirst: readonly Step[];
  /** then, when they have ended in whatever way, these in order. */
  reload: readonly Step[];
  /** What the platform can ask for by command. Without a command, all of it is due. */
  commands: readonly (Step & { command: string | null })[];
}

export const START_UP = new InjectionToken<StartUp>('start-up');

export function step<T>(
  load: () => Promise<Type<T>>,
  call: (service: T, injector: Injector) => unknown,
): Step {
  return {
    load: async () => {
      const type = await load();
      return (injector) => call(injector.get(type), injector);
    },
  };
}

/** A call that the first screen doesn't need: its service is loaded once the browser has nothing better to do. */
export function stepWhenIdle<T>(
  load: () => Promise<Type<T>>,
  call: (service: T, injector: Injector) => unknown,
): Step {
  const { load: loadNow } = step(load, call);
  return {
    load: () =>
      Promise.resolve(async (injector: Injector) => {
        await idleMoment();
        await runInOrder([{ load: loadNow }], injector);
      }),
  };
}

/** Loads all services at once and calls them in the order of the list. One that fails stops no other. */
export async function runInOrder(steps: readonly Step[], injector: Injector): Promise<void> {
  for (const loading of steps.map(({ load }) => load().catch(report))) {
    try {
      (await loading)?.(injector);
    } catch (error) {
      report(error);
    }
  }
}

/** Ends when every call has ended, whatever came of it. */
export async function runTogether(steps: readonly Step[], injector: Injector): Promise<void> {
  await Promise.all(
    steps.map(async ({ load }) => (await load())(injector)).map((ended) => ended.catch(report)),
  );
}

function report(error: unknown): undefined {
  console.error('A step of the start-up failed', error);
}

function idleMoment(): Promise<void> {
  return new Promise((resolve) => {
    const wait = (): void => {
      // Safari has no such call.
      if ('requestIdleCallback' in window)
        requestIdleCallback(
          () => {
            resolve();
          },
          { timeout: 2000 },
        );
      else setTimeout(resolve, 500);
    };
    if (document.readyState === 'complete') wait();
    else window.addEventListener('load', wait, { once: true });
  });
}
