/** The function, but asked again before it has ended, it does nothing more: a double tap opens one dialog. */
export function oneAtATime<Arguments extends unknown[]>(
  run: (...values: Arguments) => Promise<void>,
): (...values: Arguments) => Promise<void> {
  let running: Promise<void> | undefined;
  return (...values) =>
    (running ??= run(...values).finally(() => {
      running = undefined;
    }));
}
