/** For what a tap opens: asked again before it has ended, it does nothing more. */
export function oneAtATime<Arguments extends unknown[], Result>(
  open: (...args: Arguments) => Promise<Result>,
): (...args: Arguments) => Promise<Result> {
  let opening: Promise<Result> | null = null;
  return (...args) =>
    (opening ??= open(...args).finally(() => {
      opening = null;
    }));
}
