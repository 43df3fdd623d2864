/**
 * Lets time pass as soon as nothing else is to be done, timer by timer: no test waits for real, and a busy machine
 * changes nothing. Call it before what is tested starts its timers; it ends with the test.
 */
export function moveClock(): void {
  const { setImmediate } = globalThis;
  vi.useFakeTimers();
  const { setTimeout: moved } = globalThis;
  // Like vitest's own "nextTimerAsync", which waits a real millisecond for each timer.
  const pass = (): void => {
    if (globalThis.setTimeout !== moved) return;
    vi.advanceTimersToNextTimer();
    setImmediate(pass);
  };
  setImmediate(pass);
}
