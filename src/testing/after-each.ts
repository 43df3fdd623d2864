/** However a test ends, the next one has the machine's clock. */
afterEach(() => {
  vi.useRealTimers();
});
