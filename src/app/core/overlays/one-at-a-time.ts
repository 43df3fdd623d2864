/** For what a tap opens: asked again before it has ended, it does nothing more. */
export function oneAtATime<Arguments extends unknown[]>(
  open: (...args: Arguments) => Promise<void>,
): (...args: Arguments) => Promise<void> {
  let opening: Promise<void> | null = null;
  return (...args) =>
    (opening ??= open(...args).finally(() => {
      opening = null;
    }));
}
