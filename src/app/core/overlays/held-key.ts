/** A key that is still held from the step before neither sends again nor answers what has opened since. */
export function ignoreHeldEnter(event: KeyboardEvent): void {
  const isNewLine = event.target instanceof HTMLTextAreaElement;
  if (event.repeat && event.key === 'Enter' && !isNewLine) event.preventDefault();
}
