// Where all checks run at once, a test that moves the clock by minutes can need more than the usual 5 seconds.
vi.setConfig({ testTimeout: 20_000 });

/** However a test ends, the next one has the machine's clock. */
afterEach(() => {
  vi.useRealTimers();
});
