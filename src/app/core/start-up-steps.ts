import { ErrorHandler, InjectionToken, Injector, Type } from '@angular/core';

type Call = (injector: Injector) => unknown;

/** One call at the start or at a reload, to a service that is loaded for it. */
export interface Step {
  load: () => Promise<Call>;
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

/** Milliseconds after `load` in which the first screen loads its page, its data and its pictures. */
const FIRST_SCREEN = 750;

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

/** Ends with the last of the calls that wait for the first screen. */
let idleCalls: Promise<void> = Promise.resolve();

/**
 * A call that the first screen doesn't need: its service is loaded after what that screen needs. These
 * calls keep their order too, so that nothing is missed by who listens for it.
 */
export function stepWhenIdle<T>(
  load: () => Promise<Type<T>>,
  call: (service: T, injector: Injector) => unknown,
): Step {
  const { load: loadNow } = step(load, call);
  return {
    load: () =>
      Promise.resolve((injector: Injector) => {
        const loading = firstIdleMoment().then(loadNow).catch(reportTo(injector));
        idleCalls = idleCalls.then(() => callOnceLoaded(loading, injector));
      }),
  };
}

/** Loads all services at once and calls them in the order of the list. One that fails stops no other. */
export async function runInOrder(steps: readonly Step[], injector: Injector): Promise<void> {
  for (const loading of steps.map(({ load }) => load().catch(reportTo(injector)))) {
    await callOnceLoaded(loading, injector);
  }
}

/** Ends when every call has ended, whatever came of it. */
export async function runTogether(steps: readonly Step[], injector: Injector): Promise<void> {
  await Promise.all(
    steps.map(async ({ load }) => (await load())(injector)).map((ended) => ended.catch(reportTo(injector))),
  );
}

async function callOnceLoaded(loading: Promise<Call | undefined>, injector: Injector): Promise<void> {
  try {
    (await loading)?.(injector);
  } catch (error) {
    reportTo(injector)(error);
  }
}

const reportTo =
  (injector: Injector) =>
  (error: unknown): undefined => {
    injector.get(ErrorHandler).handleError(error);
  };

let idle: Promise<void> | undefined;

/** Ends once the first screen has had its time, and at once from then on. */
export function firstIdleMoment(): Promise<void> {
  idle ??= new Promise((resolve) => {
    const whenIdle = (): void => {
      // Safari has no such call.
      if (!('requestIdleCallback' in window)) resolve();
      else
        requestIdleCallback(
          () => {
            resolve();
          },
          { timeout: 1000 },
        );
    };
    const wait = (): void => void setTimeout(whenIdle, FIRST_SCREEN);
    if (document.readyState === 'complete') wait();
    else window.addEventListener('load', wait, { once: true });
  });
  return idle;
}
